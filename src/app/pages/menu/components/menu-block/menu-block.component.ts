/*
 * Lays out the menu from the store: jump links on narrow screens, the order controls, a promotion
 * and one scroller for each listed category. The categories stay empty until the menu, the
 * settings and an order are all there, and the promotion is hidden for as long as nothing is
 * listed. A click in a scroller goes straight to the menu service, together with the category of
 * that row.
 */
import { Component, computed, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { CategoryJumpNavComponent } from '@app/pages/menu/components/category-jump-nav/category-jump-nav.component';
import { CategoryScrollerComponent } from '@app/pages/menu/components/category-scroller/category-scroller.component';
import { OrderControlsComponent } from '@app/pages/menu/components/order-controls/order-controls.component';
import { listedCategories } from '@app/pages/ordering/products/listed-categories';
import { MenuService } from '@app/pages/ordering/menu.service';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { AppStore } from '@app/actions/app-store';

/** The whole menu: a row of products for each category. */
@Component({
  selector: 'app-menu-block',
  imports: [
    CategoryJumpNavComponent,
    CategoryScrollerComponent,
    OrderControlsComponent,
    PromotionalContentComponent,
  ],
  template: `
    @let isWideView = mode.mode === 'desktop' || mode.mode === 'kiosk';
    @if (menu().menu; as menu) {
      @if (!isWideView) {
        <app-category-jump-nav [categories]="menu.categories" />
      }
    }
    <app-order-controls />
    @if (promotion(); as promotion) {
      <!-- The picture loads while hidden, so that nothing moves later. -->
      <div [hidden]="!categories().length">
        <app-promotional-content
          promoSection="menu"
          [class.d-none]="!promotion.menu_promotion_background_mobile"
          [class]="promotion.menu_promotion_background ? 'd-md-block' : 'd-md-none'"
        />
      </div>
    }
    @for (category of categories(); track $index + category.name + category.categoryID) {
      <app-category-scroller [category]="category" (clickCategory)="menuService.setCategory(category)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    // On wide screens the switch has no background, so it stands halfway between the tabs and the promotion.
    @media (min-width: 992px) {
      app-order-controls {
        position: relative;
        top: var(--ov-space-1);
      }
    }

    app-promotional-content {
      padding: var(--ov-space-2) var(--ov-space-2) 0;
    }
  `,
})
export class MenuBlockComponent {
  private readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);
  protected readonly menuService = inject(MenuService);

  protected readonly menu = this.store.selectSignal(({ menu }) => menu);
  /**
   * While this is empty, no promotion is rendered at all. Once it is set, its two background
   * fields decide separately for narrow and for wide screens whether it shows.
   */
  protected readonly promotion = this.store.selectSignal(({ app }) => app.promotionalContent);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * The menu may arrive before the settings or the order. Without this check, its products would
   * be listed before there is an order to add them to.
   */
  private readonly isReady = this.store.selectSignal(({ app, order }) => !!app.mainSettings && !!order.order);

  /**
   * The empty array stands both for "not ready yet" and for "nothing to list". The jump links
   * don't wait for this: they take the menu's own categories, unfiltered.
   */
  protected readonly categories = computed(() => {
    const { menu, showFullMenu } = this.menu();
    return menu && this.isReady() ? listedCategories(menu.categories, this.user(), showFullMenu) : [];
  });
}
