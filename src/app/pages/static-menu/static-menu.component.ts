/*
 * Lists the categories of a menu with pictures, names and prices, for reading only. The menu comes
 * from the store, and the page is empty until it is there. The constructor sets up the page's
 * title at once and describes the page when the menu has arrived. Products without a price above 0
 * show a text in place of an amount.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { PageService } from '@app/core/navigation/page.service';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { AppStore } from '@app/actions/app-store';

/** A menu to read, without ordering. The brand chooses in its CMS whose menu it is. */
@Component({
  selector: 'app-static-menu',
  imports: [AmountPipe, CssUrlPipe, FoodPictureDirective],
  template: `
    @for (category of categories(); track category.categoryID) {
      <section>
        <header
          [style.background-image]="category.standardImageURL ? (category.standardImageURL | cssUrl) : null"
        >
          <h1>{{ category.name }}</h1>
          @if (category.description; as text) {
            <h2>{{ text }}</h2>
          }
        </header>
        <ul class="container">
          @for (product of category.products; track product.productID) {
            <li>
              @if (product.thumbnailImageURL || product.standardImageURL; as picture) {
                <img appFoodPicture [src]="picture" [alt]="product.name" loading="lazy" />
              } @else {
                <i></i>
              }
              <p>
                <span>{{ product.name }}</span>
                <span>{{ product.priceCents > 0 ? (product.priceCents | amount) : 'Pricing Varies' }}</span>
              </p>
              <small>{{ product.shortDesc || product.longDesc }}</small>
            </li>
          }
        </ul>
      </section>
    }
  `,
  styleUrl: './static-menu.component.scss',
})
export class StaticMenuComponent {
  private readonly store = inject(AppStore);
  private readonly menu = this.store.selectSignal(({ menu }) => menu.staticMenu);
  /**
   * Leaves out categories without products, so that no heading stands above an empty list: of
   * three categories with 4, 0 and 2 products, the first and the third are shown. While there is
   * no menu the list is empty, not null, and the template needs no check.
   */
  protected readonly categories = computed(
    () => this.menu()?.categories.filter(({ products }) => products.length) ?? [],
  );

  /**
   * Has to stay in the constructor or another injection context, because inject() and
   * takeUntilDestroyed() without an argument work only there. The latter ends the subscription if
   * the guest leaves before the menu has come.
   */
  constructor() {
    const page = inject(PageService);
    page.initialization('Menu', '');
    this.store
      .whenSet(({ menu }) => menu.staticMenu)
      .pipe(takeUntilDestroyed())
      .subscribe(() => page.describe('Menu'));
  }
}
