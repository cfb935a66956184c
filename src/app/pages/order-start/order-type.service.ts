import { Injectable, Injector, inject } from '@angular/core';
import { failureText } from '@app/core/texts/failure-text';
import { ToastService } from '@app/core/texts/toast.service';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { Order } from '@app/integrations/records/order';
import { ProviderError } from '@app/integrations/records/provider-error';
import { SavedAddress } from '@app/integrations/records/saved-address';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetOrCreateOrder } from '@app/store/catalogue/order.actions';
import { StoreModel } from '@app/store/catalogue/store.model';
import { Observable, tap, throwError } from 'rxjs';
import { DeliveryEntry } from './delivery-entry';

/**
 * The one way into ordering. A start is settled when the basket is set and the guest is where they go on.
 * The steps are in the files beside this one, which are downloaded for the first start.
 */
@Injectable({ providedIn: 'root' })
export class OrderTypeService {
  private readonly injector = inject(Injector);
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);

  /** The current basket. */
  displayOrder: Order | null = null;
  /** Where the next delivery goes. */
  deliveryAddress: DeliveryAddress | null = null;
  /** Id or slug of the restaurant where a guest without a basket wants to order. */
  locationID: string | null = null;

  constructor() {
    this.store.select(({ order }) => order.order).subscribe((order) => (this.displayOrder = order));
  }

  /** Unless the guest comes `fromPickup`, even a pickup becomes a delivery where the restaurant delivers. */
  async startOrder(
    location: Location,
    fromPickup = false,
    handoffType: HandoffType,
    noRoute = false,
  ): Promise<void> {
    return (await this.starter()).start(location, fromPickup, handoffType, noRoute);
  }

  /** Also tells the guest when it fails. */
  async startOrderFromSaved(savedAddress: SavedAddress, noRoute = false): Promise<void> {
    const { orderType, location, address } = savedAddress;
    const isPickup = orderType === 'pickup';
    if (!isPickup) this.deliveryAddress = address as DeliveryAddress;
    const handoffType = isPickup ? HandoffType.pickup : HandoffType.delivery;
    await this.startOrder(location, isPickup, handoffType, noRoute).catch((failure) => {
      this.tell(failure);
      throw failure;
    });
  }

  /** These four stay at the basket's restaurant unless they name one. They also tell the guest when they fail. */
  startPickupOrder(locationID?: string): Observable<StoreModel> {
    return this.setHandoff(HandoffType.pickup, locationID);
  }

  startCurbsideOrder(locationID?: string): Observable<StoreModel> {
    return this.setHandoff(HandoffType.curbside, locationID);
  }

  startDriveThruOrder(locationID?: string): Observable<StoreModel> {
    return this.setHandoff(HandoffType.driveThru, locationID);
  }

  startDineInOrder(locationID?: string): Observable<StoreModel> {
    return this.setHandoff(HandoffType.dineIn, locationID);
  }

  /** Asks where to deliver. */
  startDeliveryOrder(): void {
    this.show(this.dialog().then((dialog) => dialog.openForDelivery()));
  }

  /** Starts at the first restaurant that delivers to the address. */
  async checkDeliveryAddress(entry: DeliveryEntry): Promise<void> {
    return (await this.starter()).startNearest(entry);
  }

  /** Asks whether to start over at the other restaurant. */
  async showTransferModal(location: Location, handoffType: HandoffType): Promise<void> {
    return (await this.starter()).showTransferModal(location, handoffType);
  }

  /** Remembers the handoff and leads the guest on. */
  async routeToLink(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    return (await this.starter()).routeToLink(location, handoffType, noRoute);
  }

  async transferBasket(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    return (await this.starter()).transferBasket(location, handoffType, noRoute);
  }

  async changeDeliveryAddress(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    return (await this.starter()).changeDeliveryAddress(location, handoffType, noRoute);
  }

  async startNewBasket(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    return (await this.starter()).startNewBasket(location, handoffType, noRoute);
  }

  /** Lets the guest choose how to order. When forced, the only other way leads to the list of restaurants. */
  setNewOrderType(isForced: boolean, locationID?: string): void {
    this.show(this.dialog().then((dialog) => dialog.choose(isForced, locationID)));
  }

  setNewOrderTypeWithLocation(isForced: boolean, locationID: string): void {
    this.locationID = locationID;
    this.show(this.dialog().then((dialog) => dialog.chooseHere(isForced, locationID)));
  }

  /** 1 asks for the delivery address at once. */
  openOrderTypeModal(orderType: 1 | null, isForced: boolean, locationID?: string): void {
    this.show(this.dialog().then((dialog) => dialog.open(orderType, isForced, locationID)));
  }

  private setHandoff(
    handoffType: HandoffType,
    locationID = this.displayOrder?.location.locationID ?? this.locationID,
  ): Observable<StoreModel> {
    const start = locationID
      ? this.store.dispatch(new SetOrCreateOrder(locationID, handoffType))
      : throwError(() => new ProviderError('Please select a location first.'));
    return start.pipe(tap({ error: (failure) => this.tell(failure) }));
  }

  private async starter() {
    const { OrderStarter } = await import('./order-starter');
    return this.injector.get(OrderStarter);
  }

  private async dialog() {
    const { OrderTypeDialog } = await import('./order-type-dialog');
    return this.injector.get(OrderTypeDialog);
  }

  private show(dialog: Promise<void>): void {
    dialog.catch((failure) => this.tell(failure));
  }

  private tell(failure: unknown): void {
    this.toast.danger(failureText(failure));
  }
}
