import { Component } from '@angular/core';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

/** The page on which a product is customized. */
@Component({
  selector: 'app-product',
  imports: [PlaceholderPageComponent],
  template: '<app-placeholder-page />',
})
export class ProductComponent {}
