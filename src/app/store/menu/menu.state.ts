/*
 * Loads menus, categories and products into the menu slice for the pages that show them. Category
 * and product actions go through a menu first, since names from the address have to be turned into
 * the vendor's ids. Before asking, want() notes for a field what it waits for, and its result is
 * checked before an answer is written, so overtaken answers are dropped. When a product may be
 * gone, the menu is read anew and the product is tried once more.
 */
import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { Failure, mayBeGone } from '@app/core/messages/vendor-failure';
import { ContentProviderService } from '@app/core/providers/content-provider.service';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { HandoffType } from '@app/records/handoff-type';
import { Category, Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { AppStore } from '@app/actions/app-store';
import { SetCategory, SetMenu, SetProduct, SetStaticMenu, ToggleFullMenu } from '@app/actions/menu.actions';
import { UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { MenuContext, MenuStateModel, menuDefaults } from '@app/actions/menu-state.model';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { Observable, catchError, filter, forkJoin, map, of, retry, switchMap, tap } from 'rxjs';
import { arranged, find, isAllAvailable, withChoices } from './menus';
import { PlaceOnMenu, placeOnMenu } from './place-on-menu';

/**
 * The fields that want() clears and guards.
 */
type LoadedField = 'menu' | 'selectedCategory' | 'selectedProduct';

@State<MenuStateModel>({ name: 'menu', defaults: menuDefaults })
@Injectable()
export class MenuState implements NgxsOnInit {
  private readonly store = inject(AppStore);
  private readonly menuProvider = inject(MenuProviderService);
  private readonly cms = inject(ContentProviderService);
  private readonly analytics = inject(AnalyticsService);
  private readonly outdatedMenu = inject(OutdatedMenu);

  /**
   * What each field waits for at present. A newer request replaces the entry, and that is how the
   * checks handed out earlier learn that they are overtaken.
   */
  private readonly wanted: Partial<Record<LoadedField, { subject: string; handoffType: HandoffType }>> = {};

  ngxsOnInit() {
    this.store.dispatch(new SetStaticMenu());
  }

  @Action(SetMenu)
  setMenu(ctx: MenuContext, { locationID, handoffType }: SetMenu) {
    return this.loadMenu(ctx, locationID, handoffType);
  }

  /** Reads the category's products with their options, since guests order from the list. */
  @Action(SetCategory)
  setCategory(ctx: MenuContext, { locationID, handoffType, categoryName }: SetCategory) {
    // Runs before anything is read, so the old category vanishes at once. The first check below
    // saves the requests for options if the guest has moved on, and the second drops products that
    // come too late.
    const isWanted = this.want(ctx, 'selectedCategory', handoffType, locationID, categoryName);
    return this.loadMenu(ctx, locationID, handoffType).pipe(
      filter(isWanted),
      switchMap(({ menuID, categories }) => {
        const category = find(categories, categoryName);
        return this.loadProducts(locationID, handoffType, menuID, category).pipe(
          map((products) => ({ ...category, products })),
        );
      }),
      filter(isWanted),
      tap((category) => {
        this.analytics.analyticsOnCategoryView(category.products, this.orderLocation);
        ctx.patchState({ selectedCategory: category });
      }),
    );
  }

  @Action(SetProduct)
  setProduct(ctx: MenuContext, { locationID, categoryName, productName, handoffType }: SetProduct) {
    const isWanted = this.want(ctx, 'selectedProduct', handoffType, locationID, categoryName, productName);
    // These three stay outside the pipe, so that the second attempt knows what the first one found
    // and why it failed.
    let place: PlaceOnMenu = [categoryName, productName];
    let refusal: Failure | null = null;
    let askedIDs = '';
    return this.menuProvider
      .ask((provider) =>
        provider.getMenuByHandoffType(locationID, handoffType).pipe(
          filter(isWanted),
          switchMap((menu) => {
            const { categoryID, products } = find(menu.categories, place[0]);
            const product = find(products, place[1]);
            // Remembers the dish by a name that lasts. If the address held an id, the second
            // attempt can still find the dish on a menu with new ids.
            place = placeOnMenu(product, menu) ?? place;
            const ids = [menu.menuID, categoryID, product.productID] as const;
            // The new menu names the same ids, so asking again would be in vain. The first failure
            // goes to the caller, as no further retry is left.
            if (refusal && `${ids}` === askedIDs) throw refusal;
            askedIDs = `${ids}`;
            // Counted on the first attempt only, so that one click isn't reported twice.
            if (!refusal) this.analytics.analyticsOnProductClick(product, this.orderLocation);
            return provider.getProduct(locationID, handoffType, ...ids);
          }),
        ),
      )
      .pipe(
        // The remembered menu can be an old one. Then the product has another id by now.
        retry({
          count: 1,
          delay: (failure: Failure) => {
            // Throwing here ends the retry, so other failures reach the caller unchanged.
            if (!mayBeGone(failure)) throw failure;
            refusal = failure;
            // The second attempt starts when this promise resolves, thus after the menu was
            // declared outdated.
            return this.readAnew();
          },
        }),
        filter(isWanted),
        tap((product) => ctx.patchState({ selectedProduct: product })),
      );
  }

  /** The menu for guests who haven't chosen a restaurant. */
  @Action(SetStaticMenu)
  setStaticMenu(ctx: MenuContext) {
    // The content service marks the location whose menu is shown. If none is marked, staticMenu
    // becomes null and the vendor isn't asked.
    return this.menuProvider
      .ask((provider) =>
        this.cms.getService().pipe(
          switchMap((cms) => cms.getLocations()),
          map((locations) => locations.find(({ is_static_menu }) => is_static_menu)),
          switchMap((location) =>
            location ? provider.getMenuByHandoffType(location.menu_id, HandoffType.pickup) : of(null),
          ),
        ),
      )
      .pipe(tap((menu) => ctx.patchState({ staticMenu: menu })));
  }

  @Action(ToggleFullMenu)
  toggleFullMenu(ctx: MenuContext) {
    ctx.patchState({ showFullMenu: !ctx.getState().showFullMenu });
  }

  /** What the guest sees may not be on the menu any more. The basket's lines name products of the menu, too. */
  private async readAnew(): Promise<void> {
    // Comes first, so that the menu read below isn't the remembered one.
    this.outdatedMenu.next();
    const { order } = this.store.snapshot.order;
    if (!order) return;
    await Promise.all([
      this.store.tryRun(new SetMenu(order.location.locationID, order.handoffType)),
      this.store.tryRun(new UpdateToMostCurrentBasket(null)),
    ]);
  }

  private loadMenu(ctx: MenuContext, location: string, handoffType: HandoffType): Observable<Menu> {
    const isWanted = this.want(ctx, 'menu', handoffType, location);
    return this.menuProvider
      .ask((provider) => provider.getMenuByHandoffType(location, handoffType))
      .pipe(
        map(arranged),
        tap((menu) => {
          // Only the writing is guarded. The menu itself is passed on even if another one is
          // wanted by now, because setCategory() has its own check and may still need it.
          if (isWanted()) ctx.patchState({ menu, allProductsAlwaysAvailable: isAllAvailable(menu) });
        }),
      );
  }

  private loadProducts(
    location: string,
    handoffType: HandoffType,
    menuID: string,
    { categoryID, products }: Category,
  ): Observable<Product[]> {
    // forkJoin() of an empty list ends without a value, so an empty category would never be shown.
    if (!products.length) return of([]);
    // Products are read side by side and come back in the menu's order. forkJoin() fails as a
    // whole if one of them fails, so failures are caught for each product.
    return this.menuProvider.ask((provider) =>
      forkJoin(
        products.map((product) =>
          provider.getProduct(location, handoffType, menuID, categoryID, product.productID).pipe(
            map(withChoices),
            // One dish that can't be read must not close its category. The card tries again.
            catchError(() => of(product)),
          ),
        ),
      ),
    );
  }

  /**
   * Prepares a field for a new answer. It keeps its value if the same thing is read again, else it is cleared
   * at once, so that no old price stands under a new name. The result tells whether the field still waits for
   * this answer.
   */
  private want(
    ctx: MenuContext,
    field: LoadedField,
    handoffType: HandoffType,
    location: string,
    ...names: string[]
  ): () => boolean {
    // Pages may name the restaurant by its slug, too.
    const { staticLocations } = this.store.snapshot.location;
    const restaurant = staticLocations?.find(({ slugURL }) => slugURL === location);
    // With the list loaded, "riverside" and "101" become the same subject, so changing between
    // them clears nothing. Without a match the given name is used.
    const subject = [restaurant?.locationID ?? location, ...names].join('/');

    // Has to come before the new entry is stored. Another handoff type alone doesn't clear the
    // field, but it does overtake the earlier answer.
    if (this.wanted[field]?.subject !== subject) ctx.patchState({ [field]: null });
    this.wanted[field] = { subject, handoffType };
    // Compares values, so two equal requests in a row both count as wanted.
    return () => this.wanted[field]?.subject === subject && this.wanted[field].handoffType === handoffType;
  }

  /**
   * The restaurant of the present order, which needn't be the one whose menu is read. Null without
   * an order.
   */
  private get orderLocation() {
    return this.store.snapshot.order.order?.location ?? null;
  }
}
