import {
  GiftCardBillingInfo,
  GiftCardOrder,
  GiftCardOrderItem,
  GiftCardPaymentInfo,
  GiftCardShippingInfo,
} from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';

/** Reads what the program sells. The order must have been created before. */
export class AddGiftCardSaleConfig {
  static readonly type = '[Gift Card Order] Add Sale Config';
  constructor(readonly flowType: GiftCardProgramType) {}
}

/** The new order may begin with cards that the guest chose before. */
export class CreateNewGiftCardOrder {
  static readonly type = '[Gift Card Order] Create New Order';
  constructor(readonly giftCards: GiftCardOrderItem[] = []) {}
}

export class AddToGiftCardOrder {
  static readonly type = '[Gift Card Order] Add to Order';
  constructor(readonly orderItem: GiftCardOrderItem) {}
}

export class RemoveFromGiftCardOrder {
  static readonly type = '[Gift Card Order] Remove from Order';
  constructor(readonly index: number) {}
}

export class UpdateGiftCardOrderItem {
  static readonly type = '[Gift Card Order] Update Order Item';
  constructor(readonly index: number) {}
}

export class AddGiftCardPaymentInfo {
  static readonly type = '[Gift Card Order] Add Payment Info';
  constructor(
    readonly payment: GiftCardPaymentInfo,
    readonly billing: GiftCardBillingInfo,
  ) {}
}

export class AddGiftCardShippingInfo {
  static readonly type = '[Gift Card Order] Add Shipping Info';
  constructor(readonly shipping: GiftCardShippingInfo) {}
}

/**
 * Asks the vendor for the price of the slice's order; the order passed here isn't used. The next two actions
 * do the same.
 */
export class ValidateGiftCardOrder {
  static readonly type = '[Gift Card Order] Validate Order';
  constructor(readonly order: GiftCardOrder) {}
}

export class SubmitGiftCardPayment {
  static readonly type = '[Gift Card Order] Submit Payment';
  constructor(readonly order: GiftCardOrder) {}
}

export class SetPreviousGiftCardOrder {
  static readonly type = '[Gift Card Order] Set Previous Order';
  constructor(readonly order: GiftCardOrder) {}
}

/** Reads a card's balance and its latest transactions. */
export class CheckGiftCardDetails {
  static readonly type = '[Gift Card Order] Check Gift Card Details';
  constructor(
    readonly cardNumber: string,
    readonly pin: string,
  ) {}
}

export class ResetGiftCardDetails {
  static readonly type = '[Gift Card Order] Reset Gift Card Details';
}

export class ReloadGiftCard {
  static readonly type = '[Gift Card Order] Reload Gift Card';
  constructor(readonly rechargeOrder: GiftCardRechargeOrder) {}
}
