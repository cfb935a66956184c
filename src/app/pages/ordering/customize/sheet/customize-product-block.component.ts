import { Component, ElementRef, Injector, afterNextRender, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';
import { AgeRefusal, BasketAdderService } from '@app/pages/ordering/basket/basket-adder.service';
import { getSelectedOptions } from '@app/pages/ordering/customize/rules/chosen-options';
import { clickOption, removeOption, shownGroups } from '@app/pages/ordering/customize/rules/option-click';
import { countOf } from '@app/pages/ordering/customize/rules/option-count';
import { takeProposals } from '@app/pages/ordering/customize/rules/proposals';
import { recursivelySetSelectedOptions } from '@app/pages/ordering/customize/rules/start-marks';
import { AppStore } from '@app/actions/app-store';
import { IngredientCardComponent, OptionEvent } from './ingredient-card.component';
import { ModifyFooterComponent } from './modify-footer.component';
import { StatusBadgeComponent } from '@app/pages/ordering/customize/options/status-badge.component';
import { needsChoice, statusOf, wantedChoices } from './group-status';
import { OptionSubGroup, generateSubgroups } from './option-sub-groups';
import { rememberChoices } from './remember-choices';

/** The groups below an option, on screen or on the way there. */
interface Level extends OptionEvent {
  /** Takes back what was chosen since the guest came down. */
  undo: () => void;
  /** Where the guest left the level above. */
  scrollTop: number;
}

interface ShownGroup {
  group: OptionGroup;
  subGroups: OptionSubGroup[];
  /** Those that belong to no subgroup. */
  options: Option[];
}

/**
 * Customizes the selected product in a sheet. It shows one level at a time: the groups of the product, or those below an
 * option. The choices are marked in a copy of the product, by the rules in `option-rules/`.
 */
@Component({
  selector: 'app-customize-product-block',
  imports: [
    EmptyStateComponent,
    IngredientCardComponent,
    ModifyFooterComponent,
    SkeletonCardComponent,
    StatusBadgeComponent,
  ],
  templateUrl: './customize-product-block.component.html',
  styleUrl: './customize-product-block.component.scss',
})
export class CustomizeProductBlockComponent {
  protected readonly place = inject(OrderPlaceService);
  private readonly adder = inject(BasketAdderService);
  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);
  private readonly errors = inject(ErrorService);
  private readonly injector = inject(Injector);
  private readonly title = viewChild<ElementRef<HTMLElement>>('title');
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  /** The copy in which the choices are marked. */
  protected product: Product | null = null;
  /** What the restaurant will be told. */
  protected options: Option[] = [];
  protected quantity = 1;
  /** The way from the product down to what is on screen. */
  protected levels: Level[] = [];
  protected optionGroups: ShownGroup[] = [];
  protected expandDescription = false;

  protected readonly statusOf = statusOf;
  protected readonly wantedChoices = wantedChoices;

  constructor() {
    inject(AppStore)
      .select(({ menu }) => menu.selectedProduct)
      .pipe(takeUntilDestroyed())
      .subscribe((product) => {
        // The same one is read again while the guest composes it.
        const isNew = !!product?.optionGroups?.length && product.productID !== this.product?.productID;
        if (isNew) this.compose(structuredClone(product));
      });
  }

  protected get parent(): Level | undefined {
    return this.levels.at(-1);
  }

  protected get canAdd(): boolean {
    return !!this.product?.optionGroups && !this.product.optionGroups.some(needsChoice);
  }

  // Choices

  protected addOrRemoveOptionAndUpdateView({ option, optionGroup, subOptionGroup }: OptionEvent): void {
    // Whoever chooses something below an option wants the option, too.
    for (const level of this.levels) if (!level.option.isSelected) this.choose(level);
    if (!option.isSelected) {
      subOptionGroup?.subOptions.forEach((other) => other.option.isSelected && this.remove(other.option));
      this.choose({ option, optionGroup });
    } else if (optionGroup.maxAllowed !== 1) {
      this.remove(option);
    }
  }

  /** Opens the groups below the option, once the guest has seen that it is chosen. */
  protected addOptionAndEdit(event: OptionEvent): void {
    const { levels } = this;
    const undo = this.rememberChoices();
    this.addOrRemoveOptionAndUpdateView(event);
    if (!event.option.isSelected) return;
    setTimeout(() => this.levels === levels && this.editStarted(event, undo), 200);
  }

  private choose({ option, optionGroup }: OptionEvent): void {
    const { count } = countOf(option, optionGroup, this.options);
    clickOption({ option, quantity: count }, this.product!);
    this.update();
  }

  private remove(option: Option): void {
    removeOption(option, this.product!);
    this.update();
  }

  // Levels

  protected editStarted(event: OptionEvent, undo = this.rememberChoices()): void {
    const scrollTop = this.content()?.nativeElement.scrollTop ?? 0;
    this.show([...this.levels, { ...event, undo, scrollTop }]);
  }

  protected siblingStarted(event: OptionEvent): void {
    const isBelow = event.option.optionGroups.length && event.option !== this.levels.at(-2)?.option;
    if (isBelow) this.show([...this.levels.slice(0, -1), { ...this.parent!, ...event }]);
    // What comes next stands on the level above.
    else this.goToParent();
  }

  protected goToParent(): void {
    this.show(this.levels.slice(0, -1), this.parent?.scrollTop);
  }

  protected cancelClicked(): void {
    this.parent?.undo();
    this.update();
    this.goToParent();
  }

  private show(levels: Level[], scrollTop = 0): void {
    this.levels = levels;
    const groups = this.parent?.option.optionGroups ?? this.product!.optionGroups!;
    this.optionGroups = groups.filter(({ hideOnEdit }) => !hideOnEdit).map(toShownGroup);
    const start = () => {
      this.title()!.nativeElement.focus();
      this.content()!.nativeElement.scrollTop = scrollTop;
    };
    afterNextRender(start, { injector: this.injector });
  }

  // The way out

  protected async continueClicked(): Promise<void> {
    if (this.parent) {
      this.goToParent();
      return;
    }
    const configured = { product: this.product!, options: getSelectedOptions(this.shownGroups) };
    // Closing gives the focus back, which the question for the guest's age would lose.
    await this.sheets.close();
    this.adder.addConfiguredProductToCart(configured, this.quantity).subscribe({
      error: (failure) => {
        // Who is too young was told so already.
        if (!(failure instanceof AgeRefusal)) this.toast.danger(this.errors.productError(failure));
      },
    });
  }

  protected closeClicked(): void {
    this.sheets.close();
  }

  private compose(product: Product): void {
    recursivelySetSelectedOptions(product);
    this.product = product;
    this.quantity = product.minQuantity || 1;
    this.update();
    this.show([]);
  }

  /** Draws the consequences of a change. */
  private update(): void {
    const proposals = takeProposals(this.shownGroups);
    proposals.forEach((proposal) => clickOption(proposal, this.product!));
    // What lies below them may have proposals of its own.
    if (proposals.some(({ option }) => option.isSelected)) return this.update();
    this.options = getSelectedOptions(this.shownGroups);
  }

  private get shownGroups(): OptionGroup[] {
    return shownGroups(this.product!.optionGroups);
  }

  private rememberChoices(): () => void {
    return rememberChoices(this.product!.optionGroups!);
  }
}

function toShownGroup(group: OptionGroup): ShownGroup {
  const subGroups = generateSubgroups(group);
  const variants = subGroups.flatMap(({ subOptions }) => subOptions.map(({ option }) => option));
  return { group, subGroups, options: group.options.filter((option) => !variants.includes(option)) };
}
