import { Injectable, inject } from '@angular/core';
import { Failure, isGone, isUnanswered, mayBeGone } from '@app/core/messages/vendor-failure';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import { SetMenu } from '@app/actions/menu.actions';
import {
  AddSingleUseItemToOrder,
  AddToOrder,
  UpdateBasketItem,
  UpdateOrderItem,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { EMPTY, Observable, catchError, map, of, switchMap, tap } from 'rxjs';
import { BasketClosed } from './basket-errors';
import { BasketRestore } from './basket-restore';
import { CurrentBasket, basketOf, untilClear } from './current-basket';
import { FailedChange } from './failed-change';
import { MemberSession } from './member-session';
import { OpenOrder, Visit } from './open-order';
import { RewardsWithoutDish } from './rewards-without-dish';

/** These send products as the menu has shown them. */
const productChanges = [AddToOrder, AddSingleUseItemToOrder, UpdateOrderItem, UpdateBasketItem];

/**
 * Every change of the basket goes through here. They run one after another, and after a failed request the
 * basket is read to find out whether the change was made.
 */
@Injectable({ providedIn: 'root' })
export class BasketChanges {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly failedChange = inject(FailedChange);
  private readonly session = inject(MemberSession);
  private readonly lastVisit = inject(BasketRestore);
  private readonly outdatedMenu = inject(OutdatedMenu);

  /** The last change whose outcome couldn't be found out, with the basket before it. */
  private unknown: { action: object; before: Order } | null = null;
  /** The last one for which the menu was read anew. */
  private refusal: Failure | null = null;

  constructor() {
    // Works by itself, from the first answer that can change the basket.
    inject(RewardsWithoutDish);
  }

  get isOutcomeUnknown(): boolean {
    return !!this.unknown;
  }

  /** Asks the vendor to change the basket. If the answer is null, the basket stays as it was. */
  make(
    ctx: OrderContext,
    action: object,
    request: (open: OpenOrder) => Observable<Order | null>,
  ): Observable<unknown> {
    return this.makeInSteps(ctx, action, (open) =>
      this.ascertain(open, request(open)).pipe(tap((basket) => basket && ctx.patchState({ order: basket }))),
    );
  }

  /**
   * For changes that take several requests. The steps call `ascertain()` for each request and patch the slice
   * themselves.
   */
  makeInSteps(
    ctx: OrderContext,
    action: object,
    steps: (open: OpenOrder) => Observable<unknown>,
  ): Observable<unknown> {
    return this.basket.forBasket(() =>
      this.basket.inTurnOfAllTabs(action, (visit) =>
        this.isMadeAlready(ctx, visit, action).pipe(
          switchMap((isMade) => {
            if (isMade) return EMPTY;
            const before = basketOf(ctx);
            const keepInMind = (failure: Failure) => {
              if (isUnanswered(failure)) this.unknown = { action, before };
              if (mayBeGone(failure) && productChanges.some((type) => action instanceof type))
                this.readMenuAnew(before, failure);
            };
            return steps({ ...visit, basket: before }).pipe(tap({ error: keepInMind }));
          }),
        ),
      ),
    );
  }

  /**
   * If the request fails, reads the basket to find out whether the change was made all the same, before
   * anybody repeats it.
   */
  ascertain<T extends Order | null>(open: OpenOrder, request: Observable<T>): Observable<T | Order> {
    return this.session
      .keepFor(request)
      .pipe(catchError((failure) => this.failedChange.settle(open, failure)));
  }

  /**
   * Reads the basket from the vendor and shows it. If there was none, and one has come while this waited for its
   * turn, that is the latest.
   */
  refresh(ctx: OrderContext, action: UpdateToMostCurrentBasket, isMissing: boolean): Observable<unknown> {
    return this.basket.inTurn(action, (visit) => {
      const { order: shown } = ctx.getState();
      if (isMissing && shown) return EMPTY;
      return visit.vendor.getCurrentOrder(action.userID).pipe(
        switchMap((order) => {
          if (order && this.unknown && this.shows(this.unknown.before, order)) this.unknown = null;
          if (!order || shown) return of(ctx.patchState({ order }));
          return this.lastVisit.goOnWith(ctx, { ...visit, basket: order });
        }),
      );
    });
  }

  /**
   * If the outcome of the last change is unknown, reads the basket before anything else is changed. Answers
   * true if this action is a repeat of a change that was made.
   */
  private isMadeAlready(ctx: OrderContext, { vendor, user }: Visit, action: object): Observable<boolean> {
    if (!this.unknown) return of(false);
    const { action: earlier, before } = this.unknown;
    return vendor.getCurrentOrder(user.userID).pipe(
      untilClear(),
      catchError((failure) => {
        // If the basket is gone, the change itself finds out why.
        if (isGone(failure)) return of(null);
        if (!mayBeGone(failure)) throw failure;
        // The change mustn't be made twice if the basket is there after all.
        return this.failedChange.settle({ vendor, user, basket: before }, failure);
      }),
      map((basket) => {
        this.unknown = null;
        if (basket) ctx.patchState({ order: basket });
        return !!basket && isRepeat(action, earlier) && this.shows(before, basket);
      }),
    );
  }

  /** What the guest sees may not be on the menu any more. */
  private readMenuAnew({ location, handoffType }: Order, refusal: Failure): void {
    // A change within another one fails with the same refusal.
    if (refusal instanceof BasketClosed || refusal === this.refusal) return;
    this.refusal = refusal;
    this.outdatedMenu.next();
    this.store.tryRun(new SetMenu(location.locationID, handoffType));
    // The basket's lines name products of the menu, too. After a lost answer the next change reads it: who hears of a
    // failure and tries again doesn't want the dish twice.
    if (!this.unknown) this.store.tryRun(new UpdateToMostCurrentBasket(null));
  }

  private shows(before: Order, now: Order): boolean {
    return before.orderID === now.orderID && this.failedChange.isMade(before, now);
  }
}

function isRepeat(action: object, earlier: object): boolean {
  return action.constructor === earlier.constructor && JSON.stringify(action) === JSON.stringify(earlier);
}
