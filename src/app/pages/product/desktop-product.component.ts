/*
 * Adds to the shared product page what the wide layout needs: chips for the chosen options, and
 * control of the focus when one is removed. The chips are worked out from the displayed groups and
 * the selected options that the base class holds, so nothing has to be kept in step by hand. The
 * page service is provided here, which gives each instance of the page its own.
 */
import {
  AfterViewInit,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  viewChildren,
} from '@angular/core';
import { isSameOption } from '@app/pages/ordering/customize/rules/same-option';
import { hasChoice } from '@app/pages/ordering/customize/rules/shown-groups';
import { TruncatePipe } from '@app/core/pipes/text.pipes';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { AnnouncementService } from '@app/core/ui/announcement.service';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { Option } from '@app/records/product';
import { KioskNavbarComponent } from '@app/pages/kiosk/kiosk-navbar.component';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { AllergenIconsComponent } from '@app/pages/ordering/products/allergen-icons.component';
import { AddBarComponent } from '@app/pages/ordering/customize/parts/add-bar.component';
import { DesktopNutritionCardComponent } from './components/desktop-nutrition-card/desktop-nutrition-card.component';
import { OptionSelectorComponent } from '@app/pages/ordering/customize/options/option-selector.component';
import { ProductNotesComponent } from '@app/pages/ordering/customize/parts/product-notes.component';
import { ProductPageBaseComponent } from './product-page-base.component';
import { ProductPageService } from './product-page.service';

/** The options on one side, the product with the chosen ones on the other. Kiosks use this page, too. */
@Component({
  selector: 'app-desktop-product',
  imports: [
    AddBarComponent,
    AllergenIconsComponent,
    AmountPipe,
    DesktopNutritionCardComponent,
    FoodPictureDirective,
    KioskNavbarComponent,
    OptionSelectorComponent,
    ProductNotesComponent,
    TruncatePipe,
  ],
  providers: [ProductPageService],
  templateUrl: './desktop-product.component.html',
  styleUrls: ['../../core/ui/panel-page.scss', './desktop-product.component.scss'],
})
export class DesktopProductComponent extends ProductPageBaseComponent implements AfterViewInit {
  protected readonly cartService = inject(CartService);
  private readonly announcements = inject(AnnouncementService);
  private readonly injector = inject(Injector);
  private readonly chipButtons = viewChildren<ElementRef<HTMLElement>>('chip');

  /**
   * Made a member so that the template can call the imported function.
   */
  protected readonly hasChoice = hasChoice;

  ngAfterViewInit(): void {
    // Waits for the view, as it refers to an element of the page by name.
    this.announcements.adjustLocationsPadding('prodModCol');
  }

  /** The chosen options in the menu's order. */
  protected get chips(): Option[] {
    // A mark alone isn't enough for a chip: the option must also match one of the selected
    // options. The comparison goes through the shared rule, not object identity.
    const isSent = (option: Option) => this.selectedOptions.some((other) => isSameOption(option, other));
    return (
      this.displayOptionGroups
        // The guest can't change what must be chosen in a hidden group.
        .filter(({ hideOnEdit, minRequired }) => !hideOnEdit || !minRequired)
        .flatMap(({ options }) => options)
        .filter((option) => option.isSelected && !option.hideOnDisplay && isSent(option))
    );
  }

  /** After a chip was removed, the one that takes its place gets the focus. */
  protected focusChip(index: number): void {
    // The buttons are looked up when this runs, not when it is created. If the last of three chips
    // was removed, index 2 is empty and the new last chip, at index 1, gets the focus; with no
    // chips left nothing happens.
    const focus = () => (this.chipButtons()[index] ?? this.chipButtons().at(-1))?.nativeElement.focus();
    // Before the next render the removed chip is still in the list and would take the focus. The
    // injector is passed because this runs from an event, outside an injection context.
    afterNextRender(focus, { injector: this.injector });
  }
}
