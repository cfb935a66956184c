/*
 * Translates Paytronix's balances and sale items into the app's rewards, and a chosen reward back
 * into an order for Paytronix. A member's reward is pieced together from three sources that share
 * a wallet code: the balance, the sale's item and the wallet's details. Only the balance is
 * required.
 */
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { RewardVariation } from '@app/records/reward-variation';
import { toDate } from '../to-date';
import { PaytronixBalance, PaytronixWalletDetails } from './paytronix-records';
import {
  PaytronixItem,
  PaytronixItemGroup,
  PaytronixSaleConfig,
  PaytronixStyle,
} from './paytronix-sale-records';

/** The member's rewards, with one entry for each day on which some of them expire. */
export function rewardsBalancesToRewards(
  balances: PaytronixBalance[],
  { program }: PaytronixSaleConfig,
  contentHost: string,
  wallets: PaytronixWalletDetails[],
): LoyaltyReward[] {
  return balances.flatMap((balance): LoyaltyReward[] => {
    const { walletCode, name, description, imageCode } = balance;
    // Compared strictly, so a code that is a number in one answer and a text in the other doesn't
    // match.
    const details = wallets.find((wallet) => wallet.walletCode === walletCode);
    const item = program?.itemConfigs?.find(
      ({ onCardRewardWalletCode }) => onCardRewardWalletCode === walletCode,
    );
    const isCoupon = balance.tinyName === 'CPN';
    // Whatever doesn't depend on the expiry is built once and copied into each entry below.
    // Without wallet details applicablePOSIDs is undefined, whereas details without an 'Item' give
    // an empty list. An imageCode is used as it stands; just the item's picture gets the host in
    // front.
    const reward = {
      name,
      description,
      imageURL: imageCode || (item?.imageUrl ? contentHost + item.imageUrl : null),
      externalReferenceID: String(walletCode),
      applicablePOSIDs: details?.categoryItemCodes
        ?.filter(({ itemType }) => itemType === 'Item')
        .map(({ categoryCode }) => String(categoryCode)),
      isCoupon,
      couponCode: isCoupon ? balance.shortName : null,
    };
    // With expirations of 2 and "1" the balance gives two entries, of quantity 2 and 1, and its
    // own total is not used. Without expirations it gives one entry with that total and no date.
    return balance.expirations?.length
      ? balance.expirations.map(({ expirationDate, amount }) => ({
          ...reward,
          expDate: toDate(expirationDate),
          quantity: toCount(amount),
        }))
      : [{ ...reward, expDate: null, quantity: toCount(balance.balance) }];
  });
}

export function itemConfigToPurchaseableReward(item: PaytronixItem, contentHost: string): PurchaseableReward {
  // The price may be a number or a text; "50.00" becomes 50.
  return {
    rewardID: String(item.code),
    name: item.label,
    description: item.description,
    pointCost: parseFloat(`${item.price}`),
    imageURL: item.imageUrl && contentHost + item.imageUrl,
    variations: item.styles?.map((style) => styleToVariation(style, contentHost)) ?? null,
  };
}

export function styleToVariation(
  { code, label, description, imageUrl }: PaytronixStyle,
  contentHost: string,
): RewardVariation {
  return { variationID: code, name: label, description, imageURL: imageUrl && contentHost + imageUrl };
}

export function purchaseableRewardToOrderItemGroup(
  { rewardID }: PurchaseableReward,
  variation?: RewardVariation | null,
): PaytronixItemGroup {
  // An order is one piece of one reward. A reward without a variation is sent with styleCode null.
  return {
    groupNumber: 1,
    recipient: null,
    deliveryDate: null,
    orderItems: [{ itemNumber: 1, code: rewardID, styleCode: variation?.variationID ?? null, quantity: 1 }],
    personalizedFrom: null,
    personalizedTo: null,
    personalizedMessage: null,
  };
}

function toCount(amount: string | number): number {
  // Cuts off fractions, so "2.9" counts as 2. A text that isn't a number gives 0 and not NaN.
  return Math.trunc(Number(amount)) || 0;
}
