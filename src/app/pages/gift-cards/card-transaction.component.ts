/*
 * Draws one gift card transaction as a small card with a header and a list of details. What
 * belongs to the single entry comes from the transaction input, while the masked number and the
 * balance come from the history around it. Cards that get the same history therefore show the same
 * balance, which is the current one and not the one after that transaction.
 */
import { CurrencyPipe, DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { GiftCardTransaction, GiftCardTransactionHistory } from '@app/records/gift-card-answers';

/**
 * The check number is left out when it is empty. The activity row reads the first wallet entry
 * alone, and a missing or empty list hides the row.
 */
@Component({
  selector: 'app-card-transaction',
  imports: [CurrencyPipe, DatePipe],
  template: `
    @let shown = transaction();
    <header>
      <h3>Transaction {{ shown.transactionID }}</h3>
      <time>{{ shown.transactionDatetime | date: 'MMM-dd-yyyy h:mm a' }}</time>
    </header>
    <dl>
      <div>
        <dt>Card Number:&nbsp;</dt>
        <dd>*{{ history().maskedCardNumber }}</dd>
      </div>
      <div>
        <dt>Store Name:&nbsp;</dt>
        <dd>{{ shown.storeName }}</dd>
      </div>
      @if (shown.posTransactionNumber) {
        <div>
          <dt>Check No.:&nbsp;</dt>
          <dd>{{ shown.posTransactionNumber }}</dd>
        </div>
      }
      <div>
        <dt>Transaction Type:&nbsp;</dt>
        <dd>{{ shown.transactionType }}</dd>
      </div>
      @if (shown.walletDetails?.[0]; as wallet) {
        <div>
          <dt>Activity:&nbsp;</dt>
          <dd>Redeemed {{ wallet.redeemed | currency }}</dd>
        </div>
      }
      <div>
        <dt>Balance:&nbsp;</dt>
        <dd>{{ history().svCurrentBalance }}</dd>
      </div>
    </dl>
  `,
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--ov-space-2);
      align-items: baseline;
      justify-content: space-between;
      padding: var(--ov-space-1) var(--ov-space-2);
      background: var(--ov-surface-soft);
    }

    h3 {
      font-size: 1rem;
    }

    dl {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--ov-space-1) var(--ov-space-2);
      margin: 0;
      padding: var(--ov-space-2);
      overflow-wrap: anywhere;
    }

    dd {
      margin: 0;
    }
  `,
  host: { class: 'ov-card' },
})
export class CardTransactionComponent {
  /**
   * Both inputs are required, so the parent has to bind them, since Angular throws when one is
   * read before it has a value.
   */
  readonly transaction = input.required<GiftCardTransaction>();
  readonly history = input.required<GiftCardTransactionHistory>();
}
