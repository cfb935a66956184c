import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { LocationService } from '@app/core/providers/location.service';
import { ToastService } from '@app/core/messages/toast.service';
import { failureText } from '@app/core/messages/failure-text';
import { hasBasket } from '@app/core/storage/order-texts';
import { remembered } from '@app/core/storage/remembered';
import { Coordinates } from '@app/records/coordinates';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isFetched, isSent } from '@app/records/handoff-type';
import { Location, isNamed, slugOf } from '@app/records/location';
import { ProviderError } from '@app/records/provider-error';
import { SavedAddress } from '@app/records/saved-address';
import { SetDeliveryLocations } from '@app/actions/location.actions';
import { SetOrCreateOrder } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { deliversNow } from '@app/store/location/time-wanted';
import { Observable, firstValueFrom, map, switchMap, tap, throwError } from 'rxjs';
import { BasketStarter } from './basket-starter';
import { DeliveryEntry, toDeliveryAddress } from './delivery-entry';
import { OrderTypeQuestion, askOrderType, placeOf } from './order-type-question';

/**
 * Everything that starts an order goes through this service, from the question how the guest gets it to the
 * restaurant's menu. A start is complete when the basket is ready and the next page is open. Methods that ask
 * the guest something resolve when the question is on the screen.
 */
@Injectable({ providedIn: 'root' })
export class OrderTypeService extends BasketStarter {
  private readonly toast = inject(ToastService);
  private readonly directus = inject(DirectusService);
  private readonly platform = inject(PlatformService);
  private readonly locations = inject(LocationService);
  private readonly basket = inject(RestoredBasketService);

  /** The id or slug of the restaurant at which a guest without a basket wants to order. */
  locationID: string | null = null;
  /** A question is open or about to open. A second tap must not open another dialog. */
  private isAsking = false;

  /** A question that has to be answered was closed by a link into the app, or by the app's restart. */
  get isAnswerMissing(): boolean {
    return !this.isAsking && !!remembered.isAskedHowToOrder.get();
  }

  /**
   * A saved pickup can also be a curbside or drive-thru order. The restaurant may have changed since. Its own
   * drivers or its couriers that didn't come to a saved address still don't.
   */
  async startOrderFromSaved(savedAddress: SavedAddress, noRoute = false): Promise<void> {
    const { orderType, location: former } = savedAddress;
    let location = null as Location | null;
    await this.starts.begin(`find ${former.locationID}`, async () => {
      location = await this.starts.step(this.locations.findOffer(former.locationID));
    });
    // Another start has taken the place of this one.
    if (!location) return;

    if (orderType === 'pickup') return this.startOrder(location, true, HandoffType.loading, noRoute);
    const supportsDelivery = location.supportsDelivery && former.supportsDelivery;
    const supportsDispatch = location.supportsDispatch && former.supportsDispatch;
    this.deliveryAddress = savedAddress.address as DeliveryAddress;
    return this.startOrder(
      { ...location, supportsDelivery, supportsDispatch },
      false,
      HandoffType.delivery,
      noRoute,
    );
  }

  /**
   * Unless they name a restaurant, these four stay at the basket's. They also tell the guest if they fail.
   */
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

  /**
   * Asks for the address of a delivery. If the guest has just chosen a restaurant, it is `preferred`: it's
   * used if it delivers there.
   */
  startDeliveryOrder(preferred?: Location): Promise<void> {
    return this.ask({
      orderType: 'delivery',
      pickUp: async () => {
        if (this.displayOrder && isSent(this.displayOrder.handoffType)) await this.findPickup();
        else this.dialogs.closeAll();
      },
      preferred,
      checkFailed: 'We ran into an issue checking your address. Please try again later.',
    });
  }

  /** Leads to the menu of the current order, or starts a new one. */
  orderNow(): Promise<void> {
    return this.basket.goOnWith((order) =>
      order ? this.navigation.navigateToMenuPage(slugOf(order.location)) : this.setNewOrderType(false),
    );
  }

  /**
   * Lets the guest choose how to order. If `isForced`, the question can only be left for the list of
   * restaurants.
   */
  async setNewOrderType(isForced: boolean, locationID?: string): Promise<void> {
    try {
      // In some phone apps the vendor's own pages take the orders.
      const isWrapped =
        this.platform.isNative && (await firstValueFrom(this.directus.getOloConfiguration()))?.wrap_olo_serve;
      if (isWrapped) await this.navigation.navigateToLocationsPage();
      else await this.chooseType(isForced, locationID);
    } catch (failure) {
      this.tell(failure);
    }
  }

  async setNewOrderTypeWithLocation(isForced: boolean, locationID: string): Promise<void> {
    this.locationID = locationID;
    await this.chooseType(isForced);
  }

  /** With 1, the dialog opens with the delivery address. */
  openOrderTypeModal(
    orderType: 1 | null,
    isForced: boolean,
    locationID = this.locationID,
    preferred?: Location,
  ): Promise<void> {
    return this.ask({
      orderType,
      preferred,
      // If the question opens with the delivery form, this restaurant offers no pickup, so another one has to
      // be found.
      pickUp: () => (isForced && !orderType ? this.startPickup(locationID) : this.findPickup()),
      isForced,
    });
  }

  /** Asks only if the brand offers more than one way. */
  private async chooseType(isForced: boolean, locationID?: string): Promise<void> {
    const place = placeOf(this.router);
    const setup = await firstValueFrom(this.store.whenSet(({ app }) => app.vendorSetup));
    const restaurant = locationID ? await this.locations.tryFindOffer(locationID) : null;
    // The guest may be on another page by now, or on the one that says that there is no such restaurant.
    if ((restaurant && !restaurant.isLive) || placeOf(this.router) !== place) return;
    const isDeliveryOnly = restaurant
      ? this.rules.isOnlyDelivered(restaurant)
      : setup.pickup_provider === 'none';
    if (isDeliveryOnly) await this.openOrderTypeModal(1, isForced, locationID, restaurant ?? undefined);
    else if (setup.delivery_provider !== 'none') await this.openOrderTypeModal(null, isForced, locationID);
    // At a named restaurant there is nothing left to choose, even if it can't be read.
    else if (!locationID) await this.navigation.navigateToLocationsPage();
  }

  private async ask(question: OrderTypeQuestion): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    this.noteQuestion(!!question.isForced);
    let isMissing = false;
    // If a start was still running, its end would close the question while the guest is answering it.
    this.starts.giveUp();
    const place = placeOf(this.router);
    try {
      const dialog = await askOrderType(this.dialogs, this.router, question, {
        deliver: (entry, preferred) => this.startDelivery(entry, preferred),
        // Back mustn't return to the menu that the guest has left.
        leave: () => this.router.navigateByUrl(pageSlug('locations'), { replaceUrl: true }),
        isMissing: () => (isMissing = true),
      });
      Promise.resolve(dialog?.result).then(() => {
        this.isAsking = false;
        this.noteQuestion(isMissing);
        // A guest who closes the question while the answer is being carried out has changed their mind.
        if (placeOf(this.router) === place) this.starts.cancel();
      });
    } catch (failure) {
      this.isAsking = false;
      this.tell(failure);
    }
  }

  /** Who has started an order in another way needn't answer any more. */
  override routeToLink(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    if (!this.isAsking) this.noteQuestion(false);
    return super.routeToLink(location, handoffType, noRoute);
  }

  /** A question that has to be answered comes again after a reload. */
  private noteQuestion(isOpen: boolean): void {
    if (isOpen) remembered.isAskedHowToOrder.set(true);
    else remembered.isAskedHowToOrder.clear();
  }

  private async startPickup(locationID: string | null): Promise<void> {
    const { location, handoffType } = this.displayOrder ?? {};
    const isThere = !!locationID && !!location && isNamed(location, locationID);
    // The menu below may already have started a basket with one of the restaurant's ways of picking up.
    const isPickedUp = isThere && handoffType !== undefined && !isSent(handoffType);
    if (!isPickedUp) await this.step(this.startPickupOrder(locationID ?? undefined));
    this.closeSoon();
  }

  private async findPickup(): Promise<void> {
    if (this.page === '/locations') {
      this.dialogs.closeAll();
    } else {
      await this.navigation.navigateToPickupLocationsPage(true);
      this.closeSoon();
    }
  }

  /** Waits until the page behind the dialog has appeared. */
  private closeSoon(): void {
    setTimeout(() => this.dialogs.closeAll(), 300);
  }

  private setHandoff(
    handoffType: HandoffType,
    locationID = this.displayOrder?.location.locationID ?? this.locationID,
  ): Observable<StoreModel> {
    const start = !locationID
      ? throwError(() => new ProviderError('Please select a location first.'))
      : this.leaving.joined
        ? this.setOwnHandoff(locationID, handoffType)
        : this.store.dispatch(new SetOrCreateOrder(locationID, handoffType));
    return start.pipe(tap({ error: (failure) => this.tell(failure) }));
  }

  /** For friends in a group order, who have to be asked first. */
  private setOwnHandoff(locationID: string, handoffType: HandoffType): Observable<StoreModel> {
    return this.locations.findOffer(locationID).pipe(
      switchMap((location) => this.startOrder(location, true, handoffType, true)),
      map(() => this.store.snapshot),
    );
  }

  private tell(failure: unknown): void {
    this.toast.danger(failureText(failure));
  }

  /**
   * If the restaurant delivers, even a pickup becomes a delivery, unless the guest comes `fromPickup`. With
   * `HandoffType.loading` the guest hasn't chosen: the handoff of the current order stays, if it is from this
   * restaurant, else it becomes a pickup. Where nobody can pick up, this asks for the address instead, or the
   * guest eats there. If the same start is already running, this waits for it; any other one ends.
   */
  startOrder(location: Location, fromPickup = false, asked: HandoffType, noRoute = false): Promise<void> {
    const isServed = asked === HandoffType.loading && this.rules.isOnlyServed(location);
    const handoffType = isServed ? HandoffType.dineIn : asked;
    const isPickup = fromPickup && (handoffType === HandoffType.loading || isFetched(handoffType));
    const isFriendsOrder = !!this.leaving.joined && this.rules.isHere(location);
    if (isPickup && !isFriendsOrder && this.rules.isOnlyDelivered(location))
      return this.startDeliveryOrder(location);

    const wanted = [location.locationID, fromPickup, handoffType, noRoute, this.deliveryAddress];
    return this.starts.begin(JSON.stringify(wanted), () =>
      this.start(location, fromPickup, handoffType, noRoute),
    );
  }

  /**
   * Delivers from the restaurant that the guest has chosen, or else from the first one that delivers to the
   * address.
   */
  async startDelivery(entry: DeliveryEntry, preferred?: Location): Promise<void> {
    if (!entry.address) throw new ProviderError('Please select an address from the dropdown.');
    if (!entry.location) return this.checkDeliveryAddress(entry, preferred);
    this.deliveryAddress = toDeliveryAddress(entry);
    return this.startOrder(entry.location, false, HandoffType.delivery);
  }

  /**
   * Starts at the preferred restaurant if it delivers to the address, else at the first one that does, at best
   * now. By default the restaurant of the current order is preferred, also if that is still being read.
   */
  checkDeliveryAddress(entry: DeliveryEntry, preferred?: Location): Promise<void> {
    const address = toDeliveryAddress(entry);
    return this.starts.begin(JSON.stringify([address, preferred?.locationID]), () =>
      this.deliverTo(address, preferred),
    );
  }

  private async deliverTo(address: DeliveryAddress, chosen?: Location): Promise<void> {
    if (!chosen && !this.displayOrder && hasBasket()) await this.step(restoreBasket(this.store), () => {});
    const preferred = chosen ?? this.displayOrder?.location;
    const search = new SetDeliveryLocations(address as Coordinates, 20, address, preferred?.locationID);
    const { deliveryLocations } = (await this.step(this.store.dispatch(search), () => {})).location;
    const delivering = (deliveryLocations ?? []).filter(({ canDeliver }) => canDeliver);
    const found =
      delivering.find(({ locationID }) => locationID === preferred?.locationID) ??
      delivering.find((location) => deliversNow(location)) ??
      delivering[0];
    if (!found) throw new Error('No location Available');
    this.deliveryAddress = address;
    await this.start(found, false, HandoffType.delivery, false);
    if (this.rules.isHere(found) && preferred && found.locationID !== preferred.locationID) {
      this.toast.info(
        `${preferred.name} can't deliver to you right now. Your order comes from ${found.name}.`,
      );
    }
  }
}
