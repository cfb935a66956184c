/*
 * Draws one balance purely from its input, leaving out each part for which the record has no data.
 * Names fall back to `name` when the longer or shorter form is missing.
 */
import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { PointBalance } from '@app/records/rewards-balances';

/** One of the member's balances in the loyalty program, and when it expires. */
@Component({
  selector: 'app-complete-reward-balances-card',
  imports: [DatePipe],
  template: `
    @let wallet = balance();
    <div class="text">
      <h2>{{ wallet.longName || wallet.name }}</h2>
      @for (expiration of wallet.expirations; track $index) {
        <small>
          @if (wallet.expirations!.length > 1) {
            {{ expiration.amount }} -
          }
          Exp. {{ expiration.expirationDate | date: 'MM/dd/yy' }}
        </small>
      }
      @if (wallet.description) {
        <p>{{ wallet.description }}</p>
      }
      @if (wallet.value) {
        <span class="value">
          <b>{{ wallet.value }}</b> {{ wallet.shortName || wallet.name }}
        </span>
      }
    </div>
    @if (wallet.imageURL) {
      <img [src]="wallet.imageURL" [alt]="wallet.name" loading="lazy" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--ov-space-2);
      align-items: center;
      padding-block: var(--ov-space-2);
      border-bottom: var(--ov-border);
    }

    .text {
      display: grid;
      flex: 1;
      gap: 4px;
      justify-items: start;
      min-width: 0;
    }

    h2 {
      font-size: 1.25rem;
    }

    small,
    p {
      margin: 0;
      color: var(--ov-text-soft);
    }

    .value {
      margin-top: 4px;
      padding: 2px 12px;
      border-radius: 50rem;
      background: var(--ov-accent);
      color: var(--ov-on-accent);

      b {
        font-size: 1.25rem;
      }
    }

    img {
      flex: none;
      width: 88px;
      height: 88px;
      border-radius: var(--ov-radius);
      object-fit: cover;
    }
  `,
})
export class CompleteRewardBalancesCardComponent {
  /**
   * A balance with the name "Stars", the value 120 and no `shortName` reads "120 Stars", while a
   * value of 0 shows no badge. An expiration has its amount in front only if there are several: a
   * single one gives just "Exp." and the date, since its amount would add little to the value
   * below.
   */
  readonly balance = input.required<PointBalance>();
}
