/*
 * Shows a logo taken from the stored branding, next to a button that opens the inbox. Both come
 * from store signals and disappear while their value is missing. A click leads to the inbox page
 * or to a sheet, depending on the device.
 */
import { Component, computed, inject } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { loyaltyLogo } from '@app/records/cms/branding';
import { AppStore } from '@app/actions/app-store';
import { LoyaltySheets } from '@app/pages/loyalty/loyalty-sheets.service';

/** The loyalty program's logo and the way to its messages. */
@Component({
  selector: 'app-rewards-header',
  template: `
    @if (logo(); as logo) {
      <img [src]="logo" alt="" />
    }
    @if (messages(); as messages) {
      <button type="button" class="ov-pill" (click)="openInbox()">
        <i class="bi bi-envelope" aria-hidden="true"></i> Inbox
        <span class="count">{{ messages.length > 99 ? 99 : messages.length }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1);
      align-items: center;
      justify-content: space-between;
      padding-top: var(--ov-space-2);
    }

    img {
      max-width: 200px;
      height: 40px;
      object-fit: contain;
      object-position: left;
    }

    button {
      min-height: var(--ov-touch);
    }

    .count {
      min-width: 24px;
      padding-inline: 6px;
      border-radius: 50rem;
      background: var(--ov-accent);
      color: var(--ov-on-accent);
      text-align: center;
    }

    @media (max-width: 991.98px) {
      button {
        flex-basis: 100%;
        justify-content: center;
      }
    }
  `,
  host: { class: 'container' },
})
export class RewardsHeaderComponent {
  private readonly store = inject(AppStore);
  private readonly mobile = inject(MobileService);
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(LoyaltySheets);

  /**
   * The template tests only whether this exists. An empty list is truthy, so the button stays and
   * shows 0, while null or undefined hides it. The count stops at 99, so 120 messages also show as
   * 99.
   */
  protected readonly messages = this.store.selectSignal(({ user }) => user.inboxMessages);
  private readonly branding = this.store.selectSignal(({ app }) => app.branding);
  /**
   * Recomputed when the branding in the store changes. A falsy result leaves out the image.
   */
  protected readonly logo = computed(() => loyaltyLogo(this.branding()));

  /**
   * The device is checked at the click and not when the component is created. Exactly one of the
   * two ways opens.
   */
  protected openInbox(): void {
    if (this.mobile.isMobile) this.navigation.navigateToInboxPage();
    else this.sheets.openInbox();
  }
}
