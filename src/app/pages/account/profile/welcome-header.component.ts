/*
 * Reads the branding and the member from the store and draws nothing until there is branding. The
 * name and the points appear independently, so a member without balances still gets a greeting.
 */
import { Component, computed, inject } from '@angular/core';
import { loyaltyLogo } from '@app/records/cms/branding';
import { AppStore } from '@app/actions/app-store';

/** Greets a member with the brand's logo and the points. */
@Component({
  selector: 'app-welcome-header',
  template: `
    @if (branding()) {
      @if (logo(); as logo) {
        <img [src]="logo" alt="Brand Logo" />
      }
      @if (member().user; as user) {
        @if (!member().rewardPoints?.homeBalance) {
          <h1>Hello {{ user.firstName }}</h1>
        }
      }
      @if (member().rewardPoints; as balances) {
        <p>{{ balances.points ?? 0 }} {{ balances.pointsUnit || 'Points' }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-1);
      justify-items: center;
      text-align: center;
    }

    img {
      max-width: 66%;
      max-height: 64px;
    }

    h1,
    p {
      margin: 0;
    }
  `,
})
export class WelcomeHeaderComponent {
  private readonly store = inject(AppStore);

  protected readonly branding = this.store.selectSignal(({ app }) => app.branding);
  /**
   * The greeting gives way to a `homeBalance` other than zero, while the points line stays.
   * Missing points show as 0, and an empty unit as "Points".
   */
  protected readonly member = this.store.selectSignal(({ user }) => user);
  protected readonly logo = computed(() => loyaltyLogo(this.branding()));
}
