import { Component, input, output } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { ContentProduct } from '@app/integrations/records/cms/content-product';

/** Products that the brand recommends, one below the other. */
@Component({
  selector: 'app-featured-items',
  imports: [SectionComponent],
  template: `
    @for (product of products(); track product.name) {
      <app-section class="container" [heading]="product.featured_item_main_heading || product.name">
        <p class="mb-3">{{ product.featured_item_description }}</p>
        <button type="button" class="ov-primary-btn" (click)="productSelected.emit(product)">
          Order Now
        </button>
      </app-section>
    }
  `,
})
export class FeaturedItemsComponent {
  readonly products = input<ContentProduct[]>([]);
  readonly isMobile = input(false);
  readonly productSelected = output<ContentProduct>();
}
