/*
 * Shows the points balance in one of two forms, chosen by whether `pointsThreshold` is truthy.
 * With a threshold, the dial, the balance and the mark of the next reward appear; without one, or
 * with 0, only the balance remains, in larger type. Missing points count as 0 and a missing or
 * empty unit reads "points", so 40 points alone become "You have 40 points".
 */
import { Component, input } from '@angular/core';
import { RewardsBalances } from '@app/records/rewards-balances';
import { PointsProgressDialComponent } from './points-progress-dial.component';

/** The member's points, and the number missing to the next reward. */
@Component({
  selector: 'app-loyalty-points-balance-info',
  imports: [PointsProgressDialComponent],
  template: `
    @let balance = balances();
    @let unit = balance.pointsUnit || 'points';
    @if (balance.pointsThreshold) {
      <app-points-progress-dial [points]="balance.points ?? 0" [pointsThreshold]="balance.pointsThreshold" />
    }
    <div>
      <small>You have</small>
      <p class="points" [class.large]="!balance.pointsThreshold">
        <b>{{ balance.points ?? 0 }}</b> {{ unit }}
      </p>
      @if (balance.pointsThreshold) {
        <p>
          Next reward unlocked at <b>{{ balance.pointsThreshold }} {{ unit }}</b>
        </p>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--ov-space-2);
      align-items: center;
    }

    p {
      margin: 0;
    }

    .points {
      font-size: 1.25rem;
      font-weight: 700;
    }

    .large b {
      font-size: 2rem;
    }
  `,
})
export class LoyaltyPointsBalanceInfoComponent {
  /**
   * Required, since the template reads its fields without a null check: a parent has to wait with
   * this component until it has balances.
   */
  readonly balances = input.required<RewardsBalances>();
}
