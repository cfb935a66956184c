/*
 * Shows the loyalty totals in a dialog, with a table of the single rewards and their expiry dates
 * below. One line sums up points and dollars, and its wording depends on which of the two the
 * member has.
 */
import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { RewardsBalances } from '@app/records/rewards-balances';

/** The member's points and dollars, with their date of expiry. */
@Component({
  selector: 'app-rewards-balances',
  imports: [AmountPipe, DatePipe, DialogComponent],
  template: `
    @let totals = balanceTotals();
    @let unit = totals.pointsUnit || 'points';
    @let threshold = totals.pointsThreshold ? '/' + totals.pointsThreshold : '';
    @let dollars = (totals.bankedRewards ?? 0) * 100 | amount;
    <app-dialog heading="Loyalty Balance">
      <p>Place orders to earn more loyalty points and rewards. Rewards expire, so use them up!</p>
      @if (totals.points && totals.bankedRewards) {
        <p>
          <span class="text-capitalize">{{ unit }}</span>/Dollars:
          <b>{{ totals.points }} {{ unit }}, {{ dollars }}</b
          >{{ threshold }}
        </p>
      } @else if (totals.points) {
        <p>
          <span class="text-capitalize">{{ unit }}</span>: <b>{{ totals.points }}</b>{{ threshold }}
        </p>
      } @else if (totals.bankedRewards) {
        <p>
          Banked Rewards Dollars: <b>{{ dollars }}</b>
        </p>
      }
      <table class="table">
        <thead>
          <tr>
            <th>Reward Type</th>
            <th>Amount</th>
            <th>Exp. Date</th>
          </tr>
        </thead>
        <tbody>
          @for (row of totals.rewardAmounts; track $index) {
            <tr>
              <td>{{ row.description }}</td>
              <td>{{ row.amount }}</td>
              <td>{{ row.expDate | date: 'M/d/y' }}</td>
            </tr>
          }
        </tbody>
      </table>
    </app-dialog>
  `,
})
export class RewardsBalancesComponent {
  /**
   * With 120 points and 5 banked dollars the line ends in "120 points, $5.00"; the dollars are
   * multiplied by 100 because the amount pipe takes cents. A threshold of 200 adds "/200" after
   * the total. Zero counts as missing: with 0 points only the dollars are named, and with neither
   * the line is left out.
   */
  readonly balanceTotals = input.required<RewardsBalances>();
}
