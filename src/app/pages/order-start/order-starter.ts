/*
 * Gets a basket to the wanted restaurant and handoff, then opens the menu or the checkout. `start`
 * compares the current order, restored first if there is none at hand, with what is wanted: it
 * creates a basket, moves it, sends another address or changes nothing. A change sets the menu
 * before it touches the order, and a finished one goes on to `routeToLink`. The delivery address
 * isn't passed along but read from the shared `OrderTypeService`, so it must be set there before a
 * start.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/texts/failure-text';
import { Failure } from '@app/core/texts/vendor-failure';
import { DialogService } from '@app/core/ui/dialog.service';
import { Coordinates } from '@app/integrations/records/coordinates';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location, slugOf } from '@app/integrations/records/location';
import { ProviderError } from '@app/integrations/records/provider-error';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetDeliveryLocations } from '@app/store/catalogue/location.actions';
import { SetMenu } from '@app/store/catalogue/menu.actions';
import {
  CreateNewOrder,
  SetOrCreateOrder,
  StartOrderForDelivery,
  UpdateDelivery,
} from '@app/store/catalogue/order.actions';
import { firstValueFrom } from 'rxjs';
import { DeliveryEntry, toDeliveryAddress } from './delivery-entry';
import { HandoffTypeService } from './handoff-type.service';
import { OrderTypeService } from './order-type.service';
import { restoreBasket } from './restore-basket';
import { settleHandoff } from './settle-handoff';

/** Who starts an order from these pages stays there. */
const noMenuRoute = ['upsell', 'cart', 'checkout'];

/** Puts a basket where the guest wants to order, and leads them on from there. */
@Injectable({ providedIn: 'root' })
export class OrderStarter {
  /**
   * Holds the current order and the address of the next delivery. This class writes the address
   * only in `startNearest`.
   */
  private readonly orders = inject(OrderTypeService);
  private readonly handoffs = inject(HandoffTypeService);
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(DialogService);

  async start(location: Location, fromPickup: boolean, asked: HandoffType, noRoute: boolean): Promise<void> {
    // Where most starts lead: downloaded while the basket is being set.
    import('@app/pages/menu/menu.routes').catch(() => {});
    const handoffType = settleHandoff(location, fromPickup, asked);
    const order = this.orders.displayOrder ?? (await firstValueFrom(restoreBasket(this.store)));
    // Addresses are compared by identity, so another object with the same contents is sent again.
    // Without a new address, `address` yields the order's own object, and nothing is sent.
    if (!order) {
      await this.createBasket(location, handoffType);
    } else if (order.location.locationID !== location.locationID || order.handoffType !== handoffType) {
      // For a pickup this is undefined, so the default of `transferBasket` applies: no failure
      // counts as a refusal, and the guest may start over.
      const refusalOf = isSent(handoffType) ? deliveryRefusal : undefined;
      return this.transferBasket(location, handoffType, noRoute, refusalOf);
    } else if (isSent(handoffType) && this.address !== order.deliveryAddress) {
      await this.sendAddress(location, handoffType);
    }
    return this.routeToLink(location, handoffType, noRoute);
  }

  async startNearest(entry: DeliveryEntry): Promise<void> {
    const address = toDeliveryAddress(entry);
    // Must come before `start`, which takes the address for the basket from here. It stays set
    // even if no restaurant is found.
    this.orders.deliveryAddress = address;
    const { location } = await this.run(new SetDeliveryLocations(address as Coordinates, 20, address));
    // Takes the first entry that can deliver, in the order of the list; nothing is sorted here.
    const nearest = location.deliveryLocations?.find(({ canDeliver }) => canDeliver);
    if (!nearest) throw new Error('No location Available');
    // Whatever stops the start, even a refusal with its own text, reaches the caller as this one
    // message.
    await this.start(nearest, false, HandoffType.delivery, false).catch(() => {
      throw new Error('No Location Available');
    });
  }

  /**
   * Where the basket can't go, the guest decides, unless the failure is a refusal that says enough. An empty one is
   * simply left behind.
   */
  async transferBasket(
    location: Location,
    handoffType: HandoffType,
    noRoute: boolean,
    refusalOf: (failure: Failure) => string | null = () => null,
  ): Promise<void> {
    // Only the move is inside the `try`. If opening the next page fails, the basket has already
    // moved and must not be replaced by a new one.
    try {
      await this.moveBasket(location, handoffType);
    } catch (failure) {
      const refusal = refusalOf(failure as Failure);
      if (refusal) throw new ProviderError(refusal);
      // `noRoute` ends here, because each answer in the dialog decides for itself where to go.
      if (this.orders.displayOrder?.items.length) return this.showTransferModal(location, handoffType);
      await this.createBasket(location, handoffType);
    }
    return this.routeToLink(location, handoffType, noRoute);
  }

  async changeDeliveryAddress(location: Location, handoffType: HandoffType, noRoute: boolean): Promise<void> {
    await this.sendAddress(location, handoffType).catch(failWithoutReason);
    return this.routeToLink(location, handoffType, noRoute);
  }

  async startNewBasket(location: Location, handoffType: HandoffType, noRoute: boolean): Promise<void> {
    await this.createBasket(location, handoffType).catch(failWithoutReason);
    return this.routeToLink(location, handoffType, noRoute);
  }

  async showTransferModal(location: Location, handoffType: HandoffType): Promise<void> {
    this.dialogs.closeAll();
    const isLoading = signal(false);
    const errorMessage = signal('');
    // Settles with the first outcome of an answer, or rejects if the dialog can't be opened.
    return new Promise((resolve, reject) => {
      let isAnswered = false;
      const answer = async (steps: Promise<void>) => {
        // Set before waiting: success closes the dialog through `routeToLink`, and that closing
        // must not count as a no and call `stay`.
        isAnswered = true;
        isLoading.set(true);
        errorMessage.set('');
        try {
          await steps;
          resolve();
        } catch (failure) {
          // The dialog stays open with the message. If the guest now closes it, that counts as a
          // no again and the basket goes back.
          isAnswered = false;
          errorMessage.set(failureText(failure));
          reject(failure);
        }
        isLoading.set(false);
      };
      this.dialogs
        .open(
          import('./transfer-order-modal.component').then((file) => file.TransferOrderModalComponent),
          {
            inputs: { isLoading, errorMessage },
            on: {
              confirmChangeEmit: () => answer(this.startOver(location, handoffType)),
              keepOldLocationEmit: () => answer(this.stay(false)),
            },
          },
        )
        .then(({ result }) => result)
        // Closing the dialog says no, too, but leads nowhere.
        .then(() => {
          if (!isAnswered) answer(this.stay(true));
        })
        .catch(reject);
    });
  }

  async routeToLink(location: Location, handoffType: HandoffType, noRoute: boolean): Promise<void> {
    // Saved even if the guest stays on the page.
    this.handoffs.saveHandoffToLocalStorage(String(handoffType));
    const { url } = this.router;
    if (!noRoute && !noMenuRoute.some((page) => url.includes(page))) {
      // With `/locations?switchTo=1` the guest goes to the checkout, with
      // `/locations?switchTo=1#menu` to the menu. `/cart?switchTo=1` doesn't get this far, as it
      // contains `cart`.
      const isFromCheckout = url.includes('switchTo') && !url.includes('#menu');
      await (isFromCheckout
        ? this.navigation.navigateToCheckoutPage()
        : this.navigation.navigateToMenuPage(slugOf(location)));
    }
    // The timer runs after the pending promise steps, so whoever awaits this method can finish
    // before the dialogs close.
    setTimeout(() => this.dialogs.closeAll());
  }

  /** Without a new address the order keeps its own. */
  private get address(): DeliveryAddress | null | undefined {
    return this.orders.deliveryAddress ?? this.orders.displayOrder?.deliveryAddress;
  }

  private async createBasket({ locationID }: Location, handoffType: HandoffType): Promise<void> {
    // Each step waits for the one before, so if the menu fails, no order is created.
    await this.run(new SetMenu(locationID, handoffType));
    await this.run(new CreateNewOrder(locationID, handoffType, this.address ?? undefined));
  }

  private async sendAddress({ locationID }: Location, handoffType: HandoffType): Promise<void> {
    await this.run(new SetMenu(locationID, handoffType));
    // Needs an address, either a new one or the order's own; the `!` doesn't check that.
    await this.run(new UpdateDelivery(this.address!));
  }

  private async moveBasket({ locationID }: Location, handoffType: HandoffType): Promise<void> {
    await this.run(new SetMenu(locationID, handoffType));
    await this.run(
      isSent(handoffType)
        ? new StartOrderForDelivery(locationID, handoffType, this.address!)
        : new SetOrCreateOrder(locationID, handoffType),
    );
  }

  /**
   * Unlike `startNewBasket`, this lets the failure through unchanged, because the dialog shows its
   * text.
   */
  private async startOver(location: Location, handoffType: HandoffType): Promise<void> {
    await this.createBasket(location, handoffType);
    return this.routeToLink(location, handoffType, false);
  }

  /** Puts the basket back where it was. */
  private async stay(noRoute: boolean): Promise<void> {
    const order = this.orders.displayOrder;
    // Without an order there is nothing to put back, so the answer counts as done and no page
    // opens.
    if (!order) return;
    const { location, handoffType } = order;
    await this.run(new SetOrCreateOrder(location.locationID, handoffType));
    return this.routeToLink(location, handoffType, noRoute);
  }

  private run(action: object) {
    // Rejects if the action fails, which is what the `catch` blocks above rely on. The value is
    // the state after the action, from which `startNearest` reads the restaurants.
    return firstValueFrom(this.store.dispatch(action));
  }
}

/** Drops the reason: whoever asked has words of their own. */
function failWithoutReason(): never {
  throw new Error('Error');
}

/** What to tell a guest to whose address nobody delivers. */
function deliveryRefusal({ error: answer }: Failure): string | null {
  // A failure without a message becomes an empty text, matches neither phrase and yields null, so
  // `transferBasket` goes on to ask or to start over.
  const message = answer?.message ?? '';
  if (message.toLowerCase().includes('no delivery services')) {
    return 'Delivery drivers are not available at this time. Please select a different location.';
  }
  // Case matters only for the result: "Address Not Available" matches and is shown just as it
  // came.
  return message.toLowerCase().includes('not available') ? message : null;
}
