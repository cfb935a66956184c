import { GiftCardPurchaseProvider } from '@app/records/providers/gift-card-purchase-provider';
import { LoyaltyProvider } from '@app/records/providers/loyalty-provider';
import { MessagingProvider } from '@app/records/providers/messaging-provider';
import { OrderProvider } from '@app/records/providers/order-provider';
import { ProviderError } from '@app/records/provider-error';
import { Provider, ProviderKey } from '@app/records/providers/provider-keys';
import { UserProvider } from '@app/records/providers/user-provider';
import { OloProvider } from '@app/records/providers/vendor-providers';
import { EMPTY, Observable, of, throwError } from 'rxjs';

type Operations = OrderProvider &
  UserProvider &
  LoyaltyProvider &
  MessagingProvider &
  GiftCardPurchaseProvider;

const noSignIn = () =>
  throwError(() => new ProviderError('You don’t need to sign in here. Please continue as a guest.'));

/** Answers for operations that a vendor lacks although pages and the start call them for every vendor. */
const neutral = {
  fireOrder: undefined,
  chargesOptionsOnce: false,
  emptiesMovedBaskets: false,
  keepsEarliestTime: false,
  getAvailableLoyaltyRewards: undefined,
  getMessages: undefined,
  oloAuthToken$: undefined,
  completeSSOLogin: undefined,
  renewSession: undefined,
  returnToOrder: undefined,
  getOloSSOToken: undefined,

  forgetsMembers: false,
  onlyCreatesAccounts: false,
  hasOrderingAccounts: false,
  usesLinkedAccount: false,
  redeemsWithCoupons: false,
  hasRedemptionCodes: false,

  getLocationtableNumber: (tableNumber: string | number) => of(String(tableNumber)),
  getCurrentOrder: () => of(null),
  setManualFire(this: OrderProvider) {
    return this.getCurrentOrder(null);
  },
  checkIfCanSupportMultipleRewards: () => of(false),
  getAvailableOrderDays: () => of([]),
  getAvailableOrderTimes: () => of([]),
  saveCardAsDefault: () => of(null),
  getCurrentGroupOrder: () => of(null),
  clearGroupOrder: () => of(null),

  logIn: noSignIn,
  forgotPassword: noSignIn,
  getLoggedInUserInfo: () => of(null),
  getAuthToken: () => of(null),
  logInAsGuest: () => of(null),
  getResetPasswordCode(this: UserProvider, email: string) {
    return this.forgotPassword(email);
  },
  getSSOLoginSubject: () => of(null),
  isOauthEnabled: () => of(false),
  redirectToOauthPage: () => {},
  cateringLink: () => of({ enabled: false, link: '', linkGuest: '', clientId: '' }),
  is3rdPartyWrapped: () => false,

  getOffers: () => of([]),
  getRewards: () => of([]),
  getLoyaltyActivity: () => of([]),
  getLoyaltyLocations: () => EMPTY,
  checkInAtStore: () => of(null),
  getPurchaseableRewards: () => of(null),
  purchaseReward: () => of(false),
  canTransferGiftCardToAccount: () => of(false),
  markMessageAsRead: () => of([]),
  deleteMessage: () => of([]),
  getApplePassUrl: () => of(null),
  getGooglePassData: () => of(null),
  markGooglePassAsSaved: () => of(true),
  supportsReferrals: () => false,
  getReferrals: () => of([]),
  sendReferrals: () => of([]),
} satisfies Partial<Operations>;

export const notImplemented = (): never => {
  throw new Error('Method not implemented.');
};

interface Refusing {
  /** Answers for the operations of `notOffered`. */
  readonly refuse: () => Observable<never>;
}

function no(this: Refusing) {
  return this.refuse();
}

// prettier-ignore
const notOffered = {
  getLocations: no, getLocation: no, getLocationBySlug: no, getLocationsNear: no, checkForDelivery: no,
  getMenuByHandoffType: no, getProduct: no, getProviderUpsells: no, addProviderUpsell: no, clearOrder: no,
  startOrder: no, transferBasket: no, setOrderLocation: no, validateOrder: no, addToOrder: no,
  updateBasketItem: no, removeFromOrder: no, setTimePreference: no, setTimePreferenceToASAP: no,
  setHandoffType: no, setDispatchOrDeliveryAddress: no, setBasketCustomfield: no, setSpecialInstructions: no,
  setTip: no, addCoupon: no, removeCoupon: no, addDonation: no, getGiftCardBalance: no, submitPayment: no,
  submitPaymentAsGuest: no, getOrderStatus: no, checkDeliveryStatus: no, notifyOfArrival: no, cancelOrder: no,
  editOrder: no, getOrderHistory: no, reorderFromHistory: no, getSavedCards: no, removeCard: no,
  startGroupOrder: no, updateGroupOrder: no, getGroupOrder: no, joinGroupOrder: no,

  logInWithToken: no, logInWithFacebook: no, logInWithApple: no, logOut: no, getUserInfo: no,
  createAccount: no, updateUserInfo: no, deleteAccount: no, connectWithFacebook: no, connectWithApple: no,
  resetPassword: no, changePassword: no,

  getPointsBalance: no, redeemReward: no, removeAppliedReward: no, redeemInStoreReward: no,
  redeemBankedPoints: no, voidBankedPoints: no, redeemPointsFromScanner: no, earnPoints: no,
  transferGiftCardBalanceToAccount: no, getLoyaltyStoredValueCardInfo: no,

  registerApp: no,
  getItems: no, getPrices: no, purchaseCards: no, reloadGiftCard: no, getTransactionHistory: no, getBalance: no,
} satisfies Omit<Operations, 'key' | keyof typeof neutral>;

/** A vendor's provider without its operations: it answers here for all of them. */
export const VendorProvider = class {} as new () => Refusing;

Object.assign(VendorProvider.prototype, { refuse: notImplemented, ...neutral, ...notOffered });

/** What a vendor can offer. No other vendor calls what is only Olo's, but for loyalty programs. */
export type Offerable = Operations & OloProvider & Refusing;

/** What an order needs, from the search for a restaurant to the receipt. */
// prettier-ignore
type OrderOperation =
  | 'getLocations' | 'getLocation' | 'getLocationBySlug' | 'getLocationsNear' | 'getMenuByHandoffType' | 'getProduct'
  | 'getCurrentOrder' | 'startOrder' | 'transferBasket' | 'clearOrder' | 'validateOrder'
  | 'addToOrder' | 'updateBasketItem' | 'removeFromOrder' | 'setHandoffType' | 'setDispatchOrDeliveryAddress'
  | 'setTimePreference' | 'setTimePreferenceToASAP' | 'setSpecialInstructions' | 'setTip'
  | 'submitPayment' | 'submitPaymentAsGuest' | 'getOrderStatus';

/**
 * Nothing may be misspelt. Without `getLoggedInUserInfo`, members would be guests right after the sign-in. And
 * who has restaurants takes orders there.
 */
type Sound<Offer> = Record<Exclude<keyof Offer, keyof Offerable>, never> &
  ('logIn' extends keyof Offer ? Pick<Operations, 'getLoggedInUserInfo'> : unknown) &
  ('getLocation' extends keyof Offer ? Pick<Operations, OrderOperation> : unknown);

/**
 * The class that a vendor's provider extends. `offer` names the operations that the vendor has, and may
 * inject. All others are answered here.
 */
export function vendorProvider<K extends ProviderKey, Offer extends Partial<Offerable>>(
  key: K,
  // The last part repeats the type of `Offer`, so that editors find the vendors of an operation.
  offer: () => Offer & Sound<Offer> & Partial<Offerable>,
) {
  return class extends VendorProvider {
    constructor() {
      super();
      Object.assign(this, { key }, offer());
    }
  } as unknown as new () => Provider<K> & Offer & Omit<Operations & Refusing, keyof Offer | 'key'>;
}
