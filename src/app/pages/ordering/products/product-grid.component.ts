import { Component, input } from '@angular/core';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { UpsellItem } from '@app/records/upsells';
import { ProductCardComponent } from './product-card.component';

/**
 * Shows products in a grid, or skeletons while they load. Each takes `--span` of twelve columns, which the
 * page can set. A projected `<li>` becomes the last tile.
 */
@Component({
  selector: 'app-product-grid',
  imports: [ProductCardComponent, SkeletonCardComponent],
  template: `
    <ul>
      @if (products(); as products) {
        @for (product of products; track product.productID) {
          <li>
            <app-product-card
              [productID]="'' + product.productID"
              [productDetails]="detailsOf(product)"
              [category]="category()"
              [isListCard]="isListCard()"
              [isUpsell]="isUpsell()"
            />
          </li>
        }
      } @else {
        @for (place of places; track place) {
          <li>
            <app-skeleton-card [productCard]="isListCard()" [description]="false" [button]="false" />
          </li>
        }
      }
      <ng-content />
    </ul>
  `,
  styles: `
    :host {
      --span: 6;
      display: block;

      // With large letters a card needs the whole width of a phone.
      @media (max-width: 18rem) {
        --span: 12;
      }

      @media (min-width: 576px) {
        --span: 4;
      }

      @media (min-width: 768px) {
        --span: 3;
      }
    }

    :host(.list) {
      --span: 12;

      @media (min-width: 768px) {
        --span: 6;
      }
    }

    ul {
      display: grid;
      grid-template-columns: repeat(12, minmax(0, 1fr));
      gap: var(--ov-space-2);
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      grid-column: span var(--span);
    }

    // A promotion beside it can be higher.
    :host(.list) li:nth-child(odd):has(+ li > app-promotion-tile) {
      align-self: start;
    }
  `,
  host: { '[class.list]': 'isListCard()' },
})
export class ProductGridComponent {
  /** Null while they are being loaded. */
  readonly products = input.required<(Product | UpsellItem)[] | null | undefined>();
  /** The category of all products. If not given, each product's own is used. */
  readonly category = input<Category | null>();
  readonly isListCard = input(false);
  readonly isUpsell = input(false);

  protected readonly places = Array.from({ length: 8 }, (_, index) => index);

  /** A vendor's suggestion isn't a complete product. */
  protected detailsOf(product: Product | UpsellItem): Product | null {
    return 'isAvailable' in product ? product : null;
  }
}
