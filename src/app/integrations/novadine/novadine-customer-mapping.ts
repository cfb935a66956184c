/*
 * Turns NovaDine's customers, saved cards, loyalty balances and discounts into the app's records.
 * The functions are pure and keep no state. A loyalty balance is read in two ways: as an amount to
 * display, whether money or things, and as a reward if it is a number of things. Both ways use the
 * same comparison of `amount` with `quantity`, so the two must change together.
 */
import { Reward } from '@app/records/reward';
import { RewardAmount, RewardsBalances } from '@app/records/rewards-balances';
import { SavedCard } from '@app/records/saved-card';
import { User } from '@app/records/user';
import { toDate } from '../to-date';
import {
  NovadineCustomer,
  NovadineLoyalty,
  NovadineLoyaltyBalance,
  NovadineSavedCard,
} from './novadine-customer-records';
import { NovadineDiscount } from './novadine-order-records';

export function toUser(customer: NovadineCustomer, loyalty: NovadineLoyalty | null): User {
  // Undefined without loyalty data, and then the user has neither barcode nor QR code; both carry
  // this one code.
  const memberCode = loyalty?.info?.loyalty_id;
  return {
    userID: String(customer.customer_id),
    isGuest: customer.is_guest,
    firstName: customer.first_name,
    lastName: customer.last_name,
    email: customer.email,
    phoneNumber: customer.phone,
    birthday: customer.birthdate ? toDate(customer.birthdate) : null,
    userAsBarcode: memberCode,
    userAsQrCode: memberCode,
    loyaltyOptIn: false,
    pushOptIn: false,
    sMSOptIn: false,
    addresses: [],
  };
}

/**
 * Expiry comes as text with a two-digit year, and months count from 0 in a Date: month "04" and
 * year "27" give 1 April 2027, local time. Without a month there is no expiry.
 */
export function toSavedCard(card: NovadineSavedCard): SavedCard {
  return {
    savedCardID: card.cc_account_id,
    type: card.cc_type ?? '',
    description: card.display_name,
    lastFourDigits: card.last_four,
    cardExpiration: card.expiration_month
      ? new Date(2000 + Number(card.expiration_year), Number(card.expiration_month) - 1)
      : null,
    isGiftCard: !card.is_credit_card,
    isDefault: false,
    isRemovable: true,
    balanceCents: null,
  };
}

export function retrieveCustomerLoyaltyBalancesResponseToRewardsBalances(
  { info, balances }: NovadineLoyalty,
  pointsThreshold: number,
): RewardsBalances {
  // Only the first point balance counts. With none, points and unit are null, while the threshold
  // is still passed on.
  const [points] = info?.point_balances ?? [];
  return {
    points: points?.balance ?? null,
    pointsUnit: points?.name ?? null,
    pointsThreshold,
    rewardAmounts: balances
      ?.filter(({ name }) => name)
      .map(retrieveCustomerLoyaltyBalancesBalanceToRewardsBalanceAmount),
    bankedRewards: null,
    storedValueCents: null,
  };
}

export function retrieveCustomerLoyaltyBalancesBalanceToRewardsBalanceAmount(
  balance: NovadineLoyaltyBalance,
): RewardAmount {
  // An `amount` above `quantity` is money in cents: 1250 with quantity 1 becomes "$12.50".
  // Otherwise the quantity is shown: 0 with quantity 3 becomes "3". The name must be present,
  // which the caller's filter sees to.
  const { name, amount, quantity, description } = balance;
  return {
    amount: amount > quantity ? `$${(amount / 100).toFixed(2)}` : String(quantity),
    description: name!,
    type: description,
    expDate: null,
  };
}

/**
 * Defaults for both kinds of reward below. They are spread first, so that the fields after them
 * win.
 */
const reward = {
  rewardID: null,
  externalRef: null,
  isApplied: false,
  redeemInStore: false,
  isDollarReward: false,
  isCoupon: false,
  pointCost: null,
  membershipID: null,
  finePrint: null,
  imageURL: null,
  couponCode: null,
};

export function retrieveAvailableDiscountsForOrderDiscountToRewards(discount: NovadineDiscount): Reward {
  return {
    ...reward,
    rewardID: discount.discount_code!,
    externalRef: discount.discount_code!,
    name: discount.name,
    description: discount.description,
    redeemOnline: true,
  };
}

/** The things among the balances. They can be redeemed as soon as there is an order. */
export function toHeldRewards(balances: NovadineLoyaltyBalance[]): Reward[] {
  // Money is left out by the reverse of the comparison used for display, and so is whatever has no
  // name or is used up. These rewards keep a null `rewardID`, unlike discounts, which are known by
  // their code.
  return balances
    .filter(({ name, amount, quantity }) => name && quantity > 0 && amount <= quantity)
    .map(({ name, description, quantity }) => ({
      ...reward,
      name: name!,
      description,
      quantity,
      redeemOnline: false,
    }));
}
