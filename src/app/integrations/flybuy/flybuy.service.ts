/*
 * Registers an order with Flybuy and reports the guest's way to it, through the phone's plugin or
 * the HTTP API. connectOrder() comes first: it creates the order and stores its ID in
 * `remembered`, and the later calls take the ID from there, not from an order they are given.
 * Tracking ends when that ID is cleared, which happens on stopTracking(), for a completed order,
 * or when the server answers that the order is gone. Position reports return nothing, and their
 * failures stay inside the service.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { FlybuyCustomerInfo, FlybuyWeb, flybuyPlugin } from '@app/core/platform/flybuy-plugin';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { Order } from '@app/records/order';
import {
  CustomerPosition,
  CustomerTrackingProvider,
} from '@app/records/providers/customer-tracking-provider';
import { Observable, defer, firstValueFrom, from, map, of, switchMap } from 'rxjs';
import { FlybuyAPIService } from './flybuy-api.service';
import { FlybuyMappingService } from './flybuy-mapping.service';
import { FlybuyTripStatus } from './flybuy-records';

/** Follows one order at a time, the one connected last. */
@Injectable({ providedIn: 'root' })
export class FlybuyService implements CustomerTrackingProvider {
  readonly key = 'flybuy';

  private readonly plugin = inject(flybuyPlugin)();
  /**
   * Reads `plugin`, so it has to stay below it: fields are initialised from top to bottom.
   */
  readonly followsPhone = !(this.plugin instanceof FlybuyWeb);
  private readonly api = inject(FlybuyAPIService);
  private readonly mapping = inject(FlybuyMappingService);
  private readonly orderService = inject(OrderService);
  private readonly push = inject(PushNotificationsService);
  private readonly preferences = inject(PreferencesService);

  constructor() {
    if (!this.followsPhone) return;
    // Listens from the start, so the token that a later register() brings isn't missed.
    this.push.onRegistered((token) => this.plugin.registerForPushNotifications({ token }));
  }

  connectOrder(order: Order, customerDetails: CardDetails): Observable<boolean> {
    // Asked for a restaurant without a reference, Flybuy would name all of the brand's.
    if (!order.location.externalRef) return of(false);
    // Nothing is sent until someone subscribes, and each further subscription would create another
    // order.
    return defer(async () => {
      const customer = this.mapping.toCustomerInfo(order, customerDetails);
      const orderID = this.followsPhone
        ? await this.createOrderOnPhone(order, customer)
        : await this.createOrderOnWeb(order, customer);
      // Set only once the order exists, so a failed creation leaves the earlier ID in place, while
      // a new order replaces it.
      remembered.flybuyOrderID.set(`${orderID}`);
      if (this.followsPhone) await this.registerForPushNotifications();
      return true;
    });
  }

  /** Works only in the phone apps. */
  startOrderTracking(): Observable<string> {
    // Reads the ID on subscription, and turns an error thrown by the plugin into one for the
    // subscriber.
    return defer(() =>
      this.plugin.updateCustomerState({
        orderID: Number(this.orderID),
        customerState: FlybuyTripStatus.EN_ROUTE,
      }),
    ).pipe(map(({ order }) => `${order.id}`));
  }

  updateCustomerLocation(_order: Order, position: CustomerPosition): void {
    const orderID = this.orderID;
    if (!orderID) return;

    this.api
      .getOrderByFlybuyIdentifier(orderID)
      .pipe(
        switchMap(({ data }) => {
          // The order is fetched before each report, so one that has been completed in the
          // meantime ends the tracking instead of getting another position.
          if (!Array.isArray(data) && data.customer_state === FlybuyTripStatus.COMPLETED) {
            return of(this.stopTracking());
          }
          return this.api.sendLocationUpdateEvent({
            order_id: Number(orderID),
            event_type: 'location_update',
            ...this.mapping.coordinatesToLocationUpdate(position),
          });
        }),
      )
      .subscribe({
        error: (failure: HttpErrorResponse) => {
          // Only 410, gone, says that the order no longer exists. Other failures, such as a 503,
          // may pass, so the ID stays for the next position.
          const isGone = failure.status === 410;
          if (isGone) this.stopTracking();
        },
      });
  }

  /**
   * Unlike in startOrderTracking(), the ID is read when the method is called, not on subscription.
   * Once Flybuy has taken the event, the result is the order provider's current order, or null if
   * there is no provider.
   */
  notifyOfArrival(): Observable<Order | null> {
    return this.api
      .sendStateChangeEvent({
        order_id: Number(this.orderID),
        customer_state: FlybuyTripStatus.ARRIVED,
        event_type: 'state_change',
        eta_seconds: 0,
      })
      .pipe(
        switchMap(() => this.orderService.getService()),
        switchMap((provider) => provider?.getCurrentOrder(null) ?? of(null)),
      );
  }

  stopTracking(): void {
    remembered.flybuyOrderID.clear();
  }

  /** Sends the phone's push token to Flybuy once the phone is registered. */
  async registerForPushNotifications(): Promise<void> {
    // Registers only with the guest's permission. A refusal is no error, so connectOrder() still
    // answers true.
    if (await this.push.requestPermission()) await this.push.register();
  }

  storeFlybuyCustomerID(id: string | number): Observable<void> {
    // The write starts with the call itself, whether or not anyone subscribes.
    return from(this.preferences.set(customerKey, JSON.stringify(id)));
  }

  getFlybuyCustomerID(): Observable<string | null> {
    return from(this.preferences.get(customerKey));
  }

  private get orderID(): string | null {
    return remembered.flybuyOrderID.get();
  }

  private async createOrderOnPhone(order: Order, customer: FlybuyCustomerInfo): Promise<number> {
    const { siteID, customerInfo } = await this.siteAndCustomer(order.location.externalRef!, customer);
    const created = await this.plugin.createOrder(this.mapping.toNewOrder(order, siteID, customerInfo));
    return created.order.id;
  }

  /** If the phone already knows the customer, the name and phone number given earlier are kept. */
  private async siteAndCustomer(partnerID: string, customerInfo: FlybuyCustomerInfo) {
    const { customer: known } = await this.plugin.getCurrentCustomer();
    if (known) {
      const { site } = await this.plugin.getSiteByPartnerID({ id: partnerID });
      const { carType, carColor } = customerInfo;
      // The car stands after the spread, so this order's values win even if they are null: a
      // stored 'Honda Fit' is dropped for a pickup order.
      return { siteID: site.id, customerInfo: { ...known.info, carType, carColor } };
    }
    const { customer } = await this.plugin.createCustomer({
      customerInfo,
      termsOfService: true,
      ageVerification: true,
    });
    // For a new customer the site comes from the HTTP API, not from the plugin as above.
    const site = await firstValueFrom(this.api.getSiteByPartnerIdentifier(partnerID));
    return { siteID: site.id, customerInfo: customer.info };
  }

  private async createOrderOnWeb(order: Order, customer: FlybuyCustomerInfo): Promise<number> {
    const site = await firstValueFrom(this.api.getSiteByPartnerIdentifier(order.location.externalRef!));
    const body = this.mapping.toOrderBody(order, site.id, customer);
    const { data } = await firstValueFrom(this.api.createAnOrder(body));
    // Of several orders the first one counts, so [{ id: 31 }, { id: 32 }] gives 31.
    return Array.isArray(data) ? data[0].id : data.id;
  }
}

const customerKey = 'FlybuyCustomerID';
