/*
 * Messages for the order slice, from starting a basket through its items, rewards, tip and payment
 * to following the placed order, with group orders beside them. They hold data only: a caller
 * dispatches an instance, NGXS finds the handlers by the static `type` string, and the handlers
 * read the constructor's properties. Some messages carry an ID, others a whole `Order`, and those
 * without arguments leave the handler to find what it needs. Values aren't checked here, so a
 * handler gets them just as the caller passed them.
 */
import { AddUpsellsBody } from '@app/records/add-upsells-body';
import { CardDetails } from '@app/records/card-details';
import { CustomField } from '@app/records/custom-field';
import { DeliveryAddress } from '@app/records/delivery-address';
import { DonationOffer } from '@app/records/donation-offer';
import { HandoffType } from '@app/records/handoff-type';
import { GroupOrder } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Reward } from '@app/records/reward';

export class InitializeOrder {
  static readonly type = '[Order] Initialize Order';
  /**
   * There is no default, so a caller without a user ID has to pass null outright.
   */
  constructor(readonly userID: string | null) {}
}

export class SetOrCreateOrder {
  static readonly type = '[Order] Set or Create Order';
  constructor(
    readonly locationID: string,
    readonly handoffType: HandoffType,
  ) {}
}

/**
 * `new SetOrderReadyTime(date)` leaves `isSuggested` false, so the time counts as the guest's own
 * choice. The time can also be the word 'asap', which has to be told apart from a `Date` before
 * any date method is called on it.
 */
export class SetOrderReadyTime {
  static readonly type = '[Order] Set Order Ready Time';
  /** A suggested time is the app's choice, which the guest still has to see. */
  constructor(
    readonly readyTime: 'asap' | Date,
    readonly isSuggested = false,
  ) {}
}

export class UpdateDelivery {
  static readonly type = '[Order] Update Delivery';
  constructor(readonly address: DeliveryAddress) {}
}

export class AddToOrder {
  static readonly type = '[Order] Add to Order';
  /**
   * A call with the item alone leaves `isUpsellPage` false, so the upsell page has to pass true
   * itself.
   */
  constructor(
    readonly item: OrderItem,
    readonly isUpsellPage = false,
  ) {}
}

/** Adds the item on a line of its own, even if the basket already holds one. */
export class AddSingleUseItemToOrder {
  static readonly type = '[Order] Add Single Use Item to Order';
  constructor(readonly item: OrderItem) {}
}

export class RemoveFromOrder {
  static readonly type = '[Order] Remove from Order';
  constructor(readonly item: OrderItem) {}
}

export class UpdateOrderItem {
  static readonly type = '[Order] Update Order Item';
  /**
   * Nothing limits `quantity` here. Zero, a negative number or a fraction would reach the handler
   * as it is.
   */
  constructor(
    readonly item: OrderItem,
    readonly quantity: number,
  ) {}
}

/**
 * If `additions` is left out, it is undefined, which is not the same as a count of 0. Compare with
 * undefined instead of testing for a truthy value.
 */
export class UpdateBasketItem {
  static readonly type = '[Order] Update Basket Item';
  /** `additions` is the line's count of `MenuAdditions` when the guest chose the quantity. */
  constructor(
    readonly product: OrderItem,
    readonly quantity: number,
    readonly additions?: number,
  ) {}
}

export class ClearOrder {
  static readonly type = '[Order] Clear Order';
}

export class CancelOrder {
  static readonly type = '[Order] Cancel Order';
  /**
   * The order comes with the message, so it need not be the one that the slice holds as the
   * current basket.
   */
  constructor(readonly order: Order) {}
}

export class EditOrder {
  static readonly type = '[Order] Edit Order';
  constructor(readonly order: Order) {}
}

export class ReorderPastOrder {
  static readonly type = '[Order] Reorder Past Order';
  constructor(readonly order: Order) {}
}

export class StartOrderForDelivery {
  static readonly type = '[Order] Start Order for Delivery';
  /**
   * The address is required here, while `CreateNewOrder` takes the same first three arguments with
   * an optional address.
   */
  constructor(
    readonly locationID: string,
    readonly handoffType: HandoffType,
    readonly address: DeliveryAddress,
  ) {}
}

export class CreateNewOrder {
  static readonly type = '[Order] Create New Order';
  /**
   * The optional arguments go by position. A group's basket without address and table is `new
   * CreateNewOrder(id, handoff, undefined, undefined, true)`.
   */
  constructor(
    readonly locationID: string,
    readonly handoffType: HandoffType,
    readonly address?: DeliveryAddress,
    readonly tableNumber?: string,
    /** A group order is about to start with this basket. */
    readonly isForGroup = false,
  ) {}
}

export class SetHandoffType {
  static readonly type = '[Order] Set Handoff Type';
  constructor(readonly handoffType: HandoffType) {}
}

/** The amount is in dollars. */
export class AddTip {
  static readonly type = '[Order] Add Tip';
  /**
   * The number isn't rounded or converted: 2.5 means $2.50, and 250 would be a tip of $250.
   */
  constructor(readonly tipAmount: number) {}
}

export class AddPromoCode {
  static readonly type = '[Order] Add Promo Code';
  constructor(readonly promoCode: string) {}
}

export class RemovePromoCode {
  static readonly type = '[Order] Remove Promo Code';
}

export class CheckUpsells {
  static readonly type = '[Order] Check Upsells';
  constructor(readonly orderID: string) {}
}

/** The brand pairs products by name, so `productID` carries the name. */
export class CheckProductUpsells {
  static readonly type = '[Order] Check Product Upsells';
  constructor(readonly productID: string) {}
}

export class AddProviderUpsell {
  static readonly type = '[Order] Add Provider Upsell';
  constructor(
    readonly orderID: string,
    readonly body: AddUpsellsBody,
  ) {}
}

export class SetCustomField {
  static readonly type = '[Order] Set Custom Field';
  /**
   * The ID's type is taken from the `CustomField` record and follows it if that changes. The value
   * is text for every field, so a caller turns numbers or flags into strings first.
   */
  constructor(
    readonly customID: CustomField['id'],
    readonly value: string,
  ) {}
}

/** Fails for a card that the vendor refuses; the balance itself is not kept. */
export class CheckGiftCardBalance {
  static readonly type = '[Order] Check Gift Card Balance';
  /**
   * Both are strings so that leading zeros survive: '0042' keeps its four characters, where a
   * number would be 42.
   */
  constructor(
    readonly cardNumber: string,
    readonly pin: string,
  ) {}
}

export class ValidateOrder {
  static readonly type = '[Order] Validate Order';
}

export class RedeemReward {
  static readonly type = '[Order] Redeem Reward';
  constructor(readonly reward: Reward) {}
}

export class RemoveReward {
  static readonly type = '[Order] Remove Reward';
  constructor(readonly reward: Reward) {}
}

export class StageReward {
  static readonly type = '[Order] Stage Reward';
  /**
   * Null is allowed here, unlike in `RedeemReward`, since `stagedReward` is null when no reward
   * waits for its product.
   */
  constructor(readonly reward: Reward | null) {}
}

/**
 * `specialInstructions`, `applyCents` and `token` may be null but can't be left out, so a caller
 * states outright that there is none. `agreed` alone is optional.
 */
export class SubmitPayment {
  static readonly type = '[Order] Submit Payment';
  /** `agreed` is the basket that the guest agrees to pay. Without it, that is the current one. */
  constructor(
    readonly cardDetails: CardDetails,
    readonly specialInstructions: string | null,
    readonly applyCents: number | null,
    readonly savePayment: boolean,
    readonly token: string | null,
    readonly agreed?: Order,
  ) {}
}

export class SetPreviousOrder {
  static readonly type = '[Order] Set Previous Order';
  constructor(readonly orderID: string) {}
}

export class CheckDeliveryStatus {
  static readonly type = '[Order] Check Delivery Status';
  constructor(readonly orderID: string) {}
}

export class NotifyOfArrival {
  static readonly type = '[Order] Notify of Arrival';
  constructor(
    readonly orderID: string,
    readonly message: string,
  ) {}
}

export class StartOrderTracking {
  static readonly type = '[Order] Start Order Tracking';
  constructor(
    readonly order: Order,
    readonly customerDetails: CardDetails,
  ) {}
}

export class SetCurrencyCode {
  static readonly type = '[Order] Set Currency Code';
  /**
   * The argument is an order, not a code. Whatever a handler takes from it has to end as 'USD' or
   * 'CAD', the two values that `currencyCode` can hold.
   */
  constructor(readonly order: Order) {}
}

export class UpdateToMostCurrentBasket {
  static readonly type = '[Order] Update to Most Current Basket';
  constructor(readonly userID: string | null) {}
}

export class GetGroupOrder {
  static readonly type = '[Order] Get Group Order';
  /**
   * `JoinGroupOrder` takes the same three arguments in the same order, but there the name can't be
   * null.
   */
  constructor(
    readonly groupID: string,
    readonly name: string | null,
    readonly basketID: string,
  ) {}
}

export class GetCurrentGroupOrder {
  static readonly type = '[Order] Get Current Group Order';
  constructor(readonly name: string | null) {}
}

export class StartGroupOrder {
  static readonly type = '[Order] Start Group Order';
  /**
   * The slice has room for one current `order`, so an earlier basket has to travel in `former` if
   * the guest is to get it back. The default null means that there is nothing to go back to.
   */
  constructor(
    readonly note: string,
    readonly members: string[],
    readonly deadline: Date,
    readonly name: string,
    /** The guest goes back to this order when the group order can't start. `name` is theirs in its group. */
    readonly former: { order: Order; groupOrder: GroupOrder | null; name: string | null } | null = null,
  ) {}
}

export class UpdateGroupOrder {
  static readonly type = '[Order] Update Group Order';
  /**
   * All four values are required, so there is no partial update. To move the deadline alone, a
   * caller also passes the present note, members and name.
   */
  constructor(
    readonly note: string,
    readonly members: string[],
    readonly deadline: Date,
    readonly name: string,
  ) {}
}

export class JoinGroupOrder {
  static readonly type = '[Order] Join Group Order';
  constructor(
    readonly groupID: string,
    readonly name: string,
    readonly basketID: string,
  ) {}
}

/**
 * There is no ID to pass, so a caller can't choose which group order is meant.
 */
export class CancelGroupOrder {
  static readonly type = '[Order] Cancel Group Order';
}

/** The amount is in dollars, as the offer names it. */
export class AddDonation {
  static readonly type = '[Order] Add Donation';
  constructor(
    readonly id: DonationOffer['id'],
    readonly amount: number,
  ) {}
}

/**
 * Fills `availableOrderDays`, so it comes first when the date for `SetAvailableOrderTimes` is to
 * be picked from that list.
 */
export class SetAvailableOrderDays {
  static readonly type = '[Order] Set Available Order Days';
}

/** Also chooses one of the day's times, unless the basket's time may stay. */
export class SetAvailableOrderTimes {
  static readonly type = '[Order] Set Available Order Times';
  /**
   * `new SetAvailableOrderTimes(day)` leaves `keepsTime` false, so a time is chosen along with the
   * list. Pass true where the basket's time shouldn't be replaced.
   */
  constructor(
    readonly date: Date,
    readonly keepsTime = false,
  ) {}
}

export class FireOrder {
  static readonly type = '[Order] Fire Order';
  constructor(readonly orderID: string) {}
}

export class SetCanSupportMultipleRewards {
  static readonly type = '[Order] Set Can Support Multiple Rewards';
}
