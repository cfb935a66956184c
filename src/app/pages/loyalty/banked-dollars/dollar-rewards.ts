import { formatCurrency, getCurrencySymbol } from '@angular/common';
import { isExpired } from '@app/core/utility/rewards';
import { HistoryEvent } from '@app/records/history-event';
import { Reward } from '@app/records/reward';

/**
 * The rewards that a member has made of banked dollars. The vendor lists them only among the activity, and goes on
 * doing so when the dollars are the member's again.
 */
export function dollarRewards(activity: HistoryEvent[] | null, currencyCode: string): Reward[] {
  const symbol = getCurrencySymbol(currencyCode, 'wide');
  return (activity ?? []).flatMap(({ title, dollarsOff, description, externalID, redemptionInfo }) =>
    title === 'Rewards Redeemed' && redemptionInfo && !isExpired(redemptionInfo)
      ? {
          // By its id the card knows that it is at work, and the vendor has none for dollars.
          rewardID: externalID ?? redemptionInfo.redemptionCode,
          externalRef: null,
          name: `${formatCurrency(dollarsOff ?? 0, 'en-US', symbol, currencyCode, '1.0-2')} off`,
          description,
          pointCost: null,
          isApplied: false,
          redeemInStore: false,
          redeemOnline: true,
          redemptionInfo,
          isDollarReward: true,
        }
      : [],
  );
}
