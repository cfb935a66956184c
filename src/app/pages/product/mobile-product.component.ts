/*
 * Gives the phone its own layout around the shared product page, whose state and actions come from
 * the base class. The options, notes, nutrition facts and summary are separate components that the
 * template puts together, and the page service is provided here, so each instance of the page has
 * its own.
 */
import { Component } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { AddBarComponent } from '@app/pages/ordering/customize/parts/add-bar.component';
import { CustomizeProductSummaryComponent } from './components/customize-product-summary/customize-product-summary.component';
import { MobileNutritionCardComponent } from '@app/pages/ordering/customize/parts/mobile-nutrition-card.component';
import { OptionSelectorComponent } from '@app/pages/ordering/customize/options/option-selector.component';
import { ProductNotesComponent } from '@app/pages/ordering/customize/parts/product-notes.component';
import { ProductPageBaseComponent } from './product-page-base.component';
import { ProductPageService } from './product-page.service';

/** The product page on phones: one column above a bar with the button to add the product. */
@Component({
  selector: 'app-mobile-product',
  imports: [
    AddBarComponent,
    AmountPipe,
    CustomizeProductSummaryComponent,
    FoodPictureDirective,
    MobileNutritionCardComponent,
    OptionSelectorComponent,
    ProductNotesComponent,
  ],
  providers: [ProductPageService],
  templateUrl: './mobile-product.component.html',
  styleUrl: './mobile-product.component.scss',
})
export class MobileProductComponent extends ProductPageBaseComponent {
  /**
   * A signal, so the template follows the store. It can use the inherited store in an initializer
   * because fields of the base class are set before those of this one.
   */
  protected readonly textFields = this.store.selectSignal(({ app }) => app.textField);
}
