/*
 * Draws a button on mobile, once the vendor setup is in the store, and opens the member's card
 * when it is pressed. The inputs choose its look and label, and three of them are handed on to
 * LoyaltyPageService, which does the rest. That service is downloaded only at the press.
 */
import { Component, Injector, inject, input } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { ProgressService } from '@app/core/navigation/progress.service';
import { Order } from '@app/records/order';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';

/** A floating button on phones that opens the member's card for the till. */
@Component({
  selector: 'app-fab',
  template: `
    @if (mobile.isMobile && app().vendorSetup) {
      <button type="button" [class]="isFab() ? 'fab' : 'ov-secondary-btn'" (click)="presentModal()">
        <i class="bi bi-qr-code-scan" aria-hidden="true"></i>
        {{ isCheckin() ? 'CHECK-IN' : app().textField?.loyalty_fab_name || 'Show My Code' }}
      </button>
    }
  `,
  styles: `
    .fab {
      position: fixed;
      right: 8px;
      bottom: calc(3rem + 49px + var(--ion-safe-area-bottom));
      z-index: 999;
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
      padding: 0 var(--ov-space-2) 0 0;
      border: 0;
      border-radius: 50rem;
      background: var(--ov-surface);
      box-shadow: var(--ov-shadow);
      color: inherit;
      font-weight: 700;

      .bi {
        display: grid;
        place-items: center;
        width: 48px;
        height: 48px;
        border-radius: 50%;
        background: var(--ov-accent);
        color: var(--ov-on-accent);
        font-size: 24px;
      }
    }

    :host(.low) .fab {
      bottom: calc(1rem + var(--ion-safe-area-bottom));
    }
  `,
  host: { '[class.low]': 'isGuestLanding()' },
})
export class FabComponent {
  readonly dUser = input.required<User>();
  /**
   * Handed to the card as it is, so null means that the card opens without an order.
   */
  readonly dOrder = input<Order | null>(null);
  /** Members check in at the restaurant with a code. */
  readonly isCheckin = input(false);
  /** The page has no bar at its lower edge. */
  readonly isGuestLanding = input(false);
  /** If false, the button stands within the page instead of floating. */
  readonly isFab = input(true);

  private readonly injector = inject(Injector);
  private readonly progress = inject(ProgressService);
  protected readonly mobile = inject(MobileService);
  /**
   * The template needs both the vendor setup and the brand's texts from this state. If the brand's
   * name for the button is missing or empty, it reads "Show My Code", and a check-in ignores that
   * name altogether.
   */
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);

  /**
   * The dynamic import keeps the service out of the code that loads with the button. Its class is
   * known only after the download, so it can't be a field like the others and is fetched from the
   * injector here. The inputs are read after the wait, so the card gets the member and order of
   * that moment.
   */
  protected async presentModal(): Promise<void> {
    const { LoyaltyPageService } = await this.progress.download(() => import('./loyalty-page.service'));
    this.injector.get(LoyaltyPageService).open(this.dUser(), this.dOrder(), this.isCheckin());
  }
}
