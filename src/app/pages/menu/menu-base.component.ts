/*
 * Follows the order in the store, loads the menu that belongs to it, and then opens the page that
 * a link into the app has named. At the start it sets the way back, has the menu service check the
 * address, and subscribes to the order and to the menu. An order that arrives sets the page's
 * title and loads its menu. The signals kept here and the menu service's answers are turned by
 * `missing` into the one reason for which no menu is shown. Trying again either loads the menu
 * alone or repeats the check of the address.
 */
import { DestroyRef, Directive, OnInit, computed, inject, signal } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { Kept } from '@app/core/storage/kept';
import { remembered } from '@app/core/storage/remembered';
import { Menu } from '@app/records/menu';
import { Order } from '@app/records/order';
import { SetRouteBack } from '@app/actions/app.actions';
import { SetMenu } from '@app/actions/menu.actions';
import { linkedPage } from './linked-page';
import { listedCategories } from '@app/pages/ordering/products/listed-categories';
import { MissingMenu } from './menu-loading.component';
import { MenuPageBaseComponent } from './menu-page-base.component';

/** The menu of the restaurant at which the guest orders. */
@Directive()
export abstract class MenuBaseComponent extends MenuPageBaseComponent implements OnInit {
  private readonly navigation = inject(NavigationService);
  private readonly mobile = inject(MobileService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Empty as soon as the order is over or the guest can't order here, even if a menu is still in
   * the store.
   */
  protected readonly categories = computed(() => {
    const { menu, showFullMenu } = this.menu();
    return menu && !this.isOver() && !this.cannotOrderHere()
      ? listedCategories(menu.categories, this.user(), showFullMenu)
      : [];
  });

  /**
   * Tells an order that has gone from one that hasn't come yet. Both are missing in the store, but
   * only the first counts as over. It is never set back.
   */
  private readonly hasBegun = signal(false);
  private readonly isOver = computed(() => this.hasBegun() && !this.order().order);
  private readonly hasMenuFailed = signal(false);

  ngOnInit(): void {
    const routeBack = this.mobile.isMobile ? '' : '/locations';
    this.store.dispatch(new SetRouteBack(routeBack));
    this.menuService.checkMenuParameters(this.params);
    this.store.follow(
      ({ order }) => order.order,
      (order) => {
        this.hasBegun.set(true);
        this.introduce(order);
        this.loadMenu(order);
      },
      this.destroyRef,
    );
    this.store.follow(
      ({ menu }) => menu.menu,
      (menu) => this.followLink(menu),
      this.destroyRef,
    );
  }

  /** Guests have to sign in first, and then return. */
  protected async startGroupOrder(): Promise<void> {
    // Set before navigating, so that it is there if the guest is sent to sign in. Once the page
    // has been reached, it has to go, or a later sign-in would lead there.
    remembered.returnUrl.set('group-order/start');
    if (await this.navigation.navigateToStartGroupOrderPage()) remembered.returnUrl.clear();
  }

  /**
   * The first reason that applies wins: a restaurant without online orders outranks a failure, and
   * a failure outranks an order that is over. "empty" needs a menu and an order that fits the
   * address; what remains is still loading.
   */
  protected get missing(): MissingMenu {
    if (this.menuService.takesNoOrders()) return 'closed';
    if (this.hasMenuFailed() || this.menuService.hasStartFailed()) return 'failed';
    if (this.isOver()) return 'over';
    return this.menu().menu && !this.cannotOrderHere() ? 'empty' : 'loading';
  }

  protected tryAgain(): void {
    // With a fitting order, only the menu has to be read again. Otherwise the check of the address
    // is what has to bring one.
    const { order } = this.order();
    if (order && !this.cannotOrderHere()) this.loadMenu(order);
    else this.menuService.checkMenuParameters(this.params);
  }

  private introduce({ location }: Order): void {
    // Empty parts are left out together with their separators: without a state, the place is "San
    // Antonio, 78207", and without city, state and zip code the title is the name alone.
    const { name, address } = location;
    const region = [address.state, address.zipCode].filter(Boolean).join(' ');
    const place = [address.city, region].filter(Boolean).join(', ');
    this.page.describe([name, place].filter(Boolean).join(' : '), {
      description: `Online ordering menu for ${name} located at ${address.address1} ${place}`,
    });
  }

  private loadMenu({ location, handoffType }: Order): void {
    // Cleared first, so that another attempt shows as loading and not as the old failure.
    this.hasMenuFailed.set(false);
    this.store.dispatch(new SetMenu(location.locationID, handoffType)).subscribe({
      error: () => this.hasMenuFailed.set(true),
    });
  }

  /**
   * Opens the product or category that a link into the app has named. Waits until the menu is that of the
   * restaurant in the address.
   */
  private followLink(menu: Menu): void {
    // The address may name the restaurant by id or by slug, or not at all, in which case the
    // order's id is used. Returning here leaves the link stored, for the menu that fits.
    const { locationID, slugURL } = this.order().order?.location ?? {};
    const { id = locationID } = this.params;
    if (locationID !== (menu.locationID ?? menu.menuID) || ![locationID, slugURL].includes(id)) return;

    // Both are taken, even if only one is used or the menu has neither, so a link is tried once.
    const page = linkedPage(menu, {
      product: take(remembered.linkedProduct),
      category: take(remembered.linkedCategory),
    });
    if (!page) return;
    const [category, product] = page;
    this.navigation.navigateToMenuPage(this.menuService.restaurantID(), category, product, 'modify');
  }
}

/**
 * Reads and forgets in one step.
 */
function take(kept: Kept<string>): string | null {
  const value = kept.get();
  kept.clear();
  return value;
}
