/*
 * Renders the store's menu as category tiles, or a spinner as long as there is no menu. A tap on a
 * tile passes its category to MenuService, and this component keeps no selection itself. The list
 * is derived from the menu and the user, so a change of either updates the tiles.
 */
import { Component, computed, inject } from '@angular/core';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { listedCategories } from '@app/pages/ordering/products/listed-categories';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';
import { KioskCategoryCardComponent } from './kiosk-category-card.component';
import { KioskScrollButtonComponent } from './kiosk-scroll-button.component';

/** Shows the categories as tiles. */
@Component({
  selector: 'app-kiosk-menu-block',
  imports: [KioskCategoryCardComponent, KioskScrollButtonComponent, SpinnerComponent],
  template: `
    <section #area>
      <header><h2>Categories</h2></header>
      @if (menu()) {
        <div class="tiles">
          @for (category of categories(); track category.categoryID) {
            <app-kiosk-category-card
              [imageURL]="category.thumbnailImageURL"
              [title]="category.name"
              [description]="category.description"
              (clickedCard)="menuService.setCategory(category)"
            />
          }
        </div>
      } @else {
        <app-spinner />
      }
    </section>
    <app-kiosk-scroll-button [element]="area" />
  `,
  styleUrl: './kiosk-block.scss',
})
export class KioskMenuBlockComponent {
  private readonly store = inject(AppStore);
  protected readonly menuService = inject(MenuService);

  /**
   * Its truthiness alone chooses between spinner and tiles. A menu without categories therefore
   * shows an empty area, not an endless spinner.
   */
  protected readonly menu = this.store.selectSignal(({ menu }) => menu.menu);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * The fallback to an empty list matters only before the menu is there, when the optional chain
   * yields undefined.
   */
  protected readonly categories = computed(() =>
    listedCategories(this.menu()?.categories ?? [], this.user(), true),
  );
}
