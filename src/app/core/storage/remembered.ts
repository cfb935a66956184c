import { BrandColors, BrandExtras, ElementStyles, NavColors } from '@app/core/theme/theme-sets';
import { AppliedGiftCard } from '@app/records/applied-gift-card';
import { CardReceipt } from '@app/records/card-receipt';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { Coordinates } from '@app/records/coordinates';
import { MenuView } from '@app/records/menu-view';
import { Order } from '@app/records/order';
import { PaidSale } from '@app/records/paid-sale';
import { PendingPayment } from '@app/records/pending-payment';
import { PaymentResponse } from '@app/records/payment-response';
import { SavedAddress } from '@app/records/saved-address';
import { User } from '@app/records/user';
import { VendorID } from '@app/records/vendor-id';
import { Kept, dated, flag, id, number, record, records, text, texts } from './kept';
import { mode, projectKey } from './known-before-start';
import { PreferencesKey } from './preferences-key';

/** A card has reserved the amount of an order that isn't placed yet. */
export interface ItwercsPayment {
  /** The order's `orderReference`. */
  reference: string;
  totalCents: number;
  tipCents: number;
  response: PaymentResponse;
  /** Of the card that has reserved the amount. */
  cardLastFour?: string | null;
  /** The order was sent, and hasn't been refused since. Older records don't tell, so it may have been. */
  isSent?: boolean;
}

/**
 * Everything that the browser remembers. Don't change keys and formats: guests' browsers and brands' sites
 * already use them.
 */
export const remembered = {
  /** The guest's name in a group order. It marks their lines. */
  guestName: text('member', 'guestName'),
  /** The name under which the guest joined the group order that they are in. */
  joinedAs: text('member', 'joinedAs'),
  /** What the guest has redeemed in the group order that they have joined as a friend. */
  friendsRewards: record<{ groupID: string; rewardIDs: VendorID[] }>(
    'member',
    'friendsRewards',
    'groupID',
    'rewardIDs',
  ),
  tableGuest: text('member', 'tablesideGuest'),
  /** Who was last signed in in this tab, named as on the device (`PreferencesKey.MEMBER`). */
  memberInTab: text('member', 'memberInTab'),
  /** The guest's answers at the checkout for this basket. */
  checkoutAnswers: record<{ basketID?: string; answers: Record<string, unknown> }>(
    'member',
    'checkoutAnswers',
    'answers',
  ),
  signedInAtTable: flag('member', 'signedInAtTable'),
  /** Who has signed up in this tab. */
  itwercsUser: record<User>('member', 'ItwercsOVUser', 'userID'),
  paytronixAccountID: text('member', 'PaytronixAccountID'),
  paytronixCardNumber: text('member', 'PaytronixCardNum'),
  /** The basket as it was when the order was placed. */
  previousOrder: record<Order>('member', 'previousOrder'),
  /** The gift cards with their PINs, for a reload of the checkout. */
  giftCards: records<AppliedGiftCard & { basketID: string }>(
    'member',
    'giftCards',
    'cardNumber',
    'balanceCents',
  ),

  /** A balance reload is being paid, or its outcome is unknown. */
  openBalanceReload: flag('member', 'openBalanceReload'),
  /** A reward is being bought with points, or it is unknown whether it is. */
  openRewardPurchase: flag('member', 'openRewardPurchase'),

  /** The same as `friendsRewards` for the member's other tabs. */
  friendsRewardsInTabs: record<{ groupID: string; rewardIDs: VendorID[] }>(
    'account',
    'friendsRewards',
    'groupID',
    'rewardIDs',
  ),
  /** The same as `joinedAs` for the other tabs of a member who joined the group order as a guest. */
  joinedAsInTabs: record<{ groupID: string; name: string; member: string }>(
    'account',
    'joinedAs',
    'groupID',
    'name',
    'member',
  ),
  /** The id of the latest order that the brand's trackers know. */
  reportedOrder: id('account', 'reportedOrder'),
  /** A kiosk that loses its power forgets the visit, while its member stays signed in. */
  signedInAtKiosk: flag('account', 'signedInAtKiosk'),

  /** Gift cards are being paid, or it is unknown whether they are. */
  openGiftCardOrder: flag('guest', 'openGiftCardOrder'),
  isAdult: flag('guest', 'ageCheck'),
  linkedCoupon: text('guest', 'coupon'),
  linkedReward: text('guest', 'reward'),
  placedOrderID: id('guest', 'deliveryBasketGuid'),
  paidBasketID: id('guest', 'paidBasket'),
  /** The reserved amount that the next try to place this order uses again. */
  itwercsPayment: record<ItwercsPayment>('guest', 'ItwercsPayment', 'reference', 'response'),
  itwercsPlacedOrder: record<Pick<Order, 'orderID' | 'handoffType'>>(
    'guest',
    'ItwercsPlacedOrder',
    'orderID',
    'handoffType',
  ),
  flybuyOrderID: text('guest', 'FlybuyOrderID'),
  /** The customer that NovaDine has made of a guest at the checkout; "" if its answer was lost. */
  novadineGuest: record<{ email: string; customerID: string }>(
    'guest',
    'NovaDineGuest',
    'email',
    'customerID',
  ),
  /** The error monitoring follows this guest's way through the pages. */
  isTraced: flag('guest', 'isTraced'),
  kioskGuest: text('guest', 'kioskGuest'),
  kioskPhoneNumber: text('guest', 'kioskPhoneNumber'),
  kioskEmail: text('guest', 'kioskEmail'),
  kioskTable: text('guest', 'kioskTable'),
  kioskTableNumber: text('guest', 'tableNumber'),
  kioskTip: text('guest', 'kioskTipAmount'),
  kioskPayment: text<'prepaid' | 'cash'>('guest', 'kioskPayment'),

  mode,
  oloMode: text('visit', 'olo-mode'),
  kioskNumber: text('visit', 'kiosknumber'),
  /** The table at which the guest sits, who may have typed another number than the scanned one. */
  tableNumber: text('visit', 'tablenumber'),
  scannedTable: text('visit', 'scannedTable'),
  tableLocation: text('visit', 'tablesidelocation'),
  linkedProduct: text('visit', 'product'),
  linkedCategory: text('visit', 'category'),
  oloBasketID: id('visit', 'OLOBasketGuid'),
  oloGroupID: id('visit', 'OLOGroupGuid'),
  novadineOrderID: id('visit', 'NovaDineOrderKey'),
  /** Payments that were sent to NovaDine for orders whose charges are still open. */
  novadinePayments: records<PendingPayment>('device', 'NovaDinePayment', 'orderID'),
  /** The app's own token for this vendor, which says nothing about the guest. */
  itwercsToken: text('visit', 'ItwercsSessionToken'),
  itwercsTokenExpiry: text('visit', 'ItwercsSessionExpire'),
  itwercsBasket: dated<Order>('visit', 'ItwercsOVOrder', 'location', 'items'),
  tastyIgniterBasket: dated<Order>('visit', 'LocalOrder', 'location', 'items'),
  /** The basket as it was sent to TastyIgniter, with the id of the order that was made from it. */
  tastyIgniterUnconfirmed: dated<Order>('visit', 'unconfirmedLocalOrder', 'orderID', 'location', 'items'),
  /** The guest has to say how to order, and hasn't done so yet. */
  isAskedHowToOrder: flag('visit', 'isAskedHowToOrder'),
  wasInvitedToSignIn: flag('visit', 'wasInvitedToSignIn'),
  recaptchaToken: text('visit', 'recaptchaToken'),
  /** The code from the vendor's e-mail. */
  resetPasswordCode: text('visit', 'resetPasswordCode'),
  /** Sent along to a vendor's sign-in page, which has to send it back with the code. */
  oauthState: text('visit', 'oauthState'),
  /** The guest has left for a vendor's sign-in page that sends no such text back. */
  hasLeftToSignIn: flag('visit', 'hasLeftToSignIn'),
  isAnnouncementClosed: flag('visit', 'announcementBannerClosed'),
  hasSeenPopup: flag('visit', 'hasSeenSession'),
  hasStartedOver: flag('visit', 'startedOver'),
  hasRestartedFor: (vendor: string) => flag('visit', `restartedFor-${vendor}`),
  /** The time at which the page was last reloaded after an error, in milliseconds. */
  loadedAnew: (url: string) => number('visit', `loadedAnew ${url}`),
  /** The distance in miles. */
  distanceTo: (locationID: string) => number('visit', locationID),

  projectKey,
  deviceID: text('device', '_capuid'),
  /** A partner's site has opened the app and signed the member in. */
  isThirdPartyWrapped: flag('device', 'is3rdPartyWrapped'),
  /** The number of a `HandoffType`. */
  handoffType: text('device', 'HandoffType'),
  /**
   * In the phone apps: the placed order for which the guest hasn't said "I'm Here" yet, and when it is ready, in
   * milliseconds.
   */
  awaitedOrder: record<{ orderID: string; readyTime: number }>(
    'device',
    'awaitedOrder',
    'orderID',
    'readyTime',
  ),
  /** In the phone apps, while they are out of sight: what the visit remembers of the guest's order. */
  begunOrder: record<{ keptAt: number; texts: Record<string, string> }>(
    'device',
    'begunOrder',
    'keptAt',
    'texts',
  ),
  /** The latest baskets without an id that were ordered, with the ids of their orders. */
  orderedBaskets: records<{ basketKey: string; orderID: string }>(
    'device',
    'orderedBaskets',
    'basketKey',
    'orderID',
  ),
  /** NovaDine has no default cards. */
  novadineDefaultCard: text('device', 'NovaDineDefaultCard'),
  savedAddresses: records<SavedAddress>('device', 'savedAddresses', 'address', 'location'),
  /** The point around which the guest last searched for restaurants. */
  searchedPoint: record<Coordinates>('device', 'lsl', 'latitude', 'longitude'),
  /** "0" if the device refused to give its position. */
  mayLocate: text<'0' | '1'>('device', 'authorizedGeoLocation', ['0', '1']),
  /** The names with which guests of this device have joined the latest group order. */
  namesInGroup: record<{ groupID: string; names: string[] }>('device', 'namesInGroup', 'groupID', 'names'),
  returnUrl: text('device', 'returnUrl'),
  /** Kept for members who want to be remembered at the sign-in. */
  memberEmail: text('device', 'memberEmail'),
  hasEverSeenPopup: flag('device', 'popupDisplayed'),
  /** In milliseconds. */
  appBannerHiddenUntil: number('device', 'appBannerHiddenUntil'),
  readNotifications: texts('device', 'readNotifications'),
  colors: record<BrandColors>('device', 'colors'),
  others: record<BrandExtras>('device', 'others'),
  elementStyles: record<ElementStyles>('device', 'elementStyles'),
  navColors: record<NavColors>('device', 'navColors'),

  kioskConfig: record<KioskConfig>('device', 'kioskConfig', 'kiosk_id', 'location_id'),
  kioskLocation: text('device', 'kiosklocation'),
  paidSale: record<PaidSale>('device', 'paidKioskSale', 'id', 'basketID'),
  owedSales: records<PaidSale>('device', 'owedKioskSales', 'id', 'basketID'),
  pinPadType: text('device', 'pinPadType'),
  pinPadProvider: text('device', 'pinPadProvider'),
  pinPadAddress: text('device', 'pinPadMacAddress'),
  pinPadAddressType: text<'MAC' | 'IP'>('device', 'pinPadAddressType'),
  merchantID: text('device', 'merchantID'),
  merchantDeviceID: text('device', 'tranDeviceID'),
  merchantLocation: text('device', 'merchantLocation'),
  isTestModeSet: flag('device', 'testModeSet'),
  cardReceipts: records<CardReceipt>('device', 'cardReceipts', 'RefNo', 'cents'),
  /** Set while the pin pad asks for a card. */
  openCardSale: flag('device', 'openCardSale'),
};

/**
 * The values that `PreferencesService` keeps. Phones store them outside the browser, whose storage can get
 * lost.
 */
export interface DevicePreferences extends Record<PreferencesKey, string> {
  projectKey: string;
  menuView: MenuView;
  seenOnboarding: 'true';
  FlybuyCustomerID: string;
  /** By which NovaDine recognizes its customers. They stay after a sign-out. */
  NovadineCookies: string;
}

/** Removes what belongs to a member who signs out, or to a guest when the next one begins. */
export function forget(whom: 'member' | 'guest'): void {
  const scopes = whom === 'member' ? ['member', 'account'] : ['member', 'guest'];
  for (const kept of Object.values(remembered)) {
    if (kept instanceof Kept && scopes.includes(kept.scope)) kept.clear();
  }
}
