import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { PreferencesKey } from '@app/core/platform/preferences-key';
import { PreferencesService } from '@app/core/platform/preferences.service';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { StartOrderTracking, SubmitPayment } from '@app/store/catalogue/order.actions';
import { Observable, switchMap, tap } from 'rxjs';
import { ArrivalTracking } from './arrival-tracking';
import { OpenOrder } from './current-basket';

const fetched = [HandoffType.pickup, HandoffType.curbside, HandoffType.driveThru];

/** Places the order. */
@Injectable({ providedIn: 'root' })
export class OrderPayment {
  private readonly store = inject(AppStore);
  private readonly tracking = inject(ArrivalTracking);
  private readonly analytics = inject(AnalyticsService);
  private readonly preferences = inject(PreferencesService);

  submit(ctx: OrderContext, open: OpenOrder, payment: SubmitPayment): Observable<unknown> {
    const { vendor, user, basket } = open;
    const { cardDetails, specialInstructions, applyCents, savePayment, token } = payment;
    const { orderID } = basket;
    return vendor.setSpecialInstructions(orderID, specialInstructions).pipe(
      switchMap((order) => this.tracking.askBeforePayment(vendor, order ?? basket)),
      switchMap(() =>
        user.isGuest
          ? vendor.submitPaymentAsGuest(orderID, cardDetails, applyCents, savePayment, token)
          : vendor.submitPayment(orderID, cardDetails, applyCents, savePayment, token),
      ),
      tap((placed) => {
        this.submitPaymentSuccess(placed, open, payment);
        ctx.patchState({ previousOrder: placed });
      }),
    );
  }

  /** The money has moved. Nothing that fails in here may look like a failed payment: it is async for that. */
  private async submitPaymentSuccess(
    placed: Order,
    { user, basket }: OpenOrder,
    { cardDetails }: SubmitPayment,
  ) {
    if (basket.isASAP && fetched.includes(placed.handoffType)) {
      this.store.dispatch(new StartOrderTracking(placed, cardDetails));
    }
    this.analytics.analyticsOnSubmit(placed, basket, basket.location);
    if (user.isGuest) this.analytics.oneSignalUserInfo(cardDetails);
    await this.preferences.remove(PreferencesKey.GOOGLE_RWG_TOKEN);
  }
}
