import { Component, ElementRef, Injector, afterNextRender, inject, signal, viewChild } from '@angular/core';
import { choiceRule, explanationOf } from '@app/pages/ordering/customize/rules/choice-rule';
import { optionGroupIsValid } from '@app/pages/ordering/customize/rules/completion';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { Option, OptionGroup } from '@app/records/product';
import { heatsOf } from '@app/pages/ordering/products/heat-levels';
import { CartComponent } from '@app/pages/cart/cart.component';
import { AddBarComponent } from '@app/pages/ordering/customize/parts/add-bar.component';
import { CustomizeProductSummaryComponent } from '../components/customize-product-summary/customize-product-summary.component';
import { MobileNutritionCardComponent } from '@app/pages/ordering/customize/parts/mobile-nutrition-card.component';
import { ProductNotesComponent } from '@app/pages/ordering/customize/parts/product-notes.component';
import { StatusBadgeComponent } from '@app/pages/ordering/customize/options/status-badge.component';
import { SelectedModsScrollComponent } from '../components/selected-mods-scroll/selected-mods-scroll.component';
import { ProductPageBaseComponent } from '../product-page-base.component';
import { ProductPageService } from '../product-page.service';
import { OptionTabComponent } from './option-tab.component';

/** The option groups as numbered tabs, which the guest goes through one by one. */
@Component({
  selector: 'app-tableside-product',
  imports: [
    AddBarComponent,
    AmountPipe,
    CartComponent,
    CustomizeProductSummaryComponent,
    FoodPictureDirective,
    MobileNutritionCardComponent,
    OptionTabComponent,
    ProductNotesComponent,
    SelectedModsScrollComponent,
    StatusBadgeComponent,
  ],
  providers: [ProductPageService],
  templateUrl: './tableside-product.component.html',
  styleUrl: './tableside-product.component.scss',
})
export class TablesideProductComponent extends ProductPageBaseComponent {
  protected readonly choiceRule = choiceRule;
  protected readonly explanationOf = explanationOf;
  protected readonly isMet = optionGroupIsValid;

  protected readonly openTab = signal('');
  /** The names of the groups whose tabs the guest has opened. */
  private readonly sectionOpen = new Set<string>();
  private readonly scrollZone = viewChild.required<ElementRef<HTMLElement>>('scrollZone');
  private readonly injector = inject(Injector);

  /** The ids of the groups with sauces. */
  protected get slideSection(): string[] {
    return this.composition.content()?.slider_sections?.map(String) ?? [];
  }

  private get sauces(): Option[] {
    return this.displayOptionGroups
      .filter(({ optionGroupID }) => this.slideSection.includes(optionGroupID))
      .flatMap(({ options }) => options);
  }

  /** Leaves out what is chosen on an option's card: halves of toppings, and the heat of a sauce. */
  protected get tabs(): OptionGroup[] {
    const heats = this.sauces.map(heatsOf);
    return this.displayOptionGroups.filter((group) => !group.hideOnEdit && !heats.includes(group));
  }

  /** A sauce that the restaurant has preselected has a single heat, too: the one that its slider shows. */
  protected override afterChoice(option: Option): void {
    const heats = this.sauces.includes(option) ? heatsOf(option)?.options : null;
    if (!heats?.length) return;
    const [heat = heats[0], ...others] = heats.filter(({ isSelected }) => isSelected);
    others.forEach((other) => this.removeChipClicked(other));
    if (!heat.isSelected) this.optionClicked({ option: heat });
  }

  protected selectedSection({ optionGroupID, name }: OptionGroup): void {
    this.openTab.set(this.openTab() === optionGroupID ? '' : optionGroupID);
    this.sectionOpen.add(name);
    // Waits because the tab above may close first.
    const header = document.getElementById(`review-${optionGroupID}`);
    setTimeout(() => header?.scrollIntoView({ block: 'nearest', behavior: 'smooth' }));
  }

  /** What was tapped stays in its place when the strip of chosen options appears above it or goes. */
  protected keepInPlace({ target, currentTarget }: Event): void {
    const topOf = (element: Element) => element.getBoundingClientRect().top;
    const tab = currentTarget as Element;
    const tapped = (target as Element).closest('button') ?? tab;
    const places = [tapped, tab].map((element) => ({ element, top: topOf(element) }));
    const scrollAlong = () => {
      // A button that removes a choice goes with it.
      const place = places.find(({ element }) => element.isConnected);
      if (place) this.scrollZone().nativeElement.scrollTop += topOf(place.element) - place.top;
    };
    afterNextRender(scrollAlong, { injector: this.injector });
  }

  protected isReviewed(group: OptionGroup): boolean {
    return optionGroupIsValid(group) && this.sectionOpen.has(group.name);
  }

  /** Beside extras, what comes with the dish is ticked, too, but doesn't count towards the limit. */
  protected countOf({ options, maxAllowed }: OptionGroup): string {
    const count = options.filter(({ isSelected }) => isSelected).length;
    const isMixed = new Set(options.map(({ isInverted }) => !!isInverted)).size > 1;
    return `${count} ${maxAllowed && !isMixed ? `/ ${maxAllowed} ` : ''}Selected`;
  }
}
