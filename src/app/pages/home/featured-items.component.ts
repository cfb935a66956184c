import { Component, input, output } from '@angular/core';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { ContentProduct } from '@app/records/cms/content-product';

/**
 * Products that the brand recommends. Wide windows show each beside its picture, which stands right and left in
 * turn.
 */
@Component({
  selector: 'app-featured-items',
  imports: [FoodPictureDirective],
  template: `
    @for (product of products(); track $index) {
      <section [class.mobile]="isMobile()">
        @if ((product.featured_item_image ?? product.image)?.data?.full_url; as picture) {
          <img appFoodPicture [src]="picture" [alt]="product.name" loading="lazy" />
        }
        <div class="ov-plain-text">
          @if (product.featured_item_subheading; as text) {
            <p class="eyebrow">{{ text }}</p>
          }
          @if (product.featured_item_main_heading; as text) {
            <h2>{{ text }}</h2>
          }
          @if (product.featured_item_description; as text) {
            <p>{{ text }}</p>
          }
          <button
            type="button"
            class="ov-primary-btn"
            [attr.aria-label]="'Order Now: ' + product.name"
            (click)="productSelected.emit(product)"
          >
            Order Now
          </button>
        </div>
      </section>
    }
  `,
  styleUrl: './featured-items.component.scss',
})
export class FeaturedItemsComponent {
  readonly products = input<ContentProduct[]>([]);
  readonly isMobile = input(false);
  readonly productSelected = output<ContentProduct>();
}
