/*
 * Draws a card over the brand's background picture with the member's name, a points dial and what
 * lies ahead. All of it waits for the branding, and the dial also needs balances. Below them
 * stands either the tier progress or, without tiers, a line naming the next reward, which needs a
 * threshold other than zero.
 */
import { Component, inject } from '@angular/core';
import { RewardsBackgroundImagePipe } from '@app/core/pipes/style.pipes';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyTierProgressComponent } from '@app/pages/loyalty/loyalty-tier-progress.component';
import { PointsProgressDialComponent } from '@app/pages/loyalty/points-progress-dial.component';
import { injectShowsTiers } from '@app/pages/loyalty/tier-progress';

/** Greets the member with the points and the distance to the next reward. */
@Component({
  selector: 'app-member-card',
  imports: [LoyaltyTierProgressComponent, PointsProgressDialComponent, RewardsBackgroundImagePipe],
  template: `
    @let balances = member().rewardPoints;
    @if (app().branding; as branding) {
      @let picture = branding.loyalty_background_image?.data?.full_url ?? '';
      <section [class.fixed]="!showsTiers()" [style.background]="picture | rewardsBackgroundImage">
        <h1>
          Hello <span class="text-truncate">{{ member().user?.firstName }}</span>
        </h1>
        @if (balances) {
          <app-points-progress-dial
            [points]="balances.points ?? 0"
            [pointsThreshold]="balances.pointsThreshold || balances.points || 1"
            [size]="136"
          >
            <small>You Have</small>
            <b>{{ balances.points ?? 0 }}</b>
            <small>{{ balances.pointsUnit || 'Points' }}</small>
          </app-points-progress-dial>
        }
        @if (showsTiers()) {
          <app-loyalty-tier-progress layout="responsive" />
        } @else if (balances?.pointsThreshold) {
          <p>
            <i class="bi bi-info-circle" aria-hidden="true"></i>
            Next Reward Unlocked at {{ balances?.pointsThreshold }}
            <span class="text-capitalize">{{ balances?.pointsUnit || 'Points' }}</span>
          </p>
        }
      </section>
    }
  `,
  styles: `
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: var(--ov-space-1) var(--ov-space-2);
      align-items: center;
      margin-bottom: var(--ov-space-2);
      padding: var(--ov-space-2);
      border-radius: var(--ov-radius);
      color: var(--ion-color-dark-contrast);
    }

    .fixed {
      min-height: 194px;
    }

    h1 {
      display: grid;
      margin: 0;
      color: inherit;
      font-size: 1.5rem;
    }

    app-points-progress-dial {
      border-radius: 50%;
      background: var(--ov-surface);
    }

    b {
      font-size: 1.75rem;
      line-height: 1.2;
    }

    app-loyalty-tier-progress,
    p {
      grid-column: 1 / -1;
      margin: 0;
    }
  `,
})
export class MemberCardComponent {
  private readonly store = inject(AppStore);

  /**
   * The branding and its picture are both optional: without branding there is no card, and without
   * a picture the pipe gets an empty string.
   */
  protected readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * The dial's threshold falls back to the points and then to 1, so it is never zero: 40 points
   * without a threshold are passed as 40 of 40, and 0 points as 0 of 1.
   */
  protected readonly member = this.store.selectSignal(({ user }) => user);
  /**
   * Without tiers the card also gets the class that sets a minimum height of 194px.
   */
  protected readonly showsTiers = injectShowsTiers();
}
