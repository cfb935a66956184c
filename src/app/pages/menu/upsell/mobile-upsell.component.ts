/*
 * Mobile layout of the upsell page: `UpsellBaseComponent` supplies the products, the title and the
 * step to the checkout, and this class adds only template, styles and imports.
 */
import { Component } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { ProductGridComponent } from '@app/pages/ordering/products/product-grid.component';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { UpsellBaseComponent } from './upsell-base.component';

@Component({
  selector: 'app-mobile-upsell',
  imports: [CssUrlPipe, ProductGridComponent, PromotionalContentComponent],
  templateUrl: './mobile-upsell.component.html',
  styleUrl: './mobile-upsell.component.scss',
})
export class MobileUpsellComponent extends UpsellBaseComponent {}
