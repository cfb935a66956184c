import { Component, EventEmitter, Input, Output } from '@angular/core';
import { ContentProduct } from '@app/integrations/records/cms/content-product';

/** Products that the brand puts forward, one below the other. */
@Component({
  selector: 'app-featured-items',
  template: `
    @for (product of products; track product.name) {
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
  @Input() products: ContentProduct[] = [];
  @Input() isMobile = false;
  @Output() readonly productSelected = new EventEmitter<ContentProduct>();
}
