/*
 * Translates the wizard's form groups into the gift card, the payment and the billing contact of
 * an order. Groups are found by position: 0 is the amount, 1 the payment and 2 the contact, so the
 * steps must keep this order.
 */
import { Injectable } from '@angular/core';
import { GiftCardOrderItem } from '@app/records/gift-card-order';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { User } from '@app/records/user';
import { toAmount } from '@app/pages/purchase-wizard/fields/amount-form';
import { toContact } from '@app/pages/purchase-wizard/fields/contact-form';
import { toPaymentInfo } from '@app/pages/purchase-wizard/fields/payment-form';
import { WizardSectionData } from '@app/pages/purchase-wizard/wizard';

/** Turns the forms of the balance reload into the records of an order. */
@Injectable({ providedIn: 'root' })
export class BalanceReloadMappingService {
  /** An e-mailed gift card from the member to the member. */
  sectionResponseDataToBalanceReloadItem(
    { groups: [amount] }: WizardSectionData,
    { id, cardDesigns }: GiftCardSaleConfig,
    { firstName, lastName, email }: User,
  ): GiftCardOrderItem {
    const name = `${firstName} ${lastName}`;
    // Expects a valid amount: the non-null assertion checks nothing at run time. The design is the
    // first one on sale, or undefined when there are none, and a null e-mail becomes undefined to
    // fit the record.
    return {
      id,
      design: cardDesigns[0]?.id,
      image: null,
      value: toAmount(amount.value.value)!,
      quantity: 1,
      sender: name,
      recipient: name,
      recipientEmail: email ?? undefined,
      message: `This gift card balance was transferred to ${name}'s loyalty balance`,
      deliveryDate: null,
    };
  }

  sectionResponseDataToBalanceReloadPaymentInfo = ({ groups }: WizardSectionData) => toPaymentInfo(groups[1]);
  sectionResponseDataToBalanceReloadBillingInfo = ({ groups }: WizardSectionData) => toContact(groups[2]);
}
