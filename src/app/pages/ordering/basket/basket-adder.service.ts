import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppStore } from '@app/actions/app-store';
import { AddToOrder, CheckProductUpsells } from '@app/actions/order.actions';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { MobileService } from '@app/core/mode/mobile.service';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { HapticsService } from '@app/core/platform/haptics.service';
import { toOrderItem } from '@app/core/utility/order-item';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { ProviderError } from '@app/records/provider-error';
import { Composed } from '@app/pages/ordering/customize/composition';
import { ConfiguredOptions } from '@app/pages/ordering/customize/rules/chosen-options';
import { usualOptions } from '@app/pages/ordering/customize/rules/proposals';
import { CurrentMember } from '@app/store/user/current-member';
import { Observable, defer, map, of, switchMap, takeUntil, tap } from 'rxjs';
import { OrderPlaceService } from '../order-place.service';
import { MenuProductsService } from '../products/menu-products.service';
import { AgeCheckService } from './age-check.service';

/** The guest is too young for alcohol, or hasn't answered. */
export class AgeRefusal extends ProviderError {
  constructor() {
    super('Must be 21 or older to order alcohol');
  }
}

/** Adds products to the basket with one tap, and opens the next page. */
@Injectable()
export class BasketAdderService {
  private readonly store = inject(AppStore);
  private readonly ageCheck = inject(AgeCheckService);
  private readonly navigation = inject(NavigationService);
  private readonly mode = inject(ModeService);
  private readonly mobile = inject(MobileService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly haptics = inject(HapticsService);
  private readonly member = inject(CurrentMember);
  private readonly place = inject(OrderPlaceService);
  private readonly products = inject(MenuProductsService);

  /** What was composed in a sheet and then refused. The sheet has closed by then, and opens with it again. */
  refused: Composed | null = null;

  constructor() {
    // With the next basket it is another order, or another guest's.
    this.store
      .select(({ order }) => order.order?.orderID)
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.refused = null));
  }

  /** Adds the product with its usual options. Completes when it is added, and fails if it can't be. */
  addProductToCart(product: Product): Observable<unknown> {
    const addition = this.usualItem(product).pipe(
      switchMap((item) => this.cartActionCheckIfAlcohol(product, item)),
    );
    return this.place.whileAdding(product.productID, addition);
  }

  /** Adds the product with preset options. Completes when it is added, and fails if it can't be. */
  addConfiguredProductToCart(
    { product, options }: ConfiguredOptions<Product>,
    quantity = 1,
  ): Observable<unknown> {
    const item = toOrderItem(product, options, quantity);
    return this.place.whileAdding(product.productID, this.cartActionCheckIfAlcohol(product, item));
  }

  /** Adds the product with its usual options. For cards that don't show the progress. */
  addToOrderClicked(product: Product): void {
    const addition = this.usualItem(product).pipe(
      switchMap((item) => this.runAddToCartAction(product, item)),
    );
    this.place.whileAdding(product.productID, addition).subscribe({
      error: (failure) => this.toast.danger(this.errors.productError(failure)),
    });
  }

  async checkIfAlcohol(product: Product): Promise<void> {
    if (await this.ageCheck.passes(product)) this.addToOrderClicked(product);
  }

  /** Also fails if the guest may not buy alcohol. */
  cartActionCheckIfAlcohol(product: Product, item: OrderItem): Observable<unknown> {
    return defer(() => this.ageCheck.passes(product)).pipe(
      switchMap((isOldEnough) => {
        if (isOldEnough) return this.runAddToCartAction(product, item);
        throw new AgeRefusal();
      }),
    );
  }

  runAddToCartAction(product: Product, item: OrderItem): Observable<unknown> {
    return defer(() => {
      const guestName = this.place.isGroupOrder() ? this.place.userName : null;
      return this.store.dispatch(new AddToOrder({ ...item, guestName }));
    }).pipe(
      // After a sign-out the member's basket is gone.
      takeUntil(this.member.left$),
      tap(() => {
        this.refused = null;
        this.addToCartSuccess(product);
      }),
    );
  }

  addToCartSuccess({ name }: Product): void {
    this.haptics.success();
    this.toast.success(`${name} added to order`);
  }

  /** Phones open the basket. Other screens already show it beside the menu, and tables and kiosks go on there. */
  navigateAfterAdd(): Promise<boolean> {
    const restaurant = this.place.restaurantID();
    const isOwnPhone = this.mobile.isMobile && !isAtRestaurant(this.mode.mode);
    return isOwnPhone
      ? this.navigation.navigateToCartPage(restaurant)
      : this.navigation.navigateToMenuPage(restaurant);
  }

  /** Offers products that go with this one, if there are any. */
  async checkUpsellAndNavigate({ name }: OrderItem): Promise<void> {
    const { page } = this.place;
    const state = await this.store.tryRun(new CheckProductUpsells(name));
    if (this.place.page !== page) return;
    if (state?.order.upsells?.items.length) await this.navigation.navigateToUpsellPage();
    else await this.navigation.navigateToMenuPage(this.place.restaurantID(), this.place.categoryNameSlug());
  }

  /** In a list, the product can still lack its options. */
  private usualItem(product: Product): Observable<OrderItem> {
    const { canModify, categoryID, productID } = product;
    const read = canModify == null ? this.products.getProduct(categoryID, productID) : of(product);
    return read.pipe(
      map((complete) => toOrderItem(complete, usualOptions(complete), 1)),
      // The next guest doesn't get what this one has pressed.
      takeUntil(this.member.left$),
    );
  }
}
