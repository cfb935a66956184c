import { Component, input } from '@angular/core';
import { Category } from '@app/integrations/records/menu';
import { Product } from '@app/integrations/records/product';
import { ModifyDialog } from '@app/pages/menu/menu.service';

/** One product of a list, which the guest adds, customizes or reads about. */
@Component({ selector: 'app-product-card', template: '' })
export class ProductCardComponent {
  readonly productID = input.required<string>();
  readonly productDetails = input<Product | null>();
  readonly category = input<Category | null>();
  readonly modifyModalRef = input.required<ModifyDialog>();
  readonly isListCard = input(false);
  readonly isUpsell = input(false);
}
