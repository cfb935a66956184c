/*
 * Gathers the mapping functions of several modules into one injectable service, so that the other
 * services need a single dependency for them. It keeps no state and adds no logic: each field is
 * the imported function itself. The functions are called as fields or handed straight to map, so
 * they must go on working without a this of their own.
 */
import { Injectable } from '@angular/core';
import {
  accountBalanceToRewardsBalances,
  accountInfoToRewardsAmounts,
  balanceInformationToRewardsAmounts,
} from './paytronix-balance-mapping';
import { balanceTransferErrorToOVError, loginError } from './paytronix-errors';
import {
  calculatePriceResponseImageMapping,
  giftCardDetailsToRechargeRequest,
  giftCardOrderToCalculatePriceRequest,
  giftCardOrderToExecuteSaleRequest,
  saleConfigResponseToEGiftConfig,
  saleConfigResponseToGiftCardConfig,
  toCardHistory,
} from './paytronix-gift-card-mapping';
import {
  accountHistoryToHistoryEvents,
  transactionDetailsToRewardsEarned,
  transactionDetailsToRewardsUsed,
} from './paytronix-history-mapping';
import {
  ptxNotificationToInboxMessage,
  ptxUserReferralStatusToReferralStatus,
  ptxUserReferralToReferral,
} from './paytronix-message-mapping';
import {
  itemConfigToPurchaseableReward,
  purchaseableRewardToOrderItemGroup,
  rewardsBalancesToRewards,
  styleToVariation,
} from './paytronix-reward-mapping';
import { infoToUser, ptxStoreToLoyaltyLocation } from './paytronix-user-mapping';

/** Turns Paytronix's records into the app's own and back. */
@Injectable({ providedIn: 'root' })
export class PaytronixMappingService {
  // Members
  readonly infoToUser = infoToUser;
  readonly ptxStoreToLoyaltyLocation = ptxStoreToLoyaltyLocation;
  readonly ptxNotificationToInboxMessage = ptxNotificationToInboxMessage;
  /**
   * The inbox service hands this to the array's map as it stands, so it also receives the index
   * and the whole array. An optional second parameter added to it would be filled with the index.
   */
  readonly ptxUserReferralToReferral = ptxUserReferralToReferral;
  readonly ptxUserReferralStatusToReferralStatus = ptxUserReferralStatusToReferralStatus;

  // Points and rewards
  readonly accountBalanceToRewardsBalances = accountBalanceToRewardsBalances;
  readonly accountInfoToRewardsAmounts = accountInfoToRewardsAmounts;
  readonly balanceInformationToRewardsAmounts = balanceInformationToRewardsAmounts;
  readonly rewardsBalancesToRewards = rewardsBalancesToRewards;
  readonly itemConfigToPurchaseableReward = itemConfigToPurchaseableReward;
  readonly styleToVariation = styleToVariation;
  readonly purchaseableRewardToOrderItemGroup = purchaseableRewardToOrderItemGroup;
  /**
   * Handed to RxJS's map in the same way, which passes an index after the value.
   */
  readonly accountHistoryToHistoryEvents = accountHistoryToHistoryEvents;
  /**
   * These two serve a single transaction, and the history mapping uses them for each of its
   * events. Called without walletInfo they give an empty list, since the labels come from there.
   */
  readonly transactionDetailsToRewardsEarned = transactionDetailsToRewardsEarned;
  readonly transactionDetailsToRewardsUsed = transactionDetailsToRewardsUsed;

  // Gift cards
  readonly saleConfigResponseToEGiftConfig = saleConfigResponseToEGiftConfig;
  readonly saleConfigResponseToGiftCardConfig = saleConfigResponseToGiftCardConfig;
  readonly giftCardOrderToCalculatePriceRequest = giftCardOrderToCalculatePriceRequest;
  readonly toCardHistory = toCardHistory;
  readonly calculatePriceResponseImageMapping = calculatePriceResponseImageMapping;
  readonly giftCardOrderToExecuteSaleRequest = giftCardOrderToExecuteSaleRequest;
  readonly giftCardDetailsToRechargeRequest = giftCardDetailsToRechargeRequest;

  // Failures
  readonly loginError = loginError;
  /**
   * The loyalty service passes it thrown failures as well as answers that report a refusal, so it
   * has to cope with both shapes.
   */
  readonly balanceTransferErrorToOVError = balanceTransferErrorToOVError;
}
