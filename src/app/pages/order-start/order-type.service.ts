import { Injectable, inject, signal } from '@angular/core';
import { NavigationEnd } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { isCollected } from '@app/core/geo/is-collected';
import { PlatformService } from '@app/core/platform/platform.service';
import { LocationService } from '@app/core/providers/location.service';
import { failureText } from '@app/core/messages/failure-text';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location, isNamed, slugOf } from '@app/records/location';
import { ProviderError } from '@app/records/provider-error';
import { SavedAddress } from '@app/records/saved-address';
import { SetOrCreateOrder } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { Observable, filter, firstValueFrom, tap, throwError } from 'rxjs';
import { OrderStart } from './order-start';
import { showStart } from './delivery-start';

interface Question {
  /** Called if the guest chooses pickup instead. */
  pickUp: () => Promise<void>;
  /** This restaurant is preferred if it delivers to the address. */
  preferred?: Location;
  /** Replaces the usual message if no restaurant delivers to the address. */
  checkFailed?: string;
  /** The guest can't close the question, only answer it or go back to the list of restaurants. */
  isForced?: boolean;
}

/**
 * Everything that starts an order goes through this service. Methods that ask the guest something resolve
 * when the question is on the screen.
 */
@Injectable({ providedIn: 'root' })
export class OrderTypeService extends OrderStart {
  private readonly directus = inject(DirectusService);
  private readonly platform = inject(PlatformService);
  private readonly locations = inject(LocationService);

  /** The id or slug of the restaurant at which a guest without a basket wants to order. */
  locationID: string | null = null;
  /**
   * The guest left the page by a link into the app while a question had to be answered, which closed the
   * question.
   */
  isAnswerMissing = false;
  /** A question is open or about to open. A second tap must not open another dialog. */
  private isAsking = false;

  /** A saved pickup can also be a curbside or drive-thru order. */
  startOrderFromSaved(savedAddress: SavedAddress, noRoute = false): Promise<void> {
    const { orderType, location, address } = savedAddress;
    if (orderType === 'pickup') return this.startOrder(location, true, HandoffType.loading, noRoute);
    this.deliveryAddress = address as DeliveryAddress;
    return this.startOrder(location, false, HandoffType.delivery, noRoute);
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

  /** Asks for the address of a delivery. The preferred restaurant is used if it delivers there. */
  startDeliveryOrder(preferred = this.displayOrder?.location): Promise<void> {
    return this.ask('delivery', {
      pickUp: async () => {
        if (this.displayOrder && isSent(this.displayOrder.handoffType)) await this.findPickup();
        else this.dialogs.closeAll();
      },
      preferred,
      checkFailed: 'We ran into an issue checking your address. Please try again later.',
    });
  }

  /** Leads to the menu of the current order, or starts a new one. */
  async orderNow(): Promise<void> {
    if (this.displayOrder) await this.navigation.navigateToMenuPage(slugOf(this.displayOrder.location));
    else await this.setNewOrderType(false);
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
    return this.ask(orderType, {
      preferred,
      // If the question opens with the delivery form, this restaurant offers no pickup, so another one has to
      // be found.
      pickUp: () => (isForced && !orderType ? this.startPickup(locationID) : this.findPickup()),
      isForced,
    });
  }

  /** Asks only if the brand offers more than one way. */
  private async chooseType(isForced: boolean, locationID?: string): Promise<void> {
    const setup = await firstValueFrom(this.store.whenSet(({ app }) => app.vendorSetup));
    const restaurant = locationID
      ? await firstValueFrom(this.locations.findOffer(locationID), { defaultValue: null }).catch(() => null)
      : null;
    if (restaurant && !restaurant.isLive) return;
    const isDeliveryOnly = setup.pickup_provider === 'none' || (restaurant && !isCollected(restaurant));
    if (isDeliveryOnly) await this.openOrderTypeModal(1, isForced, locationID, restaurant ?? undefined);
    else if (setup.delivery_provider !== 'none') await this.openOrderTypeModal(null, isForced, locationID);
    // At a known restaurant there is nothing left to choose.
    else if (!restaurant) await this.navigation.navigateToLocationsPage();
  }

  private async ask(orderType: 1 | 'delivery' | null, question: Question): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    // If a start was still running, its end would close the question while the guest is answering it.
    this.starts.giveUp();
    const { pickUp, preferred, checkFailed, isForced } = question;
    const { page } = this;
    let isAnswered = false;
    this.isAnswerMissing = false;
    const answer = <T>(start: Promise<T>) => {
      isAnswered = true;
      return start.catch((failure) => {
        isAnswered = false;
        throw failure;
      });
    };
    const form = {
      displayError: signal<string | null>(null),
      isLoading: signal(false),
      chooseDelivery: signal(false),
      selectedLocation: signal<Location | null>(null),
    };
    const pickupLoading = signal(false);
    try {
      const dialog = await this.dialogs.open(
        import('./order-type-modal.component').then((file) => file.OrderTypeModalComponent),
        {
          modalDialogClass: 'condensed-modal',
          ...(isForced && { backdrop: 'static', keyboard: false }),
          inputs: { orderType, preferred, pickupLoading, ...form },
          on: {
            startPickupOrderEmit: () => answer(pickUp()).catch(() => pickupLoading.set(false)),
            startDeliveryOrderEmit: (entry) =>
              showStart(form, entry, answer(this.startDelivery(entry, preferred)), checkFailed),
            startDeliveryWithLocation: (entry) => showStart(form, entry, answer(this.startDelivery(entry))),
            closeModalClicked: () => isForced && answer(this.navigation.navigateToLocationsPage()),
          },
          unless: () => this.page !== page,
        },
      );
      // The question belongs to the page below it. It closes if a link into the app opens another page.
      const leaving = this.router.events
        .pipe(filter((event) => event instanceof NavigationEnd && this.page !== page))
        .subscribe(() => {
          this.isAnswerMissing = !!isForced && !isAnswered;
          dialog?.close();
        });
      Promise.resolve(dialog?.result).then(() => {
        leaving.unsubscribe();
        this.isAsking = false;
      });
    } catch (failure) {
      this.isAsking = false;
      this.tell(failure);
    }
  }

  private async startPickup(locationID: string | null): Promise<void> {
    const { location, handoffType } = this.displayOrder ?? {};
    const isThere = !!locationID && !!location && isNamed(location, locationID);
    // The menu below may already have started a basket with one of the restaurant's ways of picking up.
    const isPickedUp = isThere && handoffType !== undefined && !isSent(handoffType);
    if (!isPickedUp) await firstValueFrom(this.startPickupOrder(locationID ?? undefined));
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
    const start = locationID
      ? this.store.dispatch(new SetOrCreateOrder(locationID, handoffType))
      : throwError(() => new ProviderError('Please select a location first.'));
    return start.pipe(tap({ error: (failure) => this.tell(failure) }));
  }

  private tell(failure: unknown): void {
    this.toast.danger(failureText(failure));
  }
}
