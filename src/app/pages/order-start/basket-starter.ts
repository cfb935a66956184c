import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { loadArea } from '@app/core/navigation/load-area';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { DialogService } from '@app/core/ui/dialog.service';
import { DeliveryAddress, destinationOf } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location, isNamed, slugOf } from '@app/records/location';
import { categorySlug } from '@app/records/menu';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { AppStore } from '@app/actions/app-store';
import { SetMenu } from '@app/actions/menu.actions';
import {
  ClearOrder,
  CreateNewOrder,
  SetOrCreateOrder,
  StartOrderForDelivery,
  UpdateDelivery,
} from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { MoveRefused } from '@app/store/order/basket-errors';
import { CurrentMember } from '@app/store/user/current-member';
import { Observable, tap } from 'rxjs';
import { deliveryRefusal } from './delivery-start';
import { HandoffTypeService } from './handoff-type.service';
import { KnownDeliveryService } from './known-delivery.service';
import { LeavingGroupService } from './leaving-group.service';
import { NewestStart } from './newest-start';
import { pathOf, placeOf } from './order-type-question';
import { settleHandoff } from './settle-handoff';
import { StartRulesService } from './start-rules.service';
import { askToStartOver } from './transfer-question';

/** If an order starts on one of these pages, or below one, the guest stays there. */
const noMenuRoute = [pageSlug('upsell'), pageSlug('cart'), pageSlug('checkout')];

/**
 * Carries out a start once it is known where and how: moves the basket to the restaurant, or begins one there, and
 * opens the next page.
 */
export abstract class BasketStarter {
  protected readonly store = inject(AppStore);
  protected readonly router = inject(Router);
  protected readonly navigation = inject(NavigationService);
  protected readonly dialogs = inject(DialogService);
  protected readonly leaving = inject(LeavingGroupService);
  protected readonly rules = inject(StartRulesService);
  private readonly handoffs = inject(HandoffTypeService);
  protected readonly starts = new NewestStart();

  /** The address of the next delivery. */
  deliveryAddress: DeliveryAddress | null = null;

  constructor() {
    // Has to see the address before the order becomes a pickup.
    inject(KnownDeliveryService);
    const member = inject(CurrentMember);
    member.left$.subscribe(() => this.starts.giveUp());
    member.gone$.subscribe(() => (this.deliveryAddress = null));
  }

  /** The current basket. */
  get displayOrder(): Order | null {
    return this.store.snapshot.order.order;
  }

  /** The path of the open page. */
  protected get page(): string {
    return pathOf(this.router);
  }

  /** A new order would lose something that the guest, or a friend, has chosen. */
  private get isFilled(): boolean {
    return !!this.displayOrder?.items.length || !!this.store.snapshot.order.groupOrder;
  }

  protected async start(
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
    const isHere = order.location.locationID === location.locationID;
    if (this.leaving.joined) {
      return isHere && this.isAsIn(order, asked, handoffType)
        ? this.routeToLink(location, order.handoffType, noRoute)
        : this.showTransferModal(location, handoffType, noRoute);
    }
    if (!isHere || order.handoffType !== handoffType) {
      return this.transferBasket(location, handoffType, noRoute);
    }
    if (isSent(handoffType) && this.address !== order.deliveryAddress) {
      return this.changeDeliveryAddress(location, handoffType, noRoute);
    }
    return this.routeToLink(location, handoffType, noRoute);
  }

  /** Whether a friend gets the order as the host has chosen it. Who has chosen nothing does. */
  private isAsIn(group: Order, asked: HandoffType, handoffType: HandoffType): boolean {
    if (asked === HandoffType.loading) return true;
    if (!isSent(handoffType)) return group.handoffType === handoffType;
    const [own, groups] = [this.address, group.deliveryAddress];
    return isSent(group.handoffType) && !!own && !!groups && destinationOf(own) === destinationOf(groups);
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
      if (this.isFilled) this.expectMoveRefused(failure as Failure, location);
      return this.startOver(location, handoffType, noRoute);
    }
    return this.routeToLink(location, handoffType, noRoute);
  }

  /**
   * Only if the other restaurant doesn't take the basket, a new one helps. In all other cases the guest keeps the
   * basket, and hears why it can't be had in this way, or tries again.
   */
  private expectMoveRefused(failure: Failure, location: Location): void {
    const reason = failure instanceof MoveRefused ? (failure.cause as Failure) : failure;
    if (this.rules.isHere(location) || isRefused(reason, 'unavailable')) throw reason;
    if (!(failure instanceof MoveRefused) && !isVendorsRefusal(failure)) throw failure;
  }

  /**
   * For a restaurant to which the basket can't move. If there is something in the basket, the guest is asked
   * first.
   */
  startOver(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    return this.isFilled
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
    if (!noRoute && !noMenuRoute.some((page) => `${this.page}/`.startsWith(`${page}/`))) {
      const isFromCheckout = url.includes('switchTo') && !url.includes('#menu');
      await (isFromCheckout ? this.navigation.navigateToCheckoutPage() : this.openMenu(location));
    }
    setTimeout(() => this.dialogs.closeAll());
  }

  /**
   * A link to a dish or category stays open if its category is sold in this way. It is read again, since the menu
   * depends on the handoff.
   */
  private async openMenu(location: Location): Promise<void> {
    const { page } = this;
    const [, menu, restaurant, category] = page.split('/');
    const isSold = this.store.snapshot.menu.menu?.categories.some(
      (it) => it.hasAvailableProducts && [categorySlug(it), it.categoryID].includes(category),
    );
    await (menu === 'menu' && isNamed(location, restaurant) && isSold
      ? this.router.navigateByUrl(page, { onSameUrlNavigation: 'reload' })
      : this.navigation.navigateToMenuPage(slugOf(location)));
  }

  /** Asks whether to start over at the other restaurant, or apart from the group that the guest has joined. */
  showTransferModal(location: Location, handoffType: HandoffType, noRoute = false): Promise<void> {
    this.dialogs.closeAll();
    return askToStartOver(this.dialogs, this.leaving.question, {
      startOver: () => this.startNewBasket(location, handoffType, noRoute),
      stay: () => this.stay(false),
      close: () => this.stay(true),
    });
  }

  /** Returns the basket to where it was. */
  private async stay(noRoute: boolean): Promise<void> {
    if (!this.displayOrder) return;
    const { location, handoffType } = this.displayOrder;
    // A group's order hasn't been touched, and the host may have changed it in the meantime.
    if (this.leaving.joined) this.deliveryAddress = null;
    else await this.run(new SetOrCreateOrder(location.locationID, handoffType));
    const isMenuLeft = !noRoute && this.page.startsWith(pageSlug('menu'));
    if (isMenuLeft) {
      // Back mustn't return to the menu that asked.
      await this.router.navigateByUrl(pageSlug('menu', slugOf(location)), { replaceUrl: true });
    }
    return this.routeToLink(location, handoffType, noRoute || isMenuLeft);
  }

  /** If the guest gives no new address, the order keeps its own. A friend's own order doesn't get the group's. */
  private get address(): DeliveryAddress | null | undefined {
    return this.deliveryAddress ?? (this.leaving.joined ? null : this.displayOrder?.deliveryAddress);
  }

  protected run(action: object): Promise<StoreModel> {
    return this.step(this.store.dispatch(action));
  }

  /**
   * If the guest goes to another page meanwhile, they stay there. The bars show that the order has started. Below a
   * question, the page only changes if an outdated link leads on to its menu, where the question still waits.
   */
  protected step<T>(step$: Observable<T>, undo = this.returnTo(this.displayOrder)): Promise<T> {
    const where = this.dialogs.hasOpen() ? placeOf : pathOf;
    const place = where(this.router);
    return this.starts.step(
      step$.pipe(tap(() => where(this.router) !== place && this.starts.giveUp())),
      undo,
    );
  }

  /** Puts the menu and the basket back, in turn after a change that is still on its way. */
  private returnTo(order: Order | null): () => void {
    return () => {
      this.deliveryAddress = order?.deliveryAddress ?? null;
      if (!order) {
        this.store.tryRun(new ClearOrder());
        return;
      }
      const { location, handoffType, deliveryAddress } = order;
      const { locationID } = location;
      this.store.tryRun(new SetMenu(locationID, handoffType));
      this.store.tryRun(
        isSent(handoffType) && deliveryAddress
          ? new StartOrderForDelivery(locationID, handoffType, deliveryAddress)
          : new SetOrCreateOrder(locationID, handoffType),
      );
    };
  }
}
