import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isGone, mayBeGone } from '@app/core/messages/vendor-failure';
import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { paymentPatience } from '@app/core/network/timely-fetch';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { SetMenu } from '@app/actions/menu.actions';
import { OrderContext } from '@app/actions/order-state.model';
import { InitializeOrder, SetCanSupportMultipleRewards } from '@app/actions/order.actions';
import { UpdateAppliedRewards } from '@app/actions/user.actions';
import { onDemand } from '@app/store/on-demand';
import {
  Observable,
  catchError,
  defer,
  finalize,
  of,
  retry,
  share,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { CurrentBasket, locationNumber, untilClear } from './current-basket';
import { GroupPoll } from './group-poll';
import { keepNameInTabs, nameInGroup } from './name-in-group';
import { OpenOrder } from './open-order';
import { runningPayment } from './running-payment';

/** Finds the basket of an earlier visit. */
@Injectable({ providedIn: 'root' })
export class BasketRestore {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly groupPoll = inject(GroupPoll);
  private readonly toast = inject(ToastService);
  private readonly payment = onDemand(() => import('./order-payment').then((file) => file.OrderPayment));

  private readonly running = new Map<string | null, Observable<unknown>>();

  /** The start, the first page and the guest can all ask for the basket. While it is being read, once is enough. */
  restore(ctx: OrderContext, action: InitializeOrder): Observable<unknown> {
    const { userID } = action;
    // Whoever asks again as soon as they hear the outcome needs a new read.
    const end = () => this.running.delete(userID);
    const ends = { complete: end, error: end, unsubscribe: end };
    const outcome$ = this.running.get(userID) ?? this.read(ctx, action).pipe(tap(ends), share());
    this.running.set(userID, outcome$);
    return outcome$;
  }

  private read(ctx: OrderContext, action: InitializeOrder): Observable<unknown> {
    return this.basket.inTurn(action, ({ vendor, user }) => {
      const name = nameInGroup(user);
      if (name) remembered.guestName.set(name);
      const notice =
        runningPayment.basketID() !== null &&
        this.toast.info('We are looking up your order.', paymentPatience);
      const end = finalize<unknown>(() => notice && this.toast.remove(notice));
      return this.basket.find(vendor, action.userID).pipe(
        switchMap((basket) => {
          const goOn$ = basket
            ? this.goOnWith(ctx, { vendor, user, basket })
            : defer(() => of(basket === null && ctx.patchState({ order: null, groupOrder: null })));
          const paidID = runningPayment.basketID();
          // Some vendors no longer know the basket once it is placed.
          const isPaid = paidID !== null && (!basket || basket.orderID === paidID);
          return isPaid
            ? this.payment((payment) => payment.follow(paidID)).pipe(
                end,
                catchError(() => goOn$),
              )
            : goOn$;
        }),
        retry({ count: 3, delay: soonAgain }),
        end,
      );
    });
  }

  /**
   * Shows a basket that the guest has had before, together with its group order. Without that, friends would take
   * everybody's dishes for their own.
   */
  goOnWith(ctx: OrderContext, { vendor, user, basket }: OpenOrder): Observable<unknown> {
    const { location, handoffType, appliedRewards } = basket;
    const name = nameInGroup(user);
    return vendor.getCurrentGroupOrder(locationNumber(basket), basket.orderID, name).pipe(
      untilClear(),
      tap((groupOrder) => {
        this.groupPoll.start(name);
        keepNameInTabs(groupOrder, user);
        this.store.dispatch(new SetMenu(location.locationID, handoffType));
        // The group comes first: as soon as there is a basket without one, a page may start a group order.
        ctx.patchState({ groupOrder });
        this.basket.takeUp(ctx, basket);
        this.store.dispatch(new SetCanSupportMultipleRewards());
        this.store.dispatch(new UpdateAppliedRewards(appliedRewards[0] ?? null));
      }),
      // A friend mustn't take the group's basket for their own, but may begin a new one.
      catchError((failure) =>
        mayBeGone(failure) && !isGone(failure) ? of(null) : throwError(() => failure),
      ),
    );
  }
}

/**
 * Asks once more, and then ever later, so that a short failure doesn't hide a full basket. If the request was never
 * answered, enough time has passed already.
 */
function soonAgain(failure: Failure, count: number): Observable<unknown> {
  return hasTimedOut(failure) ? throwError(() => failure) : timer(count * 1000);
}
