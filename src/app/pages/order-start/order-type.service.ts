import { Injectable, inject, signal } from '@angular/core';
import { NavigationEnd } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { isCollected } from '@app/core/geo/is-collected';
import { PlatformService } from '@app/core/platform/platform.service';
import { LocationService } from '@app/core/providers/location.service';
import { failureText } from '@app/core/messages/failure-text';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location, isNamed } from '@app/integrations/records/location';
import { ProviderError } from '@app/integrations/records/provider-error';
import { SavedAddress } from '@app/integrations/records/saved-address';
import { SetOrCreateOrder } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { Observable, filter, firstValueFrom, tap, throwError } from 'rxjs';
import { OrderStart } from './order-start';
import { showStart } from './delivery-start';

interface Question {
  /** The guest would rather pick the order up. */
  pickUp: () => Promise<void>;
  /** The restaurant that a delivery comes from, if it delivers there. */
  preferred?: Location;
  /** What to say when no restaurant can be found for the address, in place of the usual words. */
  checkFailed?: string;
  /** The guest has to answer, or go back to the list of restaurants. */
  isForced?: boolean;
}

/** The one way into ordering. What asks the guest is settled when the question is on the screen. */
@Injectable({ providedIn: 'root' })
export class OrderTypeService extends OrderStart {
  private readonly directus = inject(DirectusService);
  private readonly platform = inject(PlatformService);
  private readonly locations = inject(LocationService);

  /** Id or slug of the restaurant where a guest without a basket wants to order. */
  locationID: string | null = null;
  /** A question that had to be answered went away with its page, which the guest left by a link into the app. */
  isAnswerMissing = false;
  /** Or about to be. A second tap opens no second dialog. */
  private isAsking = false;

  /** A pickup stands for everything that guests fetch themselves. */
  startOrderFromSaved(savedAddress: SavedAddress, noRoute = false): Promise<void> {
    const { orderType, location, address } = savedAddress;
    if (orderType === 'pickup') return this.startOrder(location, true, HandoffType.loading, noRoute);
    this.deliveryAddress = address as DeliveryAddress;
    return this.startOrder(location, false, HandoffType.delivery, noRoute);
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

  /** Asks where to deliver. The order comes from the preferred restaurant, if that delivers there. */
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

  /** Lets the guest choose how to order. When forced, the only other way leads to the list of restaurants. */
  async setNewOrderType(isForced: boolean, locationID?: string): Promise<void> {
    try {
      // Phone apps can leave ordering to the vendor's own pages.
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

  /** 1 asks for the delivery address at once. */
  openOrderTypeModal(orderType: 1 | null, isForced: boolean, locationID = this.locationID): Promise<void> {
    return this.ask(orderType, {
      // One that begins with the delivery form is for a place where nothing can be picked up.
      pickUp: () => (isForced && !orderType ? this.startPickup(locationID) : this.findPickup()),
      isForced,
    });
  }

  /** Asks only what the brand leaves open. */
  private async chooseType(isForced: boolean, locationID?: string): Promise<void> {
    const setup = await firstValueFrom(this.store.whenSet(({ app }) => app.vendorSetup));
    const restaurant = locationID
      ? await firstValueFrom(this.locations.findOffer(locationID), { defaultValue: null }).catch(() => null)
      : null;
    if (restaurant && !restaurant.isLive) return;
    const isDeliveryOnly = setup.pickup_provider === 'none' || (restaurant && !isCollected(restaurant));
    if (isDeliveryOnly) await this.openOrderTypeModal(1, isForced);
    else if (setup.delivery_provider === 'none') await this.navigation.navigateToLocationsPage();
    else await this.openOrderTypeModal(null, isForced, locationID);
  }

  private async ask(orderType: 1 | 'delivery' | null, question: Question): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    // One that is still under way would close the question with its answer half typed.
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
      // The question is about the page below, which a link into the app can leave.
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
    // The menu below has begun a basket, in the way in which the restaurant hands orders over.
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

  /** The page behind the dialog gets the time to appear. */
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
