/*
 * Receives the order actions and turns them into vendor requests and patches of the order state.
 * Short handlers do this here, while longer ones pass the context and the action to a helper that
 * is loaded when needed. Requests that change the basket go through `change`, and those that
 * return a placed order go through `follow`, which writes `previousOrder` instead of `order`.
 * Handlers return their observable, so that a dispatch completes only after the work is done.
 * Subscriptions made at the start keep the currency and the running payment in line with the
 * basket.
 */
import { Injectable, inject } from '@angular/core';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { remembered } from '@app/core/storage/remembered';
import { currencyOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderProvider } from '@app/records/providers/order-provider';
import { AppStore } from '@app/actions/app-store';
import { OrderContext, OrderStateModel, orderDefaults } from '@app/actions/order-state.model';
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
} from '@app/actions/order.actions';
import { onDemand } from '@app/store/on-demand';
import { CurrentMember } from '@app/store/user/current-member';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { EMPTY, Observable, switchMap, tap } from 'rxjs';
import { BasketRestore } from './basket-restore';
import { CurrentBasket, basketOf } from './current-basket';
import { MenuAdditions } from './menu-additions';
import { OpenOrder } from './open-order';
import { runningPayment } from './running-payment';

/**
 * The handlers of the order's actions. If one takes more than a call to the vendor, it has a file beside this
 * one.
 */
@State<OrderStateModel>({ name: 'order', defaults: orderDefaults })
@Injectable()
export class OrderState implements NgxsOnInit {
  /**
   * These helpers are injected directly and are there from the start, unlike the ones below, which
   * handlers reach through a callback.
   */
  private readonly store = inject(AppStore);
  private readonly member = inject(CurrentMember);
  private readonly basket = inject(CurrentBasket);
  private readonly lastVisit = inject(BasketRestore);
  private readonly menuProvider = inject(MenuProviderService);
  private readonly menuAdditions = inject(MenuAdditions);

  /**
   * The dynamic imports keep these classes out of the code that loads with the state. A handler
   * passes a function that gets the helper, so what it does inside runs later than the handler
   * itself. Whatever must be read at the moment of the action has to be read before that call.
   */
  private readonly changes = onDemand(() => import('./basket-changes').then((file) => file.BasketChanges));
  private readonly starts = onDemand(() => import('./basket-start').then((file) => file.BasketStart));
  private readonly lines = onDemand(() => import('./order-lines').then((file) => file.OrderLines));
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
  private readonly oloLink = onDemand(() => import('@app/store/user/olo-link').then((file) => file.OloLink));

  /**
   * The currency follows every basket, and another one ends the search for the order of an unanswered payment.
   * Signing out clears the basket, the placed order and a reward that waits for its product.
   */
  ngxsOnInit(ctx: OrderContext) {
    // Selects the country and not the basket, so that a new tip or item doesn't set the currency
    // again. A basket without a country gives an empty string and no basket gives null, which
    // keeps the two apart: a basket that appears is noticed even if its country is unknown.
    this.store
      .select(({ order }) => order.order && (order.order.location?.address?.country ?? ''))
      .subscribe(() => {
        // The selected value is just the country, so the basket is read from the state. If the
        // basket has gone, the last currency stays.
        const { order } = ctx.getState();
        if (order) this.store.dispatch(new SetCurrencyCode(order));
      });
    // This one selects the basket itself, because another basket from the same country would go
    // unnoticed above.
    this.store
      .select(({ order }) => order.order)
      .subscribe((basket) => basket && runningPayment.giveWayTo(basket));
    // `setState` replaces the whole slice where a patch would leave the other fields. The running
    // payment lives outside the store, so resetting the state doesn't end it and it needs its own
    // call.
    this.member.left$.subscribe(() => {
      ctx.setState(orderDefaults);
      runningPayment.end();
    });
  }

  // Starting, finding and leaving a basket

  @Action(InitializeOrder)
  initializeOrder(ctx: OrderContext, action: InitializeOrder) {
    return this.lastVisit.restore(ctx, action);
  }

  @Action(SetOrCreateOrder)
  setOrCreateOrder(ctx: OrderContext, action: SetOrCreateOrder) {
    return this.starts((starts) => starts.setOrCreate(ctx, action));
  }

  @Action(CreateNewOrder)
  createNewOrder(ctx: OrderContext, action: CreateNewOrder) {
    return this.starts((starts) => starts.create(ctx, action));
  }

  @Action(StartOrderForDelivery)
  startOrderForDelivery(ctx: OrderContext, action: StartOrderForDelivery) {
    return this.delivery((delivery) => delivery.start(ctx, action));
  }

  @Action(ReorderPastOrder)
  reorderPastOrder(ctx: OrderContext, action: ReorderPastOrder) {
    return this.starts((starts) => starts.reorder(ctx, action));
  }

  @Action(UpdateToMostCurrentBasket)
  updateToCurrentBasket(ctx: OrderContext, action: UpdateToMostCurrentBasket) {
    // Read before the helper is asked for, because the state may have changed by the time its code
    // has loaded.
    const isMissing = !ctx.getState().order;
    // Runs beside the refresh: its observable isn't part of the returned one, so this action may
    // complete before the flag is known.
    this.store.dispatch(new SetCanSupportMultipleRewards());
    return this.changes((changes) => changes.refresh(ctx, action, isMissing));
  }

  @Action(ClearOrder)
  clearOrder(ctx: OrderContext, action: ClearOrder) {
    // The checkout keeps gift cards with their PINs for a reload.
    remembered.giftCards.clear();
    // The vendor clears the order first and the group order after it. Both fields then go in a
    // single patch, so no subscriber sees one without the other. If either request fails, the
    // patch is skipped and the state keeps its basket.
    return this.basket.inTurn(action, ({ vendor }) =>
      vendor.clearOrder().pipe(
        switchMap(() => vendor.clearGroupOrder()),
        tap(() => ctx.patchState({ order: null, groupOrder: null })),
      ),
    );
  }

  // Handoff, address, time and questions

  @Action(SetHandoffType)
  setHandoffType(ctx: OrderContext, action: SetHandoffType) {
    // The user and the basket come from the callback's argument, while the action supplies just
    // the new handoff type. The other handlers that use `change` divide their input in the same
    // way.
    return this.change(ctx, action, ({ vendor, user, basket }) =>
      vendor.setHandoffType(basket.orderID, user.userID, action.handoffType),
    );
  }

  @Action(UpdateDelivery)
  updateDelivery(ctx: OrderContext, action: UpdateDelivery) {
    // The basket's own handoff type goes along with the address, so the action needn't carry it.
    return this.change(ctx, action, ({ vendor, user, basket: { orderID, handoffType } }) =>
      vendor.setDispatchOrDeliveryAddress(orderID, user.userID, action.address, handoffType),
    );
  }

  @Action(SetOrderReadyTime)
  setOrderReadyTime(ctx: OrderContext, action: SetOrderReadyTime) {
    basketOf(ctx);
    return this.times((times) => times.setReadyTime(ctx, action));
  }

  @Action(SetAvailableOrderDays)
  setAvailableOrderDays(ctx: OrderContext) {
    // Takes the basket as it is when the action arrives and hands it over, so the helper doesn't
    // depend on what the state holds after loading.
    const basket = basketOf(ctx);
    return this.times((times) => times.setAvailableDays(ctx, basket));
  }

  @Action(SetAvailableOrderTimes)
  setAvailableOrderTimes(ctx: OrderContext, action: SetAvailableOrderTimes) {
    const basket = basketOf(ctx);
    return this.times((times) => times.setAvailableTimes(ctx, action, basket));
  }

  @Action(SetCustomField)
  setCustomField(ctx: OrderContext, action: SetCustomField) {
    return this.change(ctx, action, ({ vendor, basket }) =>
      vendor.setBasketCustomfield(basket.orderID, action.customID, action.value),
    );
  }

  @Action(SetCurrencyCode)
  setCurrencyCode(ctx: OrderContext, { order }: SetCurrencyCode) {
    // Works on the order in the action and not on the one in the state, so the caller decides
    // whose restaurant counts.
    ctx.patchState({ currencyCode: currencyOf(order.location) });
  }

  // Products

  @Action(AddToOrder)
  addToOrder(ctx: OrderContext, action: AddToOrder) {
    return this.lines((lines) => lines.add(ctx, action));
  }

  @Action(AddSingleUseItemToOrder)
  addSingleUseItemToOrder(ctx: OrderContext, action: AddSingleUseItemToOrder) {
    return this.lines((lines) => lines.addSingleUse(ctx, action));
  }

  @Action(UpdateOrderItem)
  updateOrderItem(ctx: OrderContext, action: UpdateOrderItem) {
    return this.change(ctx, action, ({ vendor, user, basket }) =>
      vendor.updateBasketItem(action.item, basket.orderID, user.userID, action.quantity),
    );
  }

  @Action(UpdateBasketItem)
  updateBasketItem(ctx: OrderContext, action: UpdateBasketItem) {
    const { product, quantity, additions } = action;
    return this.change(ctx, action, ({ vendor, user, basket }) => {
      // Counted inside the callback, so that additions made from the menu between the tap and the
      // request are included.
      const now = this.menuAdditions.countOf(product);
      // `additions` is the count that the caller's `quantity` was based on. If the guest asks for
      // 2 when the count was 1, and it is 3 now, then 2 are added and 4 are sent. A count that has
      // fallen lowers the quantity in the same way. Without `additions` the difference is 0 and
      // the quantity goes out as it is.
      const added = now - (additions ?? now);
      return vendor.updateBasketItem(product, basket.orderID, user.userID, quantity + added);
    });
  }

  @Action(RemoveFromOrder)
  removeFromOrder(ctx: OrderContext, action: RemoveFromOrder) {
    return this.lines((lines) => lines.remove(ctx, action));
  }

  @Action(CheckUpsells)
  checkUpsell(ctx: OrderContext, { orderID }: CheckUpsells) {
    // The helper patches `upsells` itself, so there is nothing left to store here.
    return this.upsells((upsells) => upsells.checkBasket(ctx, orderID));
  }

  @Action(CheckProductUpsells)
  checkProductUpsell(ctx: OrderContext, { productID }: CheckProductUpsells) {
    // `productID` carries a name such as "The Brinworth", which is what `checkProduct` looks up in
    // the content.
    return this.upsells((upsells) => upsells.checkProduct(ctx, productID));
  }

  @Action(AddProviderUpsell)
  addProviderUpsell(ctx: OrderContext, action: AddProviderUpsell) {
    // The menu provider is asked instead of the vendor that the callback is offered, and the
    // order's ID comes from the action. It still goes through `change`, because the answer is an
    // order like that of the other changes.
    return this.change(ctx, action, () =>
      this.menuProvider.ask((vendor) => vendor.addProviderUpsell(action.orderID, action.body)),
    );
  }

  // Tip, donations, coupons and rewards

  @Action(AddTip)
  addTip(ctx: OrderContext, action: AddTip) {
    // The amount is in whole units of the currency and not in cents: a tip of 2 shows up in the
    // basket as 200 `tipCents`.
    return this.change(ctx, action, ({ vendor, user, basket }) =>
      vendor.setTip(user.userID, basket.orderID, action.tipAmount),
    );
  }

  @Action(AddDonation)
  addDonation(ctx: OrderContext, action: AddDonation) {
    return this.change(ctx, action, ({ vendor, basket }) =>
      vendor.addDonation(basket.orderID, action.id, action.amount),
    );
  }

  @Action(AddPromoCode)
  addPromoCode(ctx: OrderContext, action: AddPromoCode) {
    return this.rewards((rewards) => rewards.addPromoCode(ctx, action));
  }

  @Action(RemovePromoCode)
  removePromoCode(ctx: OrderContext, action: RemovePromoCode) {
    return this.change(ctx, action, ({ vendor, basket }) => vendor.removeCoupon(basket.orderID));
  }

  @Action(RedeemReward)
  redeemReward(ctx: OrderContext, action: RedeemReward) {
    basketOf(ctx);
    return this.rewards((rewards) => rewards.redeem(ctx, action));
  }

  @Action(RemoveReward)
  removeReward(ctx: OrderContext, action: RemoveReward) {
    basketOf(ctx);
    return this.rewards((rewards) => rewards.remove(ctx, action));
  }

  @Action(StageReward)
  stageReward(ctx: OrderContext, { reward }: StageReward) {
    // Cleared first, so that choosing the same reward again is noticed, too.
    ctx.patchState({ stagedReward: null });
    ctx.patchState({ stagedReward: reward });
    // Without either list of IDs there is no product to look for, so the reward is just kept and
    // the helper isn't loaded. The same holds for null, which takes back the staged reward.
    if (!reward?.applicableGlobalIDs && !reward?.applicablePOSIDs) return EMPTY;
    return this.stagedReward((staged) => staged.checkMenuForRewardItemAndRouteIfFoundAndNotInOrder(reward));
  }

  @Action(SetCanSupportMultipleRewards)
  setCanSupportMultipleRewards(ctx: OrderContext) {
    const { order } = ctx.getState();
    const { user } = this.store.snapshot.user;
    // Without a basket or a signed-in member the answer is no, and the vendor isn't asked. It has
    // to be written to the state, or a yes from an earlier basket would remain.
    if (!order || !user || user.isGuest) {
      ctx.patchState({ canSupportMultipleRewards: false });
      return EMPTY;
    }
    console.log('checking if can support multiple rewards');
    // The earlier value stays in the state until the vendor answers, and also if the request
    // fails.
    return this.basket
      .ask((vendor) =>
        this.oloLink((link) => link.keepFor(vendor.checkIfCanSupportMultipleRewards(order.orderID))),
      )
      .pipe(tap((canSupportMultipleRewards) => ctx.patchState({ canSupportMultipleRewards })));
  }

  // Payment

  @Action(ValidateOrder)
  validateOrder(ctx: OrderContext, action: ValidateOrder) {
    // Handled as a change, although the guest alters nothing, because the request yields an order
    // too. The restaurant is the basket's own.
    return this.change(ctx, action, ({ vendor, user, basket }) =>
      vendor.validateOrder(user.userID, basket.location.locationID, basket.orderID),
    );
  }

  @Action(CheckGiftCardBalance)
  checkGiftCardBalance(_ctx: OrderContext, { cardNumber, pin }: CheckGiftCardBalance) {
    // The request needs an open basket, for its ID. This handler writes nothing to the state, so
    // card number, PIN and balance don't end up there.
    return this.basket.forBasket(({ vendor, basket }) =>
      vendor.getGiftCardBalance(basket.orderID, cardNumber, pin),
    );
  }

  @Action(SubmitPayment)
  submitPayment(ctx: OrderContext, action: SubmitPayment) {
    return this.payment((payment) => payment.submit(ctx, action));
  }

  // The placed order

  @Action(SetPreviousOrder)
  setPreviousOrder(ctx: OrderContext, { orderID }: SetPreviousOrder) {
    // Stores the answer as `previousOrder`, so looking up a placed order leaves the open basket
    // alone.
    return this.follow(ctx, (vendor) => vendor.getOrderStatus(orderID));
  }

  @Action(NotifyOfArrival)
  notifyOfArrival(ctx: OrderContext, { orderID, message }: NotifyOfArrival) {
    return this.follow(ctx, (vendor) => vendor.notifyOfArrival(orderID, message));
  }

  @Action(FireOrder)
  fireOrder(ctx: OrderContext, { orderID }: FireOrder) {
    // Not every vendor has `fireOrder`. Where it is missing, `EMPTY` completes the action without
    // a value, so `follow` patches nothing and the previous order stays.
    return this.follow(ctx, (vendor) => vendor.fireOrder?.(orderID) ?? EMPTY);
  }

  @Action(StartOrderTracking)
  startOrderTracking(_ctx: OrderContext, { order, customerDetails }: StartOrderTracking) {
    return this.tracking((tracking) => tracking.start(order, customerDetails));
  }

  @Action(CheckDeliveryStatus)
  checkDeliveryStatus(ctx: OrderContext, { orderID }: CheckDeliveryStatus) {
    // The ID is added to the status so that a reader can tell which order it belongs to. It comes
    // after the spread and therefore wins over an `orderID` in the answer.
    return this.basket
      .forUser(({ vendor, user }) =>
        this.oloLink((link) => link.keepFor(vendor.checkDeliveryStatus(orderID, user.userID))),
      )
      .pipe(tap((status) => ctx.patchState({ deliveryStatus: { ...status, orderID } })));
  }

  @Action(CancelOrder)
  cancelOrder(_ctx: OrderContext, { order }: CancelOrder) {
    // Only tells the vendor. `previousOrder` isn't touched, so it keeps the status it had before
    // the cancellation.
    return this.basket.ask((vendor) => vendor.cancelOrder(order.orderID));
  }

  @Action(EditOrder)
  editOrder(ctx: OrderContext, action: EditOrder) {
    // Belongs to the starts, because editing puts the products of a placed order into an open
    // basket, to which more can be added.
    return this.starts((starts) => starts.edit(ctx, action));
  }

  // Group orders

  @Action(GetGroupOrder)
  getGroupOrder(ctx: OrderContext, { groupID, name, basketID }: GetGroupOrder) {
    // Kept apart from `groupOrder`, so that looking at an invitation doesn't replace a group order
    // that is already in the state.
    return this.basket
      .ask((vendor) => vendor.getGroupOrder(groupID, name, basketID))
      .pipe(tap((invitation) => ctx.patchState({ invitation })));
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
  cancelGroupOrder(ctx: OrderContext, action: CancelGroupOrder) {
    return this.groups((groups) => groups.leave(ctx, action));
  }

  /**
   * Takes a function instead of a finished request, because the vendor, user and basket are known
   * only once the helper has loaded and opened the order. A request built earlier could be aimed
   * at a basket that has been replaced since.
   */
  private change(ctx: OrderContext, action: object, request: (open: OpenOrder) => Observable<Order | null>) {
    return this.changes((changes) => changes.make(ctx, action, request));
  }

  /**
   * Each order that the request emits replaces the previous one. A failure passes on to the
   * dispatch and leaves the state as it was.
   */
  private follow(ctx: OrderContext, request: (vendor: OrderProvider) => Observable<Order>) {
    return this.basket.ask(request).pipe(tap((previousOrder) => ctx.patchState({ previousOrder })));
  }
}
