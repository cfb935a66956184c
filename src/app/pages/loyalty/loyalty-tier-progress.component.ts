import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyPointsBalanceInfoComponent } from './loyalty-points-balance-info.component';
import { tierProgress } from './tier-progress';

/** The member's tier and the progress to the next one. */
@Component({
  selector: 'app-loyalty-tier-progress',
  imports: [LoyaltyPointsBalanceInfoComponent],
  template: `
    @if (progress(); as progress) {
      <div class="tier">
        <small>{{ texts() ? texts()?.tier_title_copy : 'Loyalty Tier' }}</small>
        <span class="ov-badge">{{ progress.tier }}</span>
        @if (layout() === 'mobileCard' && cardNumber()) {
          <small>#{{ cardNumber() }}</small>
        }
        <p>
          <b>{{ progress.value }} /</b> {{ progress.next.threshold }} {{ progress.unit.toLowerCase() }}
        </p>
        @if (!progress.isHighest) {
          <progress
            aria-label="Way to the next tier"
            [value]="progress.value"
            [max]="+progress.next.threshold"
          ></progress>
          <p>
            {{ +progress.next.threshold - progress.value }} More {{ progress.unit.toLowerCase() }} until
            <b>{{ progress.next.label }}</b> Unlocked
          </p>
        }
      </div>
      @if (layout() === 'mobileCard' && balances(); as balances) {
        <app-loyalty-points-balance-info [balances]="balances" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .tier {
      display: grid;
      gap: var(--ov-space-1);
      justify-items: start;
    }

    p {
      margin: 0;
    }

    p:first-of-type b {
      font-size: 1.5rem;
    }

    progress {
      width: 100%;
      height: 8px;
      accent-color: var(--ov-accent);
    }

    :host(.mobileCard) {
      max-width: 400px;
      border: var(--ov-border);
      border-radius: var(--ov-radius);
      background: var(--ov-surface);
      overflow: hidden;

      app-loyalty-points-balance-info {
        padding: var(--ov-space-2);
      }
    }

    :host(.mobileCard) .tier,
    :host(.standard) .tier {
      padding: var(--ov-space-2);
      background: var(--ion-color-dark);
      color: var(--ion-color-dark-contrast);
    }

    :host(.desktop) .tier {
      justify-items: end;
      text-align: end;
    }
  `,
  host: { '[class]': 'layout()' },
})
export class LoyaltyTierProgressComponent {
  readonly layout = input<'standard' | 'compact' | 'desktop' | 'mobileCard' | 'responsive'>('standard');

  private readonly store = inject(AppStore);
  private readonly settings = toSignal(inject(DirectusService).getPaytronixSettings());
  protected readonly texts = this.store.selectSignal(({ app }) => app.textField);
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  protected readonly cardNumber = this.store.selectSignal(({ user }) => user.user?.cardNumber);

  protected readonly progress = computed(() => {
    const settings = this.settings();
    return settings ? tierProgress(settings, this.balances()) : null;
  });
}
