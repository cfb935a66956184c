import { Injectable, Injector, inject } from '@angular/core';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { paymentPatience } from '@app/core/network/timely-fetch';
import { NativeIntegrationService } from '@app/core/platform/native-integration.service';
import { CustomerTrackingService } from '@app/core/providers/customer-tracking.service';
import { CardDetails } from '@app/records/card-details';
import { isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { CustomerTrackingProvider } from '@app/records/providers/customer-tracking-provider';
import { OrderProvider } from '@app/records/providers/order-provider';
import { failAfter } from '@app/store/fail-after';
import { EMPTY, Observable, catchError, defer, filter, of, switchMap, tap, throwError } from 'rxjs';

/** Tells the restaurant how far away the guest is, if the guest agrees. */
@Injectable({ providedIn: 'root' })
export class ArrivalTracking {
  private readonly phone = inject(NativeIntegrationService);
  private readonly trackingService = inject(CustomerTrackingService);
  private readonly injector = inject(Injector);

  /** The guest's answer; null until the question was asked. */
  private allowedTracking: boolean | null = null;
  /** The id of the basket with which the kitchen will wait for the guest. */
  private held: string | null = null;

  /**
   * If the kitchen waits for the guest to arrive, the vendor must know this before the payment. The basket may
   * still say so since an earlier payment whose answer was lost.
   */
  askBeforePayment(vendor: OrderProvider, basket: Order): Observable<unknown> {
    const { orderID, isASAP, isManualFire, handoffType } = basket;
    const released$: Observable<unknown> = isManualFire
      ? vendor.setTimePreferenceToASAP(orderID, null)
      : of(null);
    const isFollowed = this.phone.canFollow && this.trackingService.facts().followsGuests;
    if (!isFollowed || !isASAP || isSent(handoffType)) return released$;

    return released$.pipe(
      switchMap(() => this.trackingAsk()),
      tap((isAllowed) => (this.allowedTracking = isAllowed)),
      tap((isAllowed) => (this.held = isAllowed ? orderID : null)),
      switchMap((isAllowed) => (isAllowed ? vendor.setManualFire(orderID) : of(null))),
    );
  }

  /**
   * After a refused payment the kitchen is to wait for nobody: the guest may yet choose a delivery, or answer
   * differently.
   */
  failPayment(vendor: OrderProvider, orderID: string, failure: Failure): Observable<never> {
    if (this.held !== orderID || isUnanswered(failure)) return throwError(() => failure);
    return failAfter(vendor.setTimePreferenceToASAP(orderID, null), failure);
  }

  start(order: Order, customer: CardDetails): Observable<unknown> {
    return this.trackingService.ask((tracker) =>
      this.isAllowed(tracker).pipe(
        filter((isAllowed) => isAllowed),
        switchMap(() => tracker.connectOrder(order, customer)),
        filter((isConnected) => isConnected),
        switchMap(() => {
          const trip = tracker.startOrderTracking();
          return tracker.followsPhone ? trip : trip.pipe(catchError(() => EMPTY));
        }),
      ),
    );
  }

  private isAllowed({ followsPhone }: CustomerTrackingProvider): Observable<boolean> {
    if (!followsPhone) return of(true);
    return this.allowedTracking === null ? defer(() => this.trackingAsk()) : of(this.allowedTracking);
  }

  /** The paid order, or the payment, waits for the answer. Without one it goes on as after "No". */
  private async trackingAsk(): Promise<boolean> {
    const { QuestionService } = await import('@app/core/ui/question.service');
    const question = await this.injector.get(QuestionService).ask({
      header: 'Send Location Updates to Restaurant?',
      message:
        'By sending your location to the restaurant, we can make sure your order is ready for you when you arrive.',
      buttons: [
        { text: 'No', role: 'cancel' },
        { text: 'Yes', role: 'confirm' },
      ],
    });
    const end = setTimeout(() => question.dismiss(), paymentPatience);
    const { role } = await question.onDidDismiss();
    clearTimeout(end);
    return role === 'confirm';
  }
}
