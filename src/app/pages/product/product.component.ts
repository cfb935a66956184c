/*
 * Shows the product page in one of three layouts, picked by the current mode. Any mode other than
 * 'mobile' and 'tableside' gets the desktop layout.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { Composition } from '@app/pages/ordering/customize/composition';
import { DesktopProductComponent } from './desktop-product.component';
import { MobileProductComponent } from './mobile-product.component';
import { TablesideProductComponent } from './tableside/tableside-product.component';

/**
 * Composition is provided here, above the switch, so it outlives a change of layout and is dropped
 * with the page.
 */
@Component({
  selector: 'app-product',
  imports: [DesktopProductComponent, MobileProductComponent, TablesideProductComponent],
  providers: [Composition],
  template: `
    @switch (mode.mode) {
      @case ('mobile') {
        <app-mobile-product />
      }
      @case ('tableside') {
        <app-tableside-product />
      }
      @default {
        <app-desktop-product />
      }
    }
  `,
  styleUrl: '../../core/ui/full-page.scss',
})
export class ProductComponent {
  protected readonly mode = inject(ModeService);
}
