/*
 * Lets the money on a loyalty account count towards the order: `apply` fetches the loyalty card
 * and then its balance, `refresh` reads that balance again, and both write the outcome to
 * `applied`. When a member leaves, `visitor` goes up and `applied` is emptied, so a read that is
 * still running finds a different number from the one it started with and leaves the signal alone.
 */
import { Injectable, inject, signal } from '@angular/core';
import { ErrorService } from '@app/core/messages/error.service';
import { AppStore } from '@app/actions/app-store';
import { SetRewardsBalances } from '@app/actions/user.actions';
import { firstValueFrom } from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { CheckoutPageService } from '../checkout-page.service';
import { memberLeft } from '../member-left';
import { noLoyaltyBalance } from './applied-gift-card';

/** The money on the member's loyalty account, which can pay for the order like a gift card. */
@Injectable()
export class LoyaltyBalanceService {
  private readonly store = inject(AppStore);
  private readonly pageService = inject(CheckoutPageService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly errors = inject(ErrorService);

  readonly applied = signal(noLoyaltyBalance);
  readonly isLoading = signal(false);
  /** Another one after a member has left, whose account may still be being read. */
  private visitor = 0;

  constructor() {
    memberLeft().subscribe(() => {
      this.visitor++;
      this.remove();
    });
  }

  async apply(): Promise<void> {
    this.messages.clearAll();
    this.isLoading.set(true);
    // Copied before the first await, because only a number from before the reads can show that a
    // member has left during them.
    const { visitor } = this;
    try {
      const { cardNumber, cardPin } = await firstValueFrom(this.pageService.retrieveLoyaltyGiftCard());
      const balanceCents = await this.pageService.expectBalance(cardNumber ?? '', cardPin ?? '');
      if (this.visitor === visitor) this.applied.set({ balanceCents, cardNumber, cardPin });
    } catch (failure) {
      this.messages.fail(this.errors.giftCardError(failure));
    }
    // Also reached after a failure, since the catch block reports it without throwing again.
    this.isLoading.set(false);
  }

  remove(): void {
    this.applied.set(noLoyaltyBalance);
  }

  /** The member may have spent it elsewhere in the meantime. */
  async refresh(): Promise<void> {
    const { user } = this.store.snapshot.user;
    if (user?.isGuest === false) this.store.tryRun(new SetRewardsBalances(user.userID));
    const { balanceCents, cardNumber, cardPin } = this.applied();
    if (!balanceCents) return;
    this.isLoading.set(true);
    const { visitor } = this;
    // If the read gives null or undefined, the known amount stays. An applied 1500 remains 1500
    // then, becomes 400 if 400 is read, and gives way to `noLoyaltyBalance` at 0, which `??` lets
    // through.
    const leftCents =
      (await this.pageService.tryReadBalance(cardNumber ?? '', cardPin ?? '')) ?? balanceCents;
    if (this.visitor === visitor) {
      this.applied.set(leftCents > 0 ? { balanceCents: leftCents, cardNumber, cardPin } : noLoyaltyBalance);
    }
    this.isLoading.set(false);
  }
}
