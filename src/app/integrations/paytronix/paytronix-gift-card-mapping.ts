/*
 * Translates between the app's gift card records and the requests and answers of Paytronix. An
 * order passes through twice: giftCardOrderToCalculatePriceRequest asks for its price, and
 * giftCardOrderToExecuteSaleRequest needs the answer to that, along with the order, to build the
 * sale. Both make their card groups with toGroup and choose the template with toTemplateCode. When
 * nothing is shipped they fall back on different recipients: the price request on `nobody`, the
 * sale on the buyer. The functions keep no state and copy what they change.
 */
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { GiftCardPriceCalculation, GiftCardTransactionHistory } from '@app/records/gift-card-answers';
import {
  GiftCardAddress,
  GiftCardBillingInfo,
  GiftCardOrder,
  GiftCardOrderItem,
} from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { environment } from '@environments/environment';
import { toDate } from '../to-date';
import {
  PaytronixCardHistory,
  PaytronixItem,
  PaytronixItemGroup,
  PaytronixSaleConfig,
} from './paytronix-sale-records';

export enum PaytronixPaymentMethodType {
  CREDIT_CARD = 'CC',
  ENCRYTPED_CREDIT_CARD = 'ECRYPTED_CC',
  SAVED_CREDIT_CARD = 'SAVED_CC',
  STORED_VALUE = 'SV',
  POINTS = 'POINTS',
  SPREEDLY_TOKEN = 'SPREEDLY_TOKEN',
  SAVED_SPREEDLY_TOKEN = 'SAVED_SPREEDLY_TOKEN',
}

/**
 * Fills gaps in the recipient of a price request, and in the names that toNames splits. The sale
 * request takes its shared recipient from the order instead.
 */
const nobody = {
  firstName: 'Gift',
  lastName: 'Order',
  emailAddress: environment.paytronix.giftRecipientEmail,
  phoneNumber: '5555555555',
};

// What is on sale. Of several items the last one counts.

export function saleConfigResponseToEGiftConfig({ program }: PaytronixSaleConfig): GiftCardSaleConfig {
  const item = program?.itemConfigs?.at(-1);
  return {
    id: item?.code ?? null,
    cardDesigns:
      item?.styles?.map(({ code, label, description, imageUrl }) => ({
        id: code,
        label,
        description,
        imageURL: imageUrl,
      })) ?? [],
    cardValues: toCardValues(item),
    shippingMethods: [],
  };
}

/**
 * A physical card has no styles to choose from here: the item itself becomes the one design, and
 * its label serves as the description, too. A thumbnail path gets the base URL in front, while a
 * missing thumbnail stays missing instead of becoming a bare base URL.
 */
export function saleConfigResponseToGiftCardConfig(
  { program }: PaytronixSaleConfig,
  oauthBaseUrl: string | null | undefined,
): GiftCardSaleConfig {
  const item = program?.itemConfigs?.at(-1);
  return {
    id: item?.code ?? null,
    cardDesigns: item
      ? [
          {
            id: item.code,
            label: item.label,
            description: item.label,
            imageURL: item.thumbnailImageUrl && `${oauthBaseUrl ?? ''}${item.thumbnailImageUrl}`,
          },
        ]
      : [],
    cardValues: toCardValues(item),
    shippingMethods:
      program?.shippingOptions?.map(({ label, code, price }) => ({ label, code, price })) ?? [],
  };
}

/**
 * Without an item the result is null. The exclamation marks check nothing at run time, so a price
 * that the item lacks arrives as undefined.
 */
function toCardValues(item?: PaytronixItem): GiftCardSaleConfig['cardValues'] {
  return item
    ? {
        initialPrice: item.initialPrice!,
        upperLimit: item.priceRangeHigh,
        lowerLimit: item.priceRangeLow,
        priceIntervals: item.priceList!,
        allowCustomerChoice: item.customPriceEnabled!,
      }
    : null;
}

// Buying. The client fills in the merchant.

export function giftCardOrderToCalculatePriceRequest(
  { orderType, giftCards, shippingInfo }: GiftCardOrder,
  settings: PaytronixConfiguration,
) {
  // Each field falls back by itself, and `||` lets an empty text fall back as well. Without
  // `shippingInfo` all four come from `nobody`.
  const recipient = {
    firstName: shippingInfo?.firstName || nobody.firstName,
    lastName: shippingInfo?.lastName || nobody.lastName,
    emailAddress: shippingInfo?.emailAddress || nobody.emailAddress,
    phoneNumber: shippingInfo?.phoneNumber || nobody.phoneNumber,
  };
  return {
    authentication: null,
    merchantId: null,
    programType: orderType,
    orderItemGroups: giftCards.map((card, index) => toGroup(card, index, recipient)),
    cardTemplateCode: toTemplateCode(orderType, settings),
    ...(shippingInfo && { shippingOptionCode: shippingInfo.shippingMethod }),
  };
}

export function calculatePriceResponseImageMapping(
  answer: GiftCardPriceCalculation,
  { oauth_base_url }: PaytronixConfiguration,
): GiftCardPriceCalculation {
  // Only paths without "http" get the base URL in front. If there is no base URL, `&&` hands on
  // its empty value, so that no address starting with "undefined" is made.
  const promotionItems = answer.order.promotionItems?.map((item) => ({
    ...item,
    imageUrl:
      item.imageUrl && !item.imageUrl.includes('http')
        ? oauth_base_url && `${oauth_base_url}${item.imageUrl}`
        : item.imageUrl,
  }));
  return { ...answer, order: { ...answer.order, promotionItems: promotionItems ?? null } };
}

export function toCardHistory({
  transactions,
  ...history
}: PaytronixCardHistory): GiftCardTransactionHistory {
  // Paytronix may leave out a list without entries.
  const listed = transactions ?? (history.errorCode ? undefined : []);
  return {
    ...history,
    // The list may have empty entries.
    transactions: listed?.map((each) => {
      // An invalid Date is still an object, so the test is on its number, which is NaN. Such a
      // time becomes null and the rest of the entry is kept. Empty entries are handed on as they
      // are.
      const time = toDate(each?.transactionDatetime);
      return each && { ...each, transactionDatetime: isNaN(+time) ? null : time };
    }),
  };
}

export function giftCardOrderToExecuteSaleRequest(
  { orderType, giftCards, billingInfo, shippingInfo, paymentInfo }: GiftCardOrder,
  { order }: GiftCardPriceCalculation,
  settings: PaytronixConfiguration,
) {
  // An order without `shippingInfo` is made out to the buyer. `billingInfo` has to be there in
  // either case, as the billing contact and address are read from it.
  const recipient = shippingInfo ?? billingInfo!;
  // Prices may be text, and "25.00" + "4.95" would be joined instead of added. As numbers they
  // make 29.95, and toFixed turns that into "29.95", or 25 into "25.00". Without shipping 0 is
  // added.
  const total = Number(order.totalPrice) + Number(shippingInfo?.shippingPrice ?? 0);
  // The shipping contact and address stay null if `shippingInfo` is null. A card's value is sent
  // as a number here, "25" as 25, whereas the price request passes it on as the order has it.
  return {
    authentication: null,
    merchantId: null,
    cardTemplateCode: toTemplateCode(orderType, settings),
    programType: orderType,
    billingContact: toContact(billingInfo!),
    billingAddress: toAddress(billingInfo!),
    shippingSameAsBilling: false,
    shippingContact: shippingInfo && toContact(shippingInfo),
    shippingAddress: shippingInfo && { ...toAddress(shippingInfo), country: 'US' },
    shippingOptionCode: shippingInfo?.shippingMethod ?? null,
    paymentMethod: toPaymentMethod(paymentInfo?.paymentToken),
    totalPrice: total.toFixed(2),
    promotionItemCount: order.promotionItemCount,
    orderItemGroups: giftCards.map((card, index) =>
      toGroup({ ...card, value: Number(card.value) }, index, recipient),
    ),
  };
}

export function giftCardDetailsToRechargeRequest({
  cardNumber,
  amount,
  paymentDetails,
  address,
}: GiftCardRechargeOrder) {
  // `zipCode` is taken out of the rest so that it is sent under the name `postalCode` and not a
  // second time under its own.
  const { zipCode, country, ...place } = address;
  return {
    authentication: 'b2b',
    merchantId: null,
    printedCardNumber: cardNumber,
    amount,
    paymentMethod: toPaymentMethod(paymentDetails.paymentToken),
    address: { ...place, postalCode: zipCode, country },
  };
}

/**
 * Without the address, `nobody`-style details, billing and shipping information can all be used as
 * a recipient.
 */
type Person = Omit<GiftCardBillingInfo, 'address'>;

/** Every card has its own message and date, and an e-mailed one its own recipient. */
function toGroup(card: GiftCardOrderItem, index: number, recipient: Person): PaytronixItemGroup {
  // `recipient` is shared by all groups of an order and stands in for cards without a
  // `recipientEmail`. Its phone number is used for every card, reduced to digits: "(555) 010-2000"
  // becomes "5550102000".
  const { firstName, lastName, emailAddress, phoneNumber } = recipient;
  return {
    groupNumber: index + 1,
    recipient: {
      ...(card.recipientEmail
        ? { ...toNames(card.recipient), email: card.recipientEmail }
        : { firstName, lastName, email: emailAddress }),
      phone: String(phoneNumber).replace(/\D/g, ''),
    },
    deliveryDate: card.deliveryDate ?? null,
    orderItems: [
      { itemNumber: 1, code: card.id, styleCode: card.design, quantity: card.quantity, value: card.value },
    ],
    personalizedFrom: card.sender ?? null,
    personalizedTo: card.recipient ?? null,
    personalizedMessage: card.message ?? null,
  };
}

function toNames(name = '') {
  // "Ana Maria Lee" gives "Ana" and "Maria Lee". "Ana" alone gets the last name from `nobody`, and
  // an empty name gets both, since splitting it yields one empty text.
  const [firstName, ...others] = name.trim().split(/\s+/);
  return { firstName: firstName || nobody.firstName, lastName: others.join(' ') || nobody.lastName };
}

function toTemplateCode(orderType: GiftCardProgramType | null, settings: PaytronixConfiguration) {
  // Whatever isn't EGIFT, null included, gets the template of the physical card.
  return orderType === GiftCardProgramType.EGIFT
    ? settings.egift_card_template_code
    : settings.physical_gift_card_template_code;
}

function toContact({ firstName, lastName, emailAddress, phoneNumber }: Person) {
  return { firstName, lastName, email: emailAddress, phone: String(phoneNumber) };
}

function toAddress({ address, phoneNumber }: { address: GiftCardAddress; phoneNumber: string }) {
  return {
    street: address.streetAddress,
    street2: address.suiteNo,
    city: address.city,
    stateProvince: address.state,
    postalCode: String(address.zipCode),
    country: address.country,
    phone: String(phoneNumber),
  };
}

/**
 * Sales and recharges share this. The token is undefined if the order came without payment
 * details.
 */
function toPaymentMethod(token: string | undefined) {
  return {
    paymentMethodType: PaytronixPaymentMethodType.SPREEDLY_TOKEN,
    token,
    nickname: 'spreedly',
    tokenType: 'credit_card',
  };
}
