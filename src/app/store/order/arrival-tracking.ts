import { Injectable, Injector, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { CustomerTrackingService } from '@app/core/providers/customer-tracking.service';
import { CardDetails } from '@app/records/card-details';
import { isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderProvider } from '@app/records/providers/order-provider';
import { EMPTY, Observable, catchError, defer, filter, of, switchMap, tap } from 'rxjs';

/** Tells the restaurant how far away the guest is, if the guest agrees. */
@Injectable({ providedIn: 'root' })
export class ArrivalTracking {
  private readonly platform = inject(PlatformService);
  private readonly trackingService = inject(CustomerTrackingService);
  private readonly injector = inject(Injector);

  /** The guest's answer; null until the question was asked. */
  private allowedTracking: boolean | null = null;

  /** If the kitchen waits for the guest to arrive, the vendor must know this before the payment. */
  askBeforePayment(vendor: OrderProvider, { orderID, isASAP, handoffType }: Order): Observable<unknown> {
    const isFollowed = this.platform.isNative && this.trackingService.facts().followsGuests;
    if (!isFollowed || !isASAP || isSent(handoffType)) return of(null);

    return defer(() => this.trackingAsk()).pipe(
      tap((isAllowed) => (this.allowedTracking = isAllowed)),
      switchMap((isAllowed) => (isAllowed ? vendor.setManualFire(orderID) : of(null))),
    );
  }

  start(order: Order, customer: CardDetails): Observable<unknown> {
    return this.trackingService.ask((tracker) =>
      this.isAllowed().pipe(
        filter((isAllowed) => isAllowed),
        switchMap(() => tracker.connectOrder(order, customer)),
        filter((isConnected) => isConnected),
        switchMap(() => {
          const trip = tracker.startOrderTracking();
          // Browsers can't follow the guest, but the restaurant still learns of the order.
          return this.platform.isNative ? trip : trip.pipe(catchError(() => EMPTY));
        }),
      ),
    );
  }

  private isAllowed(): Observable<boolean> {
    if (!this.platform.isNative) return of(true);
    return this.allowedTracking === null ? defer(() => this.trackingAsk()) : of(this.allowedTracking);
  }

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
    return (await question.onDidDismiss()).role === 'confirm';
  }
}
