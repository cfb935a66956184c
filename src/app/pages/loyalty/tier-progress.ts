import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { LoyaltyTier, PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { RewardsBalances } from '@app/records/rewards-balances';
import { AppStore } from '@app/actions/app-store';
import { catchError, of } from 'rxjs';

export interface TierProgress {
  tier: string;
  /** The balance that counts toward the tiers, and its unit. */
  value: number;
  unit: string;
  /** The next tier, or the highest one if that is reached. */
  next: LoyaltyTier;
  isHighest: boolean;
}

/** Whether the brand shows the member's tier. If it has none, the points stand in its place. */
export function injectShowsTiers(): Signal<boolean> {
  const settings = toSignal(inject(DirectusService).getPaytronixSettings());
  return computed(() => !!settings()?.show_tier_progress && !!settings()?.loyalty_tiers?.length);
}

/** Whether the member's points are still on their way, so that the page keeps their place. */
export function injectAwaitsPoints(): Signal<boolean> {
  const user = inject(AppStore).selectSignal((state) => state.user);
  const vendor$ = inject(LoyaltyService).getService();
  const vendor = toSignal(vendor$.pipe(catchError(() => of(null))));
  return computed(() => {
    const { rewardPoints, hasReadPoints, user: member } = user();
    // The vendor is null if the brand has none, and undefined until that is known.
    return vendor() !== null && !rewardPoints && !hasReadPoints && !member?.isGuest;
  });
}

/** Null if the brand has no tiers. */
export function tierProgress(
  { tier_wallet_code, loyalty_tiers }: PaytronixConfiguration,
  balances: RewardsBalances | null,
): TierProgress | null {
  if (!loyalty_tiers?.length) return null;

  const wallets = balances?.pointBalances ?? [];
  const wallet = wallets.find(({ code }) => Number(code) === Number(tier_wallet_code)) ?? wallets[0];
  const standing = { tier: balances?.tier?.name ?? 'Current Tier' };
  if (!wallet) {
    const next = { label: 'Next Tier', threshold: 100 };
    return { ...standing, value: 0, unit: 'Points', next, isHighest: false };
  }
  // The tiers stay in the brand's order, even if their thresholds aren't sorted.
  const next = loyalty_tiers.find(({ threshold }) => Number(threshold) > wallet.value);
  return {
    ...standing,
    value: wallet.value,
    unit: wallet.name,
    next: next ?? loyalty_tiers[loyalty_tiers.length - 1],
    isHighest: !next,
  };
}

/** What the member still needs for the next tier. */
export function missingValue({ value, next }: TierProgress): number {
  // 1000 - 437.42 is 562.5799999999999.
  return Number((Number(next.threshold) - value).toFixed(6));
}
