/*
 * Describes the things a guest can do with gift cards as data for the purchase wizard. A flow
 * names its sections, the component of each step, and the function that turns the first section's
 * forms into a cart item. createSections makes the wizard's own objects from such a description.
 * The order in which steps are written here matters twice: it is the order on the page, and the
 * mapping service reads the forms by position.
 */
import { Type } from '@angular/core';
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { GiftCardOrderItem } from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { WizardFlowOption, WizardSection, WizardSectionData } from '@app/pages/purchase-wizard/wizard';
import { WizardStepContent } from '@app/pages/purchase-wizard/wizard-step-content';
import { GiftCardMappingService } from './gift-card-mapping.service';
import { GiftCardBillingInfoComponent } from './steps/gift-card-billing-info.component';
import { GiftCardDeliveryDateComponent } from './steps/gift-card-delivery-date.component';
import { GiftCardDesignComponent } from './steps/gift-card-design.component';
import { GiftCardNumberComponent } from './steps/gift-card-number.component';
import { GiftCardOrderSummaryComponent } from './steps/gift-card-order-summary.component';
import { GiftCardPaymentInfoComponent } from './steps/gift-card-payment-info.component';
import { GiftCardPersonalizationComponent } from './steps/gift-card-personalization.component';
import { GiftCardShippingInfoComponent } from './steps/gift-card-shipping-info.component';
import { GiftCardValueComponent } from './steps/gift-card-value.component';
import { reloadFlow } from './steps/reload-flow';

/** The titles of the steps with what they contain. */
type Steps = Record<string, Type<WizardStepContent>>;

/** One of the things that guests can do with gift cards. */
export interface GiftCardFlow extends WizardFlowOption {
  /** The brand's setting that offers it. */
  setting: keyof PaytronixConfiguration;
  /** Name of the cards in the cart. */
  orderType: string;
  /** What the vendor sells in this flow; null if nothing is sold. */
  program: GiftCardProgramType | null;
  /** By their titles. */
  sections: Record<string, Steps>;
  /** Reads the forms of the first section. */
  toCard(
    mapping: GiftCardMappingService,
    forms: WizardSectionData,
    saleConfig: GiftCardSaleConfig | null,
  ): GiftCardOrderItem;
}

/**
 * Spread into the sections of the three flows, where its place among the keys decides when the
 * guest reaches it. The billing form has to stay second, because the mapping service reads it from
 * there.
 */
const payment = {
  'Payment Info': {
    'Payment Info': GiftCardPaymentInfoComponent,
    'Billing Info': GiftCardBillingInfoComponent,
  },
};
/**
 * Comes last in the flows, after payment and any shipping.
 */
const summary = { 'Order Summary': { 'Thank you for your order': GiftCardOrderSummaryComponent } };

/**
 * Section and step titles are object keys, and JavaScript keeps such text keys in the order they
 * are written. A title that looks like a whole number would jump to the front.
 */
export const giftCardFlows: GiftCardFlow[] = [
  {
    name: 'Gift Card ',
    key: GiftCardProgramType.GIFT_CARD,
    setting: 'purchase_gift_cards',
    orderType: 'Gift Card',
    program: GiftCardProgramType.GIFT_CARD,
    sections: {
      'Gift Card Info': {
        'Select a Design': GiftCardDesignComponent,
        'Personalize Your Card': GiftCardPersonalizationComponent,
        'Choose Value': GiftCardValueComponent,
      },
      ...payment,
      'Shipping Info': { 'Shipping Info': GiftCardShippingInfoComponent },
      ...summary,
    },
    // This flow's steps are design, personal words and value, which is the order that the called
    // method unpacks.
    toCard: (mapping, forms, saleConfig) => mapping.sectionResponseDataToGiftCardItem(forms, saleConfig),
  },
  {
    name: 'eGift Card ',
    key: GiftCardProgramType.EGIFT,
    setting: 'purchase_egift_cards',
    orderType: 'eGift Card',
    program: GiftCardProgramType.EGIFT,
    sections: {
      'eGift Card Info': {
        'Select a Design': GiftCardDesignComponent,
        'Choose Value': GiftCardValueComponent,
        'Personalize Your Card': GiftCardPersonalizationComponent,
        'Delivery Date': GiftCardDeliveryDateComponent,
      },
      ...payment,
      ...summary,
    },
    // Here the value comes before the personal words, unlike in the flow above, so a different
    // method has to read the forms.
    toCard: (mapping, forms, saleConfig) => mapping.sectionResponseDataToEGiftCardItem(forms, saleConfig),
  },
  {
    name: 'Reload Card ',
    key: reloadFlow,
    setting: 'reload_gift_cards',
    orderType: 'Reload Card',
    program: null,
    sections: {
      'Gift Card Value': {
        'Enter Card Number': GiftCardNumberComponent,
        'Choose Value': GiftCardValueComponent,
      },
      ...payment,
      ...summary,
    },
    // The sale config is ignored: nothing is sold from a program here, and the item needs just the
    // card's number and an amount.
    toCard: (mapping, forms) => mapping.sectionResponseDataToRechargeGiftCardItem(forms),
  },
];

/** New ones, in which no step is complete. */
export function createSections({ sections }: GiftCardFlow): WizardSection[] {
  // The flows are shared constants while completeness belongs to one run of the wizard, so new
  // objects are built on each call. For the reload flow this gives three sections, 'Gift Card
  // Value', 'Payment Info' and 'Order Summary', the first with two steps.
  return Object.entries(sections).map(([title, steps]) => ({
    title,
    steps: Object.entries(steps).map(([name, component]) => ({ title: name, component, complete: false })),
    complete: false,
  }));
}
