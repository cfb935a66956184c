import { Component, input, output } from '@angular/core';
import { ContentProduct } from '@app/integrations/records/cms/content-product';

/** Products that the brand puts forward, one below the other. */
@Component({
  selector: 'app-featured-items',
  template: `
    @for (product of products(); track product.name) {
      <section class="container py-4">
        <h2>{{ product.featured_item_main_heading || product.name }}</h2>
        <p>{{ product.featured_item_description }}</p>
        <button type="button" class="ov-primary-btn" (click)="productSelected.emit(product)">
          Order Now
        </button>
      </section>
    }
  `,
})
export class FeaturedItemsComponent {
  readonly products = input<ContentProduct[]>([]);
  readonly isMobile = input(false);
  readonly productSelected = output<ContentProduct>();
}
