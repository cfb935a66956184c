/*
 * Translates the wizard's forms into the item, payment, billing and shipping parts of a gift card
 * order. The methods find a form by its position in the section and not by name, so they depend on
 * the step order in the flows. Reordering steps there without changing the unpacking here would
 * read the wrong form.
 */
import { Injectable } from '@angular/core';
import { withoutMask } from '@app/core/forms/mask';
import {
  GiftCardBillingInfo,
  GiftCardOrderItem,
  GiftCardPaymentInfo,
  GiftCardShippingInfo,
} from '@app/records/gift-card-order';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { toAmount } from '@app/pages/purchase-wizard/fields/amount-form';
import { toContact } from '@app/pages/purchase-wizard/fields/contact-form';
import { toPaymentInfo } from '@app/pages/purchase-wizard/fields/payment-form';
import { WizardSectionData } from '@app/pages/purchase-wizard/wizard';

/** Turns the forms of a section into the records of an order. */
@Injectable({ providedIn: 'root' })
export class GiftCardMappingService {
  // The groups are in the order of the section's steps.

  sectionResponseDataToGiftCardItem(
    { groups: [design, words, amount] }: WizardSectionData,
    saleConfig: GiftCardSaleConfig | null,
  ): GiftCardOrderItem {
    // The amount is asserted to be present, so the value step has to be filled in before this is
    // called.
    return {
      ...toDesign(design.value.design, saleConfig),
      value: toAmount(amount.value.value)!,
      sender: words.value.from,
      recipient: words.value.to,
      message: words.value.message,
      quantity: 1,
    };
  }

  sectionResponseDataToEGiftCardItem(
    { groups: [design, amount, words, delivery], id }: WizardSectionData,
    saleConfig: GiftCardSaleConfig | null,
  ): GiftCardOrderItem {
    const { date } = delivery.value;
    // The groups are put into the order that the method for plain cards expects, with the words
    // before the amount. The recipient's address and the date are then added.
    return {
      ...this.sectionResponseDataToGiftCardItem({ groups: [design, words, amount], id }, saleConfig),
      recipientEmail: words.value.email,
      deliveryDate: date === 'asap' ? null : date,
    };
  }

  sectionResponseDataToRechargeGiftCardItem({
    groups: [number, amount],
  }: WizardSectionData): GiftCardOrderItem {
    return {
      cardNumber: withoutMask(number.value.value),
      value: toAmount(amount.value.value)!,
      quantity: 1,
    };
  }

  // All flows ask for the same payment.
  readonly sectionResponseDataToPaymentInfo = toPayment;
  readonly sectionResponseDataToEPaymentInfo = toPayment;
  readonly sectionResponseDataToRechargePaymentInfo = toPayment;

  readonly sectionResponseDataToBillingInfo = toBilling;
  readonly sectionResponseDataToEBillingInfo = toBilling;
  readonly sectionResponseDataToRechargeBillingInfo = toBilling;

  sectionResponseDataToShippingInfo({ groups: [shipping] }: WizardSectionData): GiftCardShippingInfo {
    // The chosen option carries method and price in one text: 'express--12' becomes the method
    // 'express' and the price 12.
    const [shippingMethod, price] = shipping.value.shipping.split('--');
    return { ...toContact(shipping), shippingMethod, shippingPrice: Number(price) };
  }
}

/**
 * Without a config, or with a design that it does not list, the picture is undefined while the
 * chosen design id is kept.
 */
function toDesign(id: GiftCardOrderItem['design'], saleConfig: GiftCardSaleConfig | null) {
  const design = saleConfig?.cardDesigns.find((each) => each.id === id);
  return { id: saleConfig?.id, design: id, image: design?.imageURL };
}

const toPayment = ({ groups: [payment] }: WizardSectionData): GiftCardPaymentInfo => toPaymentInfo(payment);

/**
 * Skips the first group, which is the payment form of the same section.
 */
const toBilling = ({ groups: [, billing] }: WizardSectionData): GiftCardBillingInfo => toContact(billing);
