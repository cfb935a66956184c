/*
 * Keeps the guest's gift card order and carries it from the choice of cards to the sale. Handlers
 * that change the cards store a new order with fresh totals, then dispatch a request for prices,
 * which the payment later sends along with the order. An order must have been created before
 * cards, payment or shipping details are added. Looking up a card's balance and putting money on a
 * card go straight to the vendor and need no order.
 */
import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import {
  GiftCardOrderContext,
  GiftCardOrderStateModel,
  giftCardOrderDefaults,
} from '@app/actions/gift-card-order-state.model';
import {
  AddGiftCardPaymentInfo,
  AddGiftCardSaleConfig,
  AddGiftCardShippingInfo,
  AddToGiftCardOrder,
  CheckGiftCardDetails,
  CreateNewGiftCardOrder,
  ReloadGiftCard,
  RemoveFromGiftCardOrder,
  ResetGiftCardDetails,
  SetPreviousGiftCardOrder,
  SubmitGiftCardPayment,
  UpdateGiftCardOrderItem,
  ValidateGiftCardOrder,
} from '@app/actions/gift-card-order.actions';
import { SetRewardsBalances } from '@app/actions/user.actions';
import { GiftCardPurchaseService } from '@app/core/providers/gift-card-purchase.service';
import { GiftCardOrder, GiftCardOrderItem } from '@app/records/gift-card-order';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { filter, switchMap, tap } from 'rxjs';
import { latestOnly } from '../latest-only';
import { CurrentMember } from '../user/current-member';
import { emptyOrder, firstCardOf, isReload, surchargeOf, unlessRefused, withCards } from './gift-card-order';

@State<GiftCardOrderStateModel>({ name: 'giftCardOrder', defaults: giftCardOrderDefaults })
@Injectable()
export class GiftCardOrderState implements NgxsOnInit {
  private readonly store = inject(AppStore);
  private readonly member = inject(CurrentMember);
  private readonly purchaseService = inject(GiftCardPurchaseService);
  /**
   * Offers and prices are guarded separately, so that a new price request doesn't make a pending
   * offer count as outdated.
   */
  private readonly offer = latestOnly();
  private readonly price = latestOnly();

  /** The next person on this screen doesn't see what is on the member's card. */
  ngxsOnInit(ctx: GiftCardOrderContext) {
    this.member.gone$.subscribe(() => this.resetGiftCardTransactionHistory(ctx));
  }

  @Action(AddGiftCardSaleConfig)
  addSaleConfig(ctx: GiftCardOrderContext, { flowType }: AddGiftCardSaleConfig) {
    // The guard is asked as the request starts, so a flow chosen later outdates this one. The
    // order is read when the answer arrives, which keeps cards added in the meantime. A null
    // configuration changes nothing.
    return this.purchaseService
      .ask((provider) => provider.getItems(flowType))
      .pipe(
        filter(this.offer(flowType)),
        filter((saleConfig) => saleConfig !== null),
        tap((saleConfig) => ctx.patchState({ saleConfig, order: { ...orderOf(ctx), orderType: flowType } })),
      );
  }

  @Action(CreateNewGiftCardOrder)
  createNewOrder(ctx: GiftCardOrderContext, { giftCards }: CreateNewGiftCardOrder) {
    // Starts from the empty order, so payment, billing and shipping details of an earlier one are
    // gone.
    ctx.patchState({ order: withCards(emptyOrder, giftCards), surcharge: 0 });
  }

  @Action(AddToGiftCardOrder)
  addToOrder(ctx: GiftCardOrderContext, { orderItem }: AddToGiftCardOrder) {
    this.changeCards(ctx, (cards) => [...cards, orderItem]);
  }

  @Action(RemoveFromGiftCardOrder)
  removeFromOrder(ctx: GiftCardOrderContext, { index }: RemoveFromGiftCardOrder) {
    // An index that matches no position, such as -1, leaves the cards as they are.
    this.changeCards(ctx, (cards) => cards.filter((_, position) => position !== index));
  }

  @Action(UpdateGiftCardOrderItem)
  updateOrderItem(ctx: GiftCardOrderContext) {
    this.store.dispatch(new ValidateGiftCardOrder(orderOf(ctx)));
  }

  @Action(AddGiftCardPaymentInfo)
  addPaymentInfo(ctx: GiftCardOrderContext, { payment, billing }: AddGiftCardPaymentInfo) {
    // Replaces both details at once and leaves the cards and their totals alone.
    ctx.patchState({ order: { ...orderOf(ctx), paymentInfo: payment, billingInfo: billing } });
  }

  @Action(AddGiftCardShippingInfo)
  addShippingInfo(ctx: GiftCardOrderContext, { shipping }: AddGiftCardShippingInfo) {
    ctx.patchState({ order: { ...orderOf(ctx), shippingInfo: shipping } });
  }

  @Action(ValidateGiftCardOrder)
  validateOrder(ctx: GiftCardOrderContext) {
    // The order comes from the slice, not from the action, so the latest one is priced.
    const order = orderOf(ctx);
    // Has to come before the check for a reload: that way an order without a vendor price also
    // outdates a pending request, whose answer would otherwise bring back an old surcharge.
    const isLatest = this.price(order);
    // Money that is put on a card costs what it is, and the vendor has no prices for it.
    if (isReload(order)) return ctx.patchState({ calculateResponse: null, surcharge: 0 });
    // The surcharge is what the vendor's price adds to the cards' total: a total of 50 priced at
    // '52.95' gives 2.95. An answer for an order that has since been replaced is dropped, and the
    // action completes without a change.
    return this.purchaseService
      .ask((provider) => provider.getPrices(order))
      .pipe(
        filter(isLatest),
        tap((calculateResponse) =>
          ctx.patchState({ calculateResponse, surcharge: surchargeOf(order, calculateResponse) }),
        ),
      );
  }

  @Action(SubmitGiftCardPayment)
  submitPayment(ctx: GiftCardOrderContext) {
    // Read before the request, so previousOrder is the order that was paid for, even if the slice
    // changes while the vendor answers.
    const { order, calculateResponse } = ctx.getState();
    // An answer with an error code is turned into a failure before the patch, so confirmation,
    // newCard and previousOrder are set together or not at all. The order stays in the slice after
    // the sale.
    return this.purchaseService
      .ask((provider) => provider.purchaseCards(order!, calculateResponse!))
      .pipe(
        unlessRefused(),
        tap((sale) =>
          ctx.patchState({
            confirmation: sale.order?.orderNumber ?? null,
            newCard: firstCardOf(sale),
            previousOrder: order,
          }),
        ),
      );
  }

  @Action(SetPreviousGiftCardOrder)
  setPreviousOrder(ctx: GiftCardOrderContext) {
    // Moves the order to previousOrder. From then on, changing cards throws until a new order is
    // created.
    return this.store
      .whenSet(({ giftCardOrder }) => giftCardOrder?.order)
      .pipe(tap((previousOrder) => ctx.patchState({ order: null, previousOrder })));
  }

  @Action(CheckGiftCardDetails)
  checkGiftCardTransactionHistory(ctx: GiftCardOrderContext, { cardNumber, pin }: CheckGiftCardDetails) {
    // A refusal fails the action and keeps the details shown before. A balance of 0 is kept as 0;
    // only a missing one becomes null.
    return this.purchaseService
      .ask((provider) => provider.getTransactionHistory(cardNumber, pin))
      .pipe(
        unlessRefused(),
        tap((transactionHistory) =>
          ctx.patchState({ cardBalance: transactionHistory.svCurrentBalance ?? null, transactionHistory }),
        ),
      );
  }

  @Action(ResetGiftCardDetails)
  resetGiftCardTransactionHistory(ctx: GiftCardOrderContext) {
    ctx.patchState({ cardBalance: null, transactionHistory: null });
  }

  @Action(ReloadGiftCard)
  reloadGiftCard(_: GiftCardOrderContext, { rechargeOrder }: ReloadGiftCard) {
    // The refusal check stands before the switch, so a declined reload fails here and the member's
    // balances aren't read again. For a guest who isn't signed in, the user ID passed on is null.
    return this.purchaseService
      .ask((provider) => provider.reloadGiftCard(rechargeOrder))
      .pipe(
        unlessRefused(),
        // The card is charged by now, so this may not fail any more.
        switchMap(() =>
          this.store.tryRun(new SetRewardsBalances(this.store.snapshot.user.user?.userID ?? null)),
        ),
      );
  }

  /** Nobody waits for the new prices: the change holds without them. */
  private changeCards(
    ctx: GiftCardOrderContext,
    change: (cards: GiftCardOrderItem[]) => GiftCardOrderItem[],
  ): void {
    const before = orderOf(ctx);
    // Change functions return a new array, and withCards builds a new order with the totals summed
    // afresh, so the order in the slice isn't altered in place.
    const order = withCards(before, change(before.giftCards));
    // The old surcharge belonged to the former cards, so it is 0 until the new price arrives. The
    // order must be stored before the dispatch, because the handler for prices reads it from the
    // slice.
    ctx.patchState({ order, surcharge: 0 });
    this.store.dispatch(new ValidateGiftCardOrder(order));
  }
}

/**
 * Gives the current order to the handlers that can't work without one, and throws if it is null.
 */
function orderOf(ctx: GiftCardOrderContext): GiftCardOrder {
  const { order } = ctx.getState();
  if (!order) throw new Error('No order of gift cards has been created.');
  return order;
}
