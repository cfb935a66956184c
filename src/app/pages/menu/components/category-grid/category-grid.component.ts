/*
 * Draws one tile for each category that the parent hands in, in the view that the store holds. A
 * click on either kind of tile goes straight to MenuService, so the parent gets no event and
 * needn't handle one. Until the store has a view, nothing is drawn, not even the projected tile.
 */
import { Component, inject, input } from '@angular/core';
import { DefaultCategoryImagePipe } from '@app/core/pipes/menu.pipes';
import { Category } from '@app/records/menu';
import { MobileMenuCardComponent } from '@app/pages/menu/components/menu-card/mobile-menu-card.component';
import { SliderOptionCardComponent } from '@app/pages/ordering/products/slider-option-card.component';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';

/** Shows the categories as pictures or as a list. A projected `<li>` becomes the last tile. */
@Component({
  selector: 'app-category-grid',
  imports: [DefaultCategoryImagePipe, MobileMenuCardComponent, SliderOptionCardComponent],
  template: `
    @if (menuView(); as view) {
      <ul [class]="view">
        @for (category of categories(); track $index + category.name + category.categoryID) {
          <li>
            @if (view === 'card') {
              <app-mobile-menu-card
                [category]="category"
                [imageUrl]="category | defaultCategoryImage"
                (clickedCategory)="menuService.setCategory(category)"
              />
            } @else {
              <app-slider-option-card
                [option]="category"
                (clickedOption)="menuService.setCategory(category)"
              />
            }
          </li>
        }
        <ng-content />
      </ul>
    }
  `,
  styles: `
    ul {
      display: grid;
      gap: 1rem;
      margin: 0;
      padding: 0;
      list-style: none;

      @media (min-width: 768px) {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }

    .card {
      grid-template-columns: repeat(2, minmax(0, 1fr));

      // With large letters a name needs the whole width of a phone.
      @media (max-width: 18rem) {
        grid-template-columns: minmax(0, 1fr);
      }

      @media (min-width: 768px) {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }

    :host(.wide) .card {
      @media (min-width: 576px) {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }

      @media (min-width: 768px) {
        grid-template-columns: repeat(4, minmax(0, 1fr));
      }
    }

    // A promotion beside a category can be higher.
    .list {
      align-items: start;
    }

    li {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
    }
  `,
  host: { '[class.wide]': 'isWide()' },
})
export class CategoryGridComponent {
  protected readonly menuService = inject(MenuService);
  /**
   * The value is also the class of the list: 'card' gives two columns, and three from 768px, while
   * any other view gets the option cards. A new view therefore needs its own styles beside its own
   * branch in the template.
   */
  protected readonly menuView = inject(AppStore).selectSignal(({ app }) => app.menuView);

  /**
   * The order of the tiles is the order of this list. The index is part of the key by which the
   * loop tracks them, so two entries with the same name and ID still differ: '0Drinks7' and
   * '1Drinks7'. In return, a category that moves to another place gets a new tile.
   */
  readonly categories = input.required<Category[]>();
  /** Adds a column of pictures, except on phones. */
  readonly isWide = input(false);
}
