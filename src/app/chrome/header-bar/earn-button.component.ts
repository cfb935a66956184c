/*
 * Decides at a press between the login page, for guests, and the member's card, whose code is
 * downloaded at that moment. The label reads Earn until the loyalty provider's facts say that
 * check-in is offered, and the same flag goes to the card.
 */
import { Component, Injector, inject, input, signal } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ProgressService } from '@app/core/navigation/progress.service';
import { DirectusService } from '@app/core/cms/directus.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { Order } from '@app/records/order';
import { User } from '@app/records/user';

/** Opens the member's card, to be scanned at the register. */
@Component({
  selector: 'app-earn-button',
  template: `
    <button type="button" [disabled]="!user()" (click)="openEarn()">
      <i class="bi bi-qr-code-scan" aria-hidden="true"></i>
      {{ isCheckin() ? 'Check-In' : 'Earn' }}
    </button>
  `,
  styles: `
    button {
      display: grid;
      justify-items: center;
      gap: 2px;
      min-width: 48px;
      min-height: 44px;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font-size: 0.6875rem;
      font-weight: 700;
      line-height: 1.25;
      align-content: center;
    }

    i {
      font-size: 1.25rem;
    }
  `,
})
export class EarnButtonComponent {
  readonly user = input.required<User | null>();
  readonly order = input.required<Order | null>();

  private readonly navigation = inject(NavigationService);
  /**
   * Kept for later: the page's service is known only after its download, when inject() no longer
   * works.
   */
  private readonly injector = inject(Injector);
  private readonly progress = inject(ProgressService);
  protected readonly isCheckin = signal(false);

  constructor() {
    // Providers without offersCheckIn skip the whole chain, subscribe included, and the label
    // stays Earn.
    inject(LoyaltyService)
      .facts()
      .offersCheckIn?.(inject(DirectusService))
      .subscribe((isOffered) => this.isCheckin.set(isOffered));
  }

  protected async openEarn(): Promise<void> {
    const user = this.user();
    // The button is disabled while user is null, so a press finds a user here.
    if (user!.isGuest) {
      this.navigation.navigateToLoginPage();
      return;
    }
    const { LoyaltyPageService } = await this.progress.download(
      () => import('@app/pages/loyalty/loyalty-page.service'),
    );
    // The user is the one from the press; order and isCheckin are taken as they stand after the
    // download.
    this.injector.get(LoyaltyPageService).open(user!, this.order(), this.isCheckin());
  }
}
