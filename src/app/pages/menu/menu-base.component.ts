import { DestroyRef, Directive, OnInit, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { SentryService } from '@app/core/analytics/sentry.service';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { Menu } from '@app/integrations/records/menu';
import { MenuView } from '@app/integrations/records/menu-view';
import { Order } from '@app/integrations/records/order';
import { CartService } from '@app/pages/cart/cart.service';
import { SetRouteBack, SwitchMenuView, UpdateTitle } from '@app/store/catalogue/app.actions';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetMenu } from '@app/store/catalogue/menu.actions';
import { StoreModel } from '@app/store/catalogue/store.model';
import { linkedPage } from './linked-page';
import { listedCategories } from './listed-categories';
import { MenuService } from './menu.service';

/** The menu of the restaurant where the guest orders. */
@Directive()
export abstract class MenuBaseComponent implements OnInit {
  private readonly store = inject(AppStore);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly meta = inject(MetaService);
  private readonly monitoring = inject(SentryService);
  private readonly navigation = inject(NavigationService);
  private readonly mobile = inject(MobileService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly mode = inject(ModeService);
  protected readonly menuService = inject(MenuService);
  protected readonly cartService = inject(CartService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly menu = this.store.selectSignal(({ menu }) => menu);
  protected readonly order = this.store.selectSignal(({ order }) => order);
  private readonly user = this.store.selectSignal(({ user }) => user.user);

  /** At a table, also those with nothing to order now. */
  protected readonly categories = computed(() => {
    const { menu, showFullMenu } = this.menu();
    const showAll = showFullMenu || this.mode.mode === 'tableside';
    return menu ? listedCategories(menu.categories, this.user(), showAll) : [];
  });
  protected readonly hidePrice = computed(() => !this.app().navbarSettings?.show_price_in_cart);
  protected readonly showMenuDisplayToggle = computed(() => !!this.app().theme?.[0]?.menu_display_toggle);

  protected hasFailed = false;

  ngOnInit(): void {
    const routeBack = this.mobile.isMobile ? '' : '/locations';
    this.store.dispatch([new UpdateTitle('menu'), new SetRouteBack(routeBack)]);
    this.menuService.checkMenuParameters(this.params);
    this.follow(
      ({ order }) => order.order,
      (order) => this.showOrder(order),
    );
    this.follow(
      ({ menu }) => menu.menu,
      (menu) => this.followLink(menu),
    );
  }

  protected updateMenuDisplay(view: MenuView): void {
    this.store.dispatch(new SwitchMenuView(view));
  }

  protected startGroupOrder(): void {
    localStorage.setItem('returnUrl', 'group-order/start');
    this.navigation.navigateToStartGroupOrderPage();
  }

  /** Opens the basket in the kiosk's bar. */
  protected readonly clickCart = () => document.getElementById('cartButton')?.click();

  protected loadMenu(): void {
    const { location, handoffType } = this.order().order!;
    this.store.dispatch(new SetMenu(location.locationID, handoffType)).subscribe({
      next: () => (this.hasFailed = false),
      error: () => (this.hasFailed = true),
    });
  }

  private showOrder({ location }: Order): void {
    const { name, address } = location;
    const place = `${address.city}, ${address.state} ${address.zipCode}`;
    const title = `${name} : ${place}`;
    this.monitoring.setTransactionName(title);
    this.meta.manualUpdate({
      title,
      description: `Online ordering menu for ${name} located at ${address.address1} ${place}`,
      keywords: null,
    });
    setTimeout(() => (globalThis.prerenderReady = true), 1000);
    this.loadMenu();
  }

  /** Takes up what a link into the app named, once the menu is that of the restaurant in the address. */
  private followLink(menu: Menu): void {
    const { locationID, slugURL } = this.order().order?.location ?? {};
    const { id = locationID } = this.params;
    if (locationID !== menu.menuID || ![locationID, slugURL].includes(id)) return;

    const page = linkedPage(menu, { product: takeKept('product'), category: takeKept('category') });
    if (!page) return;
    const [category, product] = page;
    this.navigation.navigateToMenuPage(this.menuService.restaurantID, category, product, 'modify');
  }

  private follow<T>(pick: (state: StoreModel) => T, use: (value: NonNullable<T>) => void): void {
    this.store
      .select(pick)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((value) => value && use(value));
  }
}

function takeKept(key: string): string | null {
  const value = sessionStorage.getItem(key);
  sessionStorage.removeItem(key);
  return value;
}
