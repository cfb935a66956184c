import { DestroyRef, Directive, OnInit, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { SentryService } from '@app/core/analytics/sentry.service';
import { ModeService } from '@app/core/mode/mode.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { availableProducts, visibleTo } from '@app/core/pipes/menu';
import { Category } from '@app/integrations/records/menu';
import { MenuView } from '@app/integrations/records/menu-view';
import { CartService } from '@app/pages/cart/cart.service';
import { roleOf } from '@app/pages/menu/listed-categories';
import { MenuService } from '@app/pages/menu/menu.service';
import { promotionSpan } from '@app/pages/menu/promotion-span';
import { SwitchMenuView, UpdateTitle } from '@app/store/catalogue/app.actions';
import { AppStore } from '@app/store/catalogue/app-store';
import { filter } from 'rxjs';

/** The products of one category. */
@Directive({ host: { '(window:resize)': 'gridCheck()' } })
export abstract class CategoryBaseComponent implements OnInit {
  private readonly store = inject(AppStore);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly meta = inject(MetaService);
  private readonly monitoring = inject(SentryService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly menuService = inject(MenuService);
  protected readonly cartService = inject(CartService);
  protected readonly mode = inject(ModeService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly menu = this.store.selectSignal(({ menu }) => menu);
  protected readonly order = this.store.selectSignal(({ order }) => order);
  private readonly user = this.store.selectSignal(({ user }) => user.user);

  protected readonly category = computed(() => {
    const { selectedCategory } = this.menu();
    return selectedCategory && this.isOpened(selectedCategory) ? selectedCategory : null;
  });
  /** What this guest may see of the category; nothing until that is known. */
  protected readonly displayProducts = computed(() => {
    const user = this.user();
    return user && visibleTo(this.category()?.products, roleOf(user));
  });
  /** Without what can't be ordered right now, unless the guest wants to see the full menu. */
  protected readonly currentProducts = computed(() =>
    availableProducts(this.displayProducts(), this.menu().showFullMenu),
  );
  protected readonly hidePrice = computed(() => !this.app().navbarSettings?.show_price_in_cart);
  protected readonly showMenuDisplayToggle = computed(() => !!this.app().theme?.[0]?.menu_display_toggle);
  /** How many of twelve columns the promotion fills; null leaves it out. */
  protected gridColSize: number | null = null;

  ngOnInit(): void {
    this.store.dispatch(new UpdateTitle('Loading Menu...'));
    this.menuService.checkMenuParameters(this.params);
    this.store
      .select(({ menu }) => menu.selectedCategory)
      .pipe(
        filter((category) => !!category && this.isOpened(category)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((category) => this.introduce(category!));
  }

  protected updateMenuDisplay(view: MenuView): void {
    this.store.dispatch(new SwitchMenuView(view));
  }

  /** Opens the basket in the kiosk's bar. */
  protected readonly clickCart = () => document.getElementById('cartButton')?.click();

  protected gridCheck(): void {
    const { products } = this.category() ?? {};
    if (products) this.gridColSize = promotionSpan(products.length);
  }

  private introduce({ name, seoDescription }: Category): void {
    this.store.dispatch(new UpdateTitle(name));
    this.monitoring.setTransactionName(name);
    this.meta.manualUpdate({ title: name, description: seoDescription ?? null, keywords: null });
    setTimeout(() => (globalThis.prerenderReady = true), 1000);
    this.gridCheck();
  }

  /** The store may still hold the category of the page before. */
  private isOpened({ nameSlug, categoryID }: Category): boolean {
    return [nameSlug, categoryID].includes(this.params['category']);
  }
}
