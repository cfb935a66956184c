import { Pipe, PipeTransform } from '@angular/core';
import {
  cheapestFirst,
  hasAppliedReward,
  mergeRewards,
  withoutBankedRewards,
  withoutCoupons,
} from '@app/core/utility/rewards';

@Pipe({ name: 'dedupeAppliedRewards' })
export class DedupeAppliedRewardsPipe implements PipeTransform {
  readonly transform = mergeRewards;
}

@Pipe({ name: 'appliedRewardsFilter' })
export class AppliedRewardsFilterPipe implements PipeTransform {
  readonly transform = hasAppliedReward;
}

@Pipe({ name: 'bankedRewardFilter' })
export class BankedRewardFilterPipe implements PipeTransform {
  readonly transform = withoutBankedRewards;
}

@Pipe({ name: 'removeCouponRewards', pure: false })
export class RemoveCouponRewardsPipe implements PipeTransform {
  readonly transform = withoutCoupons;
}

@Pipe({ name: 'purchaseableRewardsSort' })
export class PurchaseableRewardsSortPipe implements PipeTransform {
  readonly transform = cheapestFirst;
}
