import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { ModeService } from '@app/core/mode/mode.service';
import { ErrorService, unexplainedReward } from '@app/core/messages/error.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { isRefused } from '@app/records/refusal';
import { Reward } from '@app/records/reward';
import { VendorID } from '@app/records/vendor-id';
import { AppStore } from '@app/actions/app-store';
import {
  AddPromoCode,
  RedeemReward,
  RemovePromoCode,
  RemoveReward,
  StageReward,
} from '@app/actions/order.actions';
import { SetRewards, UpdateAppliedRewards } from '@app/actions/user.actions';
import {
  EMPTY,
  catchError,
  combineLatest,
  concatMap,
  distinctUntilChanged,
  filter,
  map,
  switchMap,
} from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { GuestChoicesService } from '../guest-choices.service';

const unmet = "Your cart doesn't meet the requirements for this reward.";

/** Applies the member's rewards to the basket, and removes them. */
@Injectable()
export class CheckoutRewardsService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly analytics = inject(AnalyticsService);
  private readonly errorService = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly choices = inject(GuestChoicesService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly rewards = this.store.selectSignal(({ user }) => user.rewards);
  readonly displayRewards = computed(() =>
    (this.rewards() ?? [])
      .filter(({ redeemOnline }) => redeemOnline)
      .map((reward) => ({ ...reward, rewardID: idOf(reward) })),
  );
  /** The reward that is being applied or removed. */
  readonly loadingReward = signal<VendorID | null>(null);

  constructor() {
    this.keepCurrent();
    this.store
      .select(({ user }) => user.rewards)
      .pipe(
        map(() => this.displayRewards()),
        // The list is read anew with each change of the basket, and marked with what is applied.
        distinctUntilChanged((last, next) => namesOf(last) === namesOf(next)),
        filter((rewards) => rewards.length > 0),
        takeUntilDestroyed(),
      )
      .subscribe((rewards) => this.analytics.analyticsOnRewardListView(rewards, this.location));
    this.store
      .select(({ order }) => order.stagedReward)
      .pipe(
        filter((reward) => !!reward),
        concatMap((reward) => this.applyStagedReward(reward)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** If the reward is for a certain product, the store may first open that product. */
  redeemedReward(reward: Reward): void {
    if (this.loadingReward() !== null) return;
    this.messages.clear();
    this.messages.checkoutMessage.set('');
    this.loadingReward.set(reward.rewardID);
    const position = this.displayRewards().findIndex(({ rewardID }) => rewardID === reward.rewardID);
    this.analytics.analyticsOnRewardSelect(reward, position, this.location);
    this.store.dispatch(new StageReward(reward));
  }

  async removedReward(reward: Reward): Promise<void> {
    if (this.loadingReward() !== null) return;
    this.messages.clear();
    this.loadingReward.set(reward.rewardID);
    try {
      await this.choices.follow('reward', this.store.run(new RemoveReward(reward)));
    } catch (failure) {
      this.messages.fail(this.errorService.checkoutError(failure));
    }
    this.loadingReward.set(null);
  }

  private async applyStagedReward(reward: Reward): Promise<void> {
    this.loadingReward.set(idOf(reward));
    let failure: unknown = null;
    try {
      await this.choices.follow('reward', this.redeem(reward));
    } catch (error) {
      failure = error;
    }
    await this.store.tryRun(new UpdateAppliedRewards(reward));
    this.report(reward, failure);
    this.loadingReward.set(null);
  }

  /** A coupon is removed for the reward, and applied again afterwards. */
  private async redeem(reward: Reward): Promise<void> {
    const coupon = this.store.snapshot.order.order?.appliedCouponCode;
    // If the page is loaded again meanwhile, the coupon returns like one from a link.
    if (coupon) remembered.linkedCoupon.set(coupon);
    try {
      if (coupon) await this.store.run(new RemovePromoCode());
      await this.store.run(new RedeemReward(reward));
    } finally {
      if (coupon) void this.applyAgain(coupon);
    }
  }

  private async applyAgain(coupon: string): Promise<void> {
    try {
      if (!this.store.snapshot.order.order?.appliedCouponCode) {
        await this.choices.follow('coupon', this.store.run(new AddPromoCode(coupon)));
      }
    } catch (refusal) {
      this.messages.fail(failureText(refusal));
    }
    remembered.linkedCoupon.clear();
  }

  private report(reward: Reward, failure: unknown): void {
    const { appliedRewards = [], appliedCouponCode } = this.store.snapshot.order.order ?? {};
    const code = reward.redemptionInfo?.redemptionCode;
    // Some vendors apply a reward as a coupon.
    const asCoupon = code && code === appliedCouponCode ? reward : undefined;
    // After a refusal, another reward can still be on the basket.
    const isUnmet = !failure || isRefused(failure, 'unmet-reward');
    const text = isUnmet ? unexplainedReward : this.errorService.rewardApplyError(failure);
    const applied = failure
      ? appliedRewards.find((other) => isSame(other, reward))
      : (appliedRewards.at(-1) ?? asCoupon);
    if (applied) {
      this.toast.success(`${applied.name} applied to basket`);
      this.store.dispatch(new StageReward(null));
    } else if (this.destroyRef.destroyed) {
      // The guest is choosing the product that the reward is for, or has signed out.
    } else if (text !== unexplainedReward) {
      this.messages.fail(text);
    } else if (this.mode.mode === 'desktop') {
      this.messages.checkoutMessage.set(unmet);
    } else {
      this.toast.info(unmet);
    }
  }

  /** The vendor decides for each basket which rewards it can take. */
  private keepCurrent(): void {
    combineLatest([this.store.select(({ order }) => order.order), this.store.select(({ user }) => user.user)])
      .pipe(
        filter(([order, user]) => !!order && user?.isGuest === false),
        distinctUntilChanged(([order, user], [next, nextUser]) => order === next && user === nextUser),
        switchMap(([order, user]) =>
          this.store.dispatch(new SetRewards(user!.userID, order!.location.locationID)).pipe(
            switchMap(() => this.store.dispatch(new UpdateAppliedRewards(order!.appliedRewards[0] ?? null))),
            // If they can't be read, the known rewards stay.
            catchError(() => EMPTY),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private get location() {
    return this.store.snapshot.order.order?.location ?? null;
  }
}

/** Tells a card that it is at work. Beside an applied reward, the others have lost their own ids. */
function idOf({ rewardID, externalRef }: Reward): VendorID | null {
  return rewardID ?? externalRef;
}

function namesOf(rewards: Reward[]): string {
  return rewards.map(({ externalRef, name }) => `${externalRef} ${name}`).join();
}

function isSame(one: Reward, other: Reward): boolean {
  return one.externalRef ? one.externalRef === other.externalRef : one.name === other.name;
}
