/*
 * Asks for the number and PIN of a gift card and shows its balance with the transactions. The
 * answer is not kept here: submitCardData runs an action, the store's gift card slice takes the
 * result, and the computed signals read it from there. Resetting the slice is therefore what
 * empties the result.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { CurrencyPipe } from '@angular/common';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { AppStore } from '@app/actions/app-store';
import { CheckGiftCardDetails, ResetGiftCardDetails } from '@app/actions/gift-card-order.actions';
import { withoutMask } from '@app/core/forms/mask';
import { requiredText } from '@app/core/forms/validators';
import { failureText } from '@app/core/messages/failure-text';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { CardTransactionComponent } from './card-transaction.component';

/** These only say that somebody has looked at the card. */
const inquiries = ['Balance Inquiry', 'Transaction History'];

/** Shows what is left on a gift card, and what was paid with it. */
@Component({
  selector: 'app-check-card-balance',
  imports: [
    BusyButtonComponent,
    CardTransactionComponent,
    CurrencyPipe,
    FieldComponent,
    InputDirective,
    ReactiveFormsModule,
    RouterLink,
  ],
  templateUrl: './check-card-balance.component.html',
  styleUrl: './check-card-balance.component.scss',
})
export class CheckCardBalanceComponent {
  private readonly store = inject(AppStore);
  /**
   * The slice can still be undefined, so its readers below allow for that.
   */
  private readonly slice = this.store.selectSignal(({ giftCardOrder }) => giftCardOrder);
  protected readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);

  protected readonly cardBalance = computed(() => this.slice()?.cardBalance);
  /** Null if the answer lacks the balance or the list of transactions. */
  protected readonly history = computed(() => {
    const { cardBalance = null, transactionHistory = null } = this.slice() ?? {};
    // The balance is compared with null because 0 is a valid one: an empty card still has a
    // history to show.
    return cardBalance !== null && transactionHistory?.transactions ? transactionHistory : null;
  });
  /**
   * Empty entries in the vendor's list are dropped too. Without a history the result is undefined
   * and not an empty list.
   */
  protected readonly transactions = computed(() =>
    this.history()?.transactions?.filter((each) => each && !inquiries.includes(each.transactionType)),
  );

  protected readonly giftCardInfo = new FormGroup({ giftCardNumber: requiredText(), pin: requiredText() });
  protected readonly error = signal<string | null>(null);
  protected readonly loading = signal(false);

  constructor() {
    const page = inject(PageService);
    page.initialization('Check Your Balance', pageSlug('home'));
    page.describe('Gift Card Balance');
  }

  protected async submitCardData(): Promise<void> {
    // Cleared before the check, so that the message of an earlier attempt does not stay beside a
    // new answer.
    this.error.set(null);
    if (this.giftCardInfo.invalid) {
      this.error.set(
        'Please fill out both the card number and the registration number provided for the card',
      );
      return;
    }
    const { giftCardNumber, pin } = this.giftCardInfo.getRawValue();
    this.loading.set(true);
    try {
      // A number such as '6000 0000-0000 0025' goes out without its blanks and hyphens, and a PIN
      // of '1234 ' as '1234'.
      await this.store.run(new CheckGiftCardDetails(withoutMask(giftCardNumber), pin.trim()));
    } catch (failure) {
      this.error.set(failureText(failure));
    } finally {
      // Runs after a failure as well, or the page would stay in its loading state.
      this.loading.set(false);
    }
  }

  /**
   * Touches the store alone. The form keeps its number and PIN, so the guest can correct them.
   */
  protected resetForm(): void {
    this.store.dispatch(new ResetGiftCardDetails());
  }
}
