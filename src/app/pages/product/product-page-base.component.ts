import { Directive, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { DialogService } from '@app/core/ui/dialog.service';
import { HandoffType } from '@app/records/handoff-type';
import { isNamed } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { MenuParameters } from '@app/pages/ordering/address/menu-address.service';
import { MenuService } from '@app/pages/ordering/menu.service';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { SetProduct } from '@app/actions/menu.actions';
import { CheckUpsells } from '@app/actions/order.actions';
import { EMPTY, catchError, distinctUntilChanged, filter, map, switchMap, tap } from 'rxjs';
import { ProductBaseComponent } from '@app/pages/ordering/customize/product-base.component';
import { ProductCustomizationService } from '@app/pages/ordering/customize/product-customization.service';

/**
 * The page of the product that the address names. If the query names a basket line, the guest changes that
 * line.
 */
@Directive()
export abstract class ProductPageBaseComponent extends ProductBaseComponent implements OnInit {
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly router = inject(Router);
  private readonly menuService = inject(MenuService);
  private readonly page = inject(PageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly customization = inject(ProductCustomizationService);
  private readonly dialogs = inject(DialogService);

  protected readonly branding = this.store.selectSignal(({ app }) => app.branding);
  protected readonly navbarSettings = this.store.selectSignal(({ app }) => app.navbarSettings);

  private arrival: Promise<void> | null = null;

  ngOnInit(): void {
    this.store.dispatch(new UpdateTitle(this.displayProduct?.name ?? 'Loading Product...'));
    const { id, category, product } = this.route.params as MenuParameters;
    if (!id || !category || !product) {
      // The address `/menu/edit/...` names no restaurant.
      this.router.navigateByUrl(pageSlug('locations'), { replaceUrl: true });
      return;
    }
    this.bringOrder().then(() => {
      // Who is being asked how to order tries again with the answer, all others on the category's page.
      const isAsked = this.dialogs.hasOpen();
      if (this.menuService.hasStartFailed() && !this.displayOrder() && !isAsked) this.openCategory();
    });
    this.store
      .whenSet(({ app }) => app.mainSettings)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ product_page_back_route: toCategory }) =>
        this.store.dispatch(new SetRouteBack(toCategory ? `/menu/${id}/${category}` : `/menu/${id}`)),
      );
    this.store
      .select(({ order }) => order.order)
      .pipe(
        filter((order) => order !== null),
        distinctUntilChanged(hasSameMenu),
        tap((order) => this.checkUpsells(order)),
        switchMap(({ handoffType }) => this.read(id, category, product, handoffType)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((selected) => this.open(selected));
  }

  override async addToCart(): Promise<void> {
    // The order may have ended in the meantime, for example with a sign-out. The product is then added to a
    // new one.
    if (!this.displayOrder()) this.bringOrder();
    if (this.isOrderElsewhere) {
      this.composition.isSaving.set(true);
      await this.bringOrder();
      this.composition.isSaving.set(false);
      // The guest keeps the order at its restaurant, which may not sell this product.
      if (this.isOrderElsewhere) return;
    }
    await super.addToCart();
  }

  protected afterAdd(item: OrderItem): Promise<void> | void {
    if (this.mode.mode === 'tableside') return this.menuService.checkUpsellAndNavigate(item);
    this.menuService.navigateAfterAdd();
  }

  protected afterUpdate(): Promise<boolean> {
    return this.menuService.navigateAfterAdd();
  }

  /** Some vendors put the line back as a new one. The page has to find that, too, when it is loaded again. */
  protected override async readLineAgain(line: OrderItem, before: OrderItem[]): Promise<void> {
    await super.readLineAgain(line, before);
    if (!this.line || this.composition.isLeft) return;
    const address = new URL(location.href);
    address.searchParams.set('basketProdID', String(this.line.orderItemID));
    history.replaceState(history.state, '', address);
  }

  private get isOrderElsewhere(): boolean {
    const order = this.displayOrder();
    return !!order && !isNamed(order.location, this.route.params['id']);
  }

  /** Ends when the order is at the restaurant of the address, or when it is clear that it can't be. */
  private bringOrder(): Promise<void> {
    this.arrival ??= this.menuService
      .checkMenuParameters(this.route.params)
      .finally(() => (this.arrival = null));
    return this.arrival;
  }

  /** The id of the basket line that the guest wants to change. */
  private get lineID(): string | null {
    const { basketProd, basketProdID } = this.route.queryParams;
    return (basketProd && basketProdID) || null;
  }

  private checkUpsells({ orderID }: Order): void {
    if (this.mode.mode === 'tableside') return;
    this.store.tryRun(new CheckUpsells(orderID));
  }

  private read(id: string, category: string, product: string, handoffType: HandoffType) {
    return this.store.dispatch(new SetProduct(id, category, product, handoffType)).pipe(
      map(({ menu }) => menu.selectedProduct),
      filter((selected) => selected !== null),
      catchError((failure: Failure) => {
        // While the guest customizes the product, a lost connection must not close the page. If the
        // restaurant no longer has the product, the menu opens.
        if (!this.displayProduct || isVendorsRefusal(failure)) {
          this.toast.danger(this.errors.productError(failure));
          this.openCategory();
        }
        return EMPTY;
      }),
    );
  }

  /** Back mustn't lead here again. */
  private openCategory(): void {
    const { id, category } = this.route.params;
    this.router.navigateByUrl(pageSlug('menu', id, category), { replaceUrl: true });
  }

  private open(product: Product): void {
    this.page.describe(product.name, { description: product.seoDescription });
    this.analytics.analyticsOnProductCustomize(product, this.displayOrder()?.location ?? null);
    this.customization.clearSelections();
    this.compose(product, this.lineID);
  }
}

/** At another restaurant or with another handoff, the product can have another price or be missing. */
function hasSameMenu(one: Order, other: Order): boolean {
  return one.location.locationID === other.location.locationID && one.handoffType === other.handoffType;
}
