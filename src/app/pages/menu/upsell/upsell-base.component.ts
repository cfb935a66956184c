/*
 * Holds the logic that the desktop and mobile upsell pages share. `ngOnInit` requests suggestions
 * with `CheckUpsells`, and `order.upsells` in the store then feeds both the `products` signal and
 * the subscription that skips the page when there is nothing to offer.
 */
import { DestroyRef, Directive, OnInit, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { roleOf, visibleTo } from '@app/core/utility/menu';
import { TextFields } from '@app/records/cms/text-fields';
import { Product } from '@app/records/product';
import { UpsellItem } from '@app/records/upsells';
import { MenuService } from '@app/pages/ordering/menu.service';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { CheckUpsells } from '@app/actions/order.actions';

/**
 * The intersection lets `hideFromGuests` be read on both kinds of suggestion.
 */
type SuggestedProduct = (Product | UpsellItem) & Pick<Product, 'hideFromGuests'>;

/** Offers further products between the basket and the checkout. */
@Directive()
export abstract class UpsellBaseComponent implements OnInit {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly page = inject(PageService);
  /**
   * `ngOnInit` runs outside an injection context, where `takeUntilDestroyed()` would throw without
   * this argument.
   */
  private readonly destroyRef = inject(DestroyRef);
  protected readonly menuService = inject(MenuService);
  protected readonly mode = inject(ModeService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly upsells = this.store.selectSignal(({ order }) => order.upsells);
  private readonly menu = this.store.selectSignal(({ menu }) => menu.menu);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly title = computed(() => titleOf(this.app().textField));
  /**
   * Follows the suggestions, the user and the menu, so a menu that arrives late still replaces
   * incomplete suggestions.
   */
  protected readonly products = computed(() => {
    // A vendor's suggestions have no `hideFromGuests`, so everybody sees them.
    const items: SuggestedProduct[] = this.upsells()?.items ?? [];
    // The `!` relies on `items` being an empty list, not null, when there are no upsells.
    return visibleTo(items, roleOf(this.user()))!.map((item) => this.onMenu(item));
  });

  ngOnInit(): void {
    this.store.follow(
      ({ app }) => app.textField,
      (texts) => this.introduce(texts),
      this.destroyRef,
    );
    // Outside tableside mode an order must already be in the store, as its `orderID` is read at
    // once.
    if (this.mode.mode !== 'tableside') {
      const { orderID } = this.store.snapshot.order.order!;
      this.store.tryRun(new CheckUpsells(orderID));
    }
    this.store
      .select(({ order }) => order.upsells)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((upsells) => {
        // Null counts as empty: both send the customer on to the checkout.
        if (!upsells?.items.length) this.continueToCheckout();
      });
    this.store.follow(
      ({ order }) => order.order,
      (order) => this.store.dispatch(new SetRouteBack(`/menu/${order.location.locationID}`)),
      this.destroyRef,
    );
  }

  protected continueToCheckout(): void {
    this.navigation.navigateToCheckoutPage();
  }

  /**
   * A vendor's suggestion isn't a complete product, but the menu's can be shown at once. If the restaurant has
   * published its menu anew, the product has another id there.
   */
  private onMenu(item: SuggestedProduct): SuggestedProduct {
    // Without a menu this is empty, and each suggestion is returned as it came.
    const products = this.menu()?.categories.flatMap((category) => category.products) ?? [];
    // The ids are compared as strings, so a suggestion with the number 42 finds the menu's '42'.
    const same = products.find(({ productID }) => productID === String(item.productID));
    // `isAvailable` marks a suggestion that is complete already and can be kept.
    if (same) return 'isAvailable' in item ? item : same;
    // Names must match exactly; if several products share one, the first in menu order wins.
    return products.find(({ name }) => name === item.name) ?? item;
  }

  private introduce(texts: TextFields): void {
    const title = titleOf(texts);
    this.store.dispatch([new UpdateTitle(title), new SetRouteBack('')]);
    this.page.describe(title);
  }
}

function titleOf(texts: TextFields | null): string {
  // With `||` an empty title gets the default, too.
  return texts?.upsell_page_title || 'You Might Also Like';
}
