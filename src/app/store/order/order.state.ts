import { Injectable, inject } from '@angular/core';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { OrderHistoryService } from '@app/core/providers/order-history.service';
import { OrderService } from '@app/core/providers/order.service';
import { Order } from '@app/integrations/records/order';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext, OrderStateModel, orderDefaults } from '@app/store/catalogue/order-state.model';
import {
  AddDonation,
  AddPromoCode,
  AddProviderUpsell,
  AddSingleUseItemToOrder,
  AddTip,
  AddToOrder,
  CancelGroupOrder,
  CancelOrder,
  CheckDeliveryStatus,
  CheckGiftCardBalance,
  CheckProductUpsells,
  CheckUpsells,
  ClearOrder,
  CreateNewOrder,
  EditOrder,
  FireOrder,
  GetCurrentGroupOrder,
  GetGroupOrder,
  InitializeOrder,
  JoinGroupOrder,
  NotifyOfArrival,
  RedeemReward,
  RemoveFromOrder,
  RemovePromoCode,
  RemoveReward,
  ReorderPastOrder,
  SetAvailableOrderDays,
  SetAvailableOrderTimes,
  SetCanSupportMultipleRewards,
  SetCurrencyCode,
  SetCustomField,
  SetHandoffType,
  SetOrCreateOrder,
  SetOrderReadyTime,
  SetPreviousOrder,
  StageReward,
  StartGroupOrder,
  StartOrderForDelivery,
  StartOrderTracking,
  SubmitPayment,
  UpdateBasketItem,
  UpdateDelivery,
  UpdateGroupOrder,
  UpdateOrderItem,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/store/catalogue/order.actions';
import { onDemand } from '@app/store/on-demand';
import { Action, State } from '@ngxs/store';
import { EMPTY, Observable, of, tap } from 'rxjs';
import { BasketStart } from './basket-start';
import { CurrentBasket, basketOf, existing } from './current-basket';
import { OrderLines } from './order-lines';

/** What can be done with an order. Where that takes more than a call to the vendor, it has a file beside this one. */
@State<OrderStateModel>({ name: 'order', defaults: orderDefaults })
@Injectable()
export class OrderState {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly starts = inject(BasketStart);
  private readonly lines = inject(OrderLines);
  private readonly orderService = inject(OrderService);
  private readonly menuService = inject(MenuProviderService);
  private readonly orderHistoryService = inject(OrderHistoryService);

  private readonly delivery = onDemand(() => import('./order-delivery').then((file) => file.OrderDelivery));
  private readonly times = onDemand(() => import('./order-times').then((file) => file.OrderTimes));
  private readonly upsells = onDemand(() => import('./order-upsells').then((file) => file.OrderUpsells));
  private readonly rewards = onDemand(() => import('./order-rewards').then((file) => file.OrderRewards));
  private readonly stagedReward = onDemand(() => import('./staged-reward').then((file) => file.StagedReward));
  private readonly payment = onDemand(() => import('./order-payment').then((file) => file.OrderPayment));
  private readonly tracking = onDemand(() =>
    import('./arrival-tracking').then((file) => file.ArrivalTracking),
  );
  private readonly groups = onDemand(() => import('./group-orders').then((file) => file.GroupOrders));

  // Starting, finding and leaving a basket

  @Action(InitializeOrder)
  initializeOrder(ctx: OrderContext, { userID }: InitializeOrder) {
    return this.starts.restore(ctx, userID);
  }

  @Action(SetOrCreateOrder)
  setOrCreateOrder(ctx: OrderContext, { locationID, handoffType }: SetOrCreateOrder) {
    return this.starts.setOrCreate(ctx, locationID, handoffType);
  }

  @Action(CreateNewOrder)
  createNewOrder(ctx: OrderContext, action: CreateNewOrder) {
    return this.starts.create(ctx, action);
  }

  @Action(StartOrderForDelivery)
  startOrderForDelivery(ctx: OrderContext, action: StartOrderForDelivery) {
    return this.delivery((delivery) => delivery.start(ctx, action));
  }

  /** What the vendor can't sell any more is left out. */
  @Action(ReorderPastOrder)
  reorderPastOrder(ctx: OrderContext, { order: { orderReference, orderID } }: ReorderPastOrder) {
    return this.basket
      .forUser(({ vendor, user }) => {
        const reorder = this.orderHistoryService.ask((history) =>
          history.reorderFromHistory(user.userID, orderReference ?? null, orderID, true),
        );
        return this.basket.begin(ctx, vendor, reorder);
      })
      .pipe(tap((order) => ctx.patchState({ order })));
  }

  @Action(UpdateToMostCurrentBasket)
  updateToCurrentBasket(ctx: OrderContext, { userID }: UpdateToMostCurrentBasket) {
    this.store.dispatch(new SetCanSupportMultipleRewards());
    return this.orderService
      .ask((vendor) => vendor.getCurrentOrder(userID))
      .pipe(tap((order) => ctx.patchState({ order })));
  }

  @Action(ClearOrder)
  clearOrder(ctx: OrderContext) {
    return this.orderService
      .ask((vendor) => vendor.clearOrder())
      .pipe(tap(() => ctx.patchState({ order: null })));
  }

  // Handoff, address, time and questions

  @Action(SetHandoffType)
  setHandoffType(ctx: OrderContext, { handoffType }: SetHandoffType) {
    return this.basket.change(ctx, ({ vendor, user, basket }) =>
      vendor.setHandoffType(basket.orderID, user.userID, handoffType),
    );
  }

  @Action(UpdateDelivery)
  updateDelivery(ctx: OrderContext, { address }: UpdateDelivery) {
    return this.basket.change(ctx, ({ vendor, user, basket: { orderID, handoffType } }) =>
      vendor.setDispatchOrDeliveryAddress(orderID, user.userID, address, handoffType),
    );
  }

  @Action(SetOrderReadyTime)
  setOrderReadyTime(ctx: OrderContext, { readyTime }: SetOrderReadyTime) {
    const basket = basketOf(ctx);
    return this.times((times) => times.setReadyTime(ctx, readyTime, basket));
  }

  @Action(SetAvailableOrderDays)
  setAvailableOrderDays(ctx: OrderContext) {
    const basket = basketOf(ctx);
    return this.times((times) => times.setAvailableDays(ctx, basket));
  }

  @Action(SetAvailableOrderTimes)
  setAvailableOrderTimes(ctx: OrderContext, { date }: SetAvailableOrderTimes) {
    const basket = basketOf(ctx);
    return this.times((times) => times.setAvailableTimes(ctx, date, basket));
  }

  @Action(SetCustomField)
  setCustomField(ctx: OrderContext, { customID, value }: SetCustomField) {
    return this.basket.change(ctx, ({ vendor, basket }) =>
      vendor.setBasketCustomfield(basket.orderID, customID, value),
    );
  }

  @Action(SetCurrencyCode)
  setCurrencyCode(ctx: OrderContext, { order }: SetCurrencyCode) {
    ctx.patchState({ currencyCode: order.location?.address?.country === 'CA' ? 'CAD' : 'USD' });
  }

  // Products

  @Action(AddToOrder)
  addToOrder(ctx: OrderContext, { item }: AddToOrder) {
    return this.lines.add(ctx, item);
  }

  @Action(AddSingleUseItemToOrder)
  addSingleUseItemToOrder(ctx: OrderContext, { item }: AddSingleUseItemToOrder) {
    return this.basket.change(ctx, ({ vendor, user, basket }) =>
      vendor.addToOrder(item, basket.orderID, user.userID),
    );
  }

  @Action(UpdateOrderItem)
  updateOrderItem(ctx: OrderContext, { item, quantity }: UpdateOrderItem) {
    return this.basket.change(ctx, ({ vendor, user, basket }) =>
      vendor.updateBasketItem(item, basket.orderID, user.userID, quantity),
    );
  }

  @Action(UpdateBasketItem)
  updateBasketItem(ctx: OrderContext, { product, quantity }: UpdateBasketItem) {
    return this.updateOrderItem(ctx, { item: product, quantity });
  }

  @Action(RemoveFromOrder)
  removeFromOrder(ctx: OrderContext, { item }: RemoveFromOrder) {
    return this.lines.remove(ctx, item);
  }

  @Action(CheckUpsells)
  checkUpsell(ctx: OrderContext, { orderID }: CheckUpsells) {
    return this.upsells((upsells) => upsells.checkBasket(ctx, orderID));
  }

  @Action(CheckProductUpsells)
  checkProductUpsell(ctx: OrderContext, { productID }: CheckProductUpsells) {
    return this.upsells((upsells) => upsells.checkProduct(ctx, productID));
  }

  @Action(AddProviderUpsell)
  addProviderUpsell(ctx: OrderContext, { orderID, body }: AddProviderUpsell) {
    return this.basket.change(ctx, () =>
      this.menuService.ask((vendor) => vendor.addProviderUpsell(orderID, body)),
    );
  }

  // Tip, donations, coupons and rewards

  @Action(AddTip)
  addTip(ctx: OrderContext, { tipAmount }: AddTip) {
    return this.basket.change(ctx, ({ vendor, user, basket }) =>
      vendor.setTip(user.userID, basket.orderID, tipAmount),
    );
  }

  @Action(AddDonation)
  addDonation(ctx: OrderContext, { id, amount }: AddDonation) {
    return this.basket.change(ctx, ({ vendor, basket }) => vendor.addDonation(basket.orderID, id, amount));
  }

  @Action(AddPromoCode)
  addPromoCode(ctx: OrderContext, { promoCode }: AddPromoCode) {
    return this.rewards((rewards) => rewards.addPromoCode(ctx, promoCode));
  }

  @Action(RemovePromoCode)
  removePromoCode(ctx: OrderContext) {
    return this.basket.change(ctx, ({ vendor, basket }) => vendor.removeCoupon(basket.orderID));
  }

  @Action(RedeemReward)
  redeemReward(ctx: OrderContext, { reward }: RedeemReward) {
    const basket = basketOf(ctx);
    return this.rewards((rewards) => rewards.redeem(ctx, reward, basket));
  }

  @Action(RemoveReward)
  removeReward(ctx: OrderContext, { reward }: RemoveReward) {
    const basket = basketOf(ctx);
    return this.rewards((rewards) => rewards.remove(ctx, reward, basket));
  }

  @Action(StageReward)
  stageReward(ctx: OrderContext, { reward }: StageReward) {
    // Whoever watches notices a reward that is chosen once more, too.
    ctx.patchState({ stagedReward: null });
    ctx.patchState({ stagedReward: reward });
    if (!reward?.applicableGlobalIDs && !reward?.applicablePOSIDs) return EMPTY;
    return this.stagedReward((staged) =>
      of(staged.checkMenuForRewardItemAndRouteIfFoundAndNotInOrder(reward)),
    );
  }

  @Action(SetCanSupportMultipleRewards)
  setCanSupportMultipleRewards(ctx: OrderContext) {
    const { order } = ctx.getState();
    const { user } = this.store.snapshot.user;
    if (!order || !user || user.isGuest) {
      ctx.patchState({ canSupportMultipleRewards: false });
      return EMPTY;
    }
    console.log('checking if can support multiple rewards');
    return this.orderService
      .ask((vendor) => vendor.checkIfCanSupportMultipleRewards(order.orderID))
      .pipe(tap((canSupportMultipleRewards) => ctx.patchState({ canSupportMultipleRewards })));
  }

  // Payment

  @Action(ValidateOrder)
  validateOrder(ctx: OrderContext) {
    return this.basket.change(ctx, ({ vendor, user, basket }) =>
      vendor.validateOrder(user.userID, basket.location.locationID, basket.orderID),
    );
  }

  @Action(CheckGiftCardBalance)
  checkGiftCardBalance(_ctx: OrderContext, { cardNumber, pin }: CheckGiftCardBalance) {
    return this.basket.forBasket(({ vendor, basket }) =>
      vendor.getGiftCardBalance(basket.orderID, cardNumber, pin),
    );
  }

  @Action(SubmitPayment)
  submitPayment(ctx: OrderContext, action: SubmitPayment) {
    return this.basket.forBasket((open) => this.payment((payment) => payment.submit(ctx, open, action)));
  }

  // The placed order

  @Action(SetPreviousOrder)
  setPreviousOrder(ctx: OrderContext, { orderID }: SetPreviousOrder) {
    return this.follow(ctx, (vendor) => vendor.getOrderStatus(orderID));
  }

  @Action(NotifyOfArrival)
  notifyOfArrival(ctx: OrderContext, { orderID, message }: NotifyOfArrival) {
    return this.follow(ctx, (vendor) => vendor.notifyOfArrival(orderID, message));
  }

  @Action(FireOrder)
  fireOrder(ctx: OrderContext) {
    const { orderID } = existing(ctx.getState().previousOrder);
    return this.follow(ctx, (vendor) => vendor.fireOrder?.(orderID) ?? EMPTY);
  }

  @Action(StartOrderTracking)
  startOrderTracking(_ctx: OrderContext, { order, customerDetails }: StartOrderTracking) {
    return this.tracking((tracking) => tracking.start(order, customerDetails));
  }

  @Action(CheckDeliveryStatus)
  checkDeliveryStatus(ctx: OrderContext, { orderID }: CheckDeliveryStatus) {
    return this.basket
      .forUser(({ vendor, user }) => vendor.checkDeliveryStatus(orderID, user.userID))
      .pipe(tap((deliveryStatus) => ctx.patchState({ deliveryStatus })));
  }

  @Action(CancelOrder)
  cancelOrder(_ctx: OrderContext, { order }: CancelOrder) {
    return this.orderService.ask((vendor) => vendor.cancelOrder(order.orderID));
  }

  @Action(EditOrder)
  editOrder(ctx: OrderContext, { order: { orderID } }: EditOrder) {
    return this.orderService
      .ask((vendor) => this.basket.begin(ctx, vendor, vendor.editOrder(orderID)))
      .pipe(tap((order) => ctx.patchState({ order })));
  }

  // Group orders

  @Action(GetGroupOrder)
  getGroupOrder(ctx: OrderContext, { groupID, name, basketID }: GetGroupOrder) {
    return this.orderService
      .ask((vendor) => vendor.getGroupOrder(groupID, name, basketID))
      .pipe(tap((groupOrder) => ctx.patchState({ groupOrder })));
  }

  @Action(GetCurrentGroupOrder)
  getCurrentGroupOrder(ctx: OrderContext, { name }: GetCurrentGroupOrder) {
    return this.groups((groups) => groups.refresh(ctx, name));
  }

  @Action(StartGroupOrder)
  startGroupOrder(ctx: OrderContext, action: StartGroupOrder) {
    return this.groups((groups) => groups.start(ctx, action));
  }

  @Action(UpdateGroupOrder)
  updateGroupOrder(ctx: OrderContext, action: UpdateGroupOrder) {
    return this.groups((groups) => groups.update(ctx, action));
  }

  @Action(JoinGroupOrder)
  joinGroupOrder(ctx: OrderContext, action: JoinGroupOrder) {
    return this.groups((groups) => groups.join(ctx, action));
  }

  @Action(CancelGroupOrder)
  cancelGroupOrder(ctx: OrderContext) {
    return this.groups((groups) => groups.leave(ctx));
  }

  private follow(ctx: OrderContext, request: (vendor: OrderProvider) => Observable<Order>) {
    return this.orderService.ask(request).pipe(tap((previousOrder) => ctx.patchState({ previousOrder })));
  }
}
