import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { loadArea } from '@app/core/navigation/load-area';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ToastService } from '@app/core/messages/toast.service';
import { failureText } from '@app/core/messages/failure-text';
import { DialogService } from '@app/core/ui/dialog.service';
import { Coordinates } from '@app/records/coordinates';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location, slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { AppStore } from '@app/actions/app-store';
import { SetDeliveryLocations } from '@app/actions/location.actions';
import { SetMenu } from '@app/actions/menu.actions';
import {
  CreateNewOrder,
  SetOrCreateOrder,
  StartOrderForDelivery,
  UpdateDelivery,
} from '@app/actions/order.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { firstValueFrom, tap } from 'rxjs';
import { DeliveryEntry, toDeliveryAddress } from './delivery-entry';
import { HandoffTypeService } from './handoff-type.service';
import { NewestStart } from './newest-start';
import { restoreBasket } from './restore-basket';
import { settleHandoff } from './settle-handoff';
import { askToStartOver } from './transfer-question';

/** If an order starts on one of these pages, the guest stays there. */
const noMenuRoute = ['upsell', 'cart', 'checkout'];

/**
 * Starts orders, from the chosen restaurant to its menu. A start is complete when the basket is ready and the
 * next page is open.
 */
export abstract class OrderStart {
  protected readonly store = inject(AppStore);
  protected readonly router = inject(Router);
  protected readonly navigation = inject(NavigationService);
  protected readonly dialogs = inject(DialogService);
  protected readonly toast = inject(ToastService);
  private readonly handoffs = inject(HandoffTypeService);
  protected readonly starts = new NewestStart();

  /** The address of the next delivery. */
  deliveryAddress: DeliveryAddress | null = null;

  constructor() {
    inject(CurrentMember).left$.subscribe(() => {
      this.starts.giveUp();
      this.deliveryAddress = null;
    });
  }

  /** The current basket. */
  get displayOrder(): Order | null {
    return this.store.snapshot.order.order;
  }

  /** The path of the open page. */
  protected get page(): string {
    return this.router.url.split(/[?#]/)[0];
  }

  /**
   * If the restaurant delivers, even a pickup becomes a delivery, unless the guest comes `fromPickup`. With
   * `HandoffType.loading` the guest hasn't chosen: the handoff of the current order stays, if it is from this
   * restaurant, else it becomes a pickup. If the same start is already running, this waits for it; any other
   * one ends.
   */
  startOrder(
    location: Location,
    fromPickup = false,
    handoffType: HandoffType,
    noRoute = false,
  ): Promise<void> {
    const wanted = [location.locationID, fromPickup, handoffType, noRoute, this.deliveryAddress];
    return this.starts.begin(JSON.stringify(wanted), () =>
      this.start(location, fromPickup, handoffType, noRoute),
    );
  }

  private async start(
    location: Location,
    fromPickup: boolean,
    asked: HandoffType,
    noRoute: boolean,
  ): Promise<void> {
    // Most starts end at the menu, so its code loads while the basket is being prepared.
    loadArea(this.router, 'menu');
    const order = this.displayOrder ?? (await this.starts.step(restoreBasket(this.store)));
    const handoffType = settleHandoff(location, fromPickup, asked, order);

    if (!order) return this.startNewBasket(location, handoffType, noRoute);
    if (order.location.locationID !== location.locationID || order.handoffType !== handoffType) {
      return this.transferBasket(location, handoffType, noRoute);
    }
    if (isSent(handoffType) && this.address !== order.deliveryAddress) {
      return this.changeDeliveryAddress(location, handoffType, noRoute);
    }
    return this.routeToLink(location, handoffType, noRoute);
  }

  async startNewBasket(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    const { locationID } = location;
    await this.run(new SetMenu(locationID, handoffType));
    await this.run(new CreateNewOrder(locationID, handoffType, this.address ?? undefined));
    return this.routeToLink(location, handoffType, noRoute);
  }

  /** Moves the basket to the restaurant. If that isn't possible, asks the guest whether to start over. */
  async transferBasket(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    const { locationID } = location;
    try {
      await this.run(new SetMenu(locationID, handoffType));
      await this.run(
        isSent(handoffType)
          ? new StartOrderForDelivery(locationID, handoffType, this.address!)
          : new SetOrCreateOrder(locationID, handoffType),
      );
    } catch (failure) {
      const refusal = isSent(handoffType) && deliveryRefusal(failure);
      if (refusal) throw new ProviderError(refusal);
      return this.startOver(location, handoffType, noRoute);
    }
    return this.routeToLink(location, handoffType, noRoute);
  }

  /**
   * For a restaurant to which the basket can't move. If there is something in the basket, the guest is asked
   * first.
   */
  startOver(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    return this.displayOrder?.items.length || this.store.snapshot.order.groupOrder
      ? this.showTransferModal(location, handoffType)
      : this.startNewBasket(location, handoffType, noRoute);
  }

  async changeDeliveryAddress(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    await this.run(new SetMenu(location.locationID, handoffType));
    await this.run(new UpdateDelivery(this.address!));
    return this.routeToLink(location, handoffType, noRoute);
  }

  /** Remembers the handoff and opens the next page. */
  async routeToLink(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    this.handoffs.saveHandoffToLocalStorage(String(handoffType));
    const { url } = this.router;
    if (!noRoute && !noMenuRoute.some((page) => url.includes(page))) {
      const isFromCheckout = url.includes('switchTo') && !url.includes('#menu');
      await (isFromCheckout
        ? this.navigation.navigateToCheckoutPage()
        : this.navigation.navigateToMenuPage(slugOf(location)));
    }
    setTimeout(() => this.dialogs.closeAll());
  }

  /** Asks whether to start over at the other restaurant. */
  showTransferModal(location: Location, handoffType: HandoffType): Promise<void> {
    this.dialogs.closeAll();
    return askToStartOver(this.dialogs, {
      startOver: () => this.startNewBasket(location, handoffType),
      stay: () => this.stay(false),
      close: () => this.stay(true),
    });
  }

  /** Returns the basket to where it was. */
  private async stay(noRoute: boolean): Promise<void> {
    if (!this.displayOrder) return;
    const { location, handoffType } = this.displayOrder;
    await this.run(new SetOrCreateOrder(location.locationID, handoffType));
    return this.routeToLink(location, handoffType, noRoute);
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
   * Starts at the preferred restaurant if it delivers to the address, else at the first one that does. By
   * default the restaurant of the current order is preferred.
   */
  async checkDeliveryAddress(entry: DeliveryEntry, preferred = this.displayOrder?.location): Promise<void> {
    const address = toDeliveryAddress(entry);
    this.deliveryAddress = address;
    const search = this.store.dispatch(new SetDeliveryLocations(address as Coordinates, 20, address));
    const { deliveryLocations } = (await firstValueFrom(search)).location;
    const delivering = (deliveryLocations ?? []).filter(({ canDeliver }) => canDeliver);
    const found = delivering.find(({ locationID }) => locationID === preferred?.locationID) ?? delivering[0];
    if (!found) throw new Error('No location Available');
    await this.startOrder(found, false, HandoffType.delivery).catch((cause) => {
      throw new Error('No Location Available', { cause });
    });
    const isStarted = this.displayOrder?.location.locationID === found.locationID;
    if (isStarted && preferred && found.locationID !== preferred.locationID) {
      this.toast.info(
        `${preferred.name} can't deliver to you right now. Your order comes from ${found.name}.`,
      );
    }
  }

  /** If the guest gives no new address, the order keeps its own. */
  private get address(): DeliveryAddress | null | undefined {
    return this.deliveryAddress ?? this.displayOrder?.deliveryAddress;
  }

  /**
   * If the guest goes to another page meanwhile, they stay there. The bars show that the order has started.
   */
  private run(action: object) {
    const { page } = this;
    const step = this.store.dispatch(action).pipe(tap(() => this.page !== page && this.starts.giveUp()));
    return this.starts.step(step);
  }
}

/** The message for a guest to whose address no restaurant delivers. */
function deliveryRefusal(failure: unknown): string | null {
  if (isRefused(failure, 'no-drivers')) {
    return 'Delivery drivers are not available at this time. Please select a different location.';
  }
  const isExplained = isRefused(failure, 'undeliverable') || isRefused(failure, 'unavailable');
  return isExplained ? failureText(failure) : null;
}
