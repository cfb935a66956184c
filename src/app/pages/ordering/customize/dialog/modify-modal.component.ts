import { Component, ElementRef, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { isOptionValid } from '@app/pages/ordering/customize/rules/completion';
import { OrderItem } from '@app/records/order-item';
import { Option, OptionGroup, Product } from '@app/records/product';
import { UpdateTitle } from '@app/actions/app.actions';
import { filter, switchMap } from 'rxjs';
import { AddBarComponent } from '@app/pages/ordering/customize/parts/add-bar.component';
import { MobileNutritionCardComponent } from '@app/pages/ordering/customize/parts/mobile-nutrition-card.component';
import { OptionSelectorComponent } from '@app/pages/ordering/customize/options/option-selector.component';
import { ProductNotesComponent } from '@app/pages/ordering/customize/parts/product-notes.component';
import { holderOf } from '@app/pages/ordering/customize/rules/holder';
import { isHalfAndHalfChild } from '@app/pages/ordering/customize/rules/option-click';
import { Composition } from '../composition';
import { ProductBaseComponent } from '../product-base.component';

/**
 * Customizes the selected product in a dialog, for a new line of the basket or an existing one. If the brand
 * has set it so, an option with choices of its own opens them as the next step.
 */
@Component({
  selector: 'app-modify-modal',
  imports: [
    AddBarComponent,
    FoodPictureDirective,
    MobileNutritionCardComponent,
    OptionSelectorComponent,
    ProductNotesComponent,
  ],
  providers: [Composition],
  templateUrl: './modify-modal.component.html',
  styleUrl: './modify-modal.component.scss',
})
export class ModifyModalComponent extends ProductBaseComponent implements OnInit {
  readonly isLoading = input(false);
  readonly basketProdID = input('');
  readonly closeModal = output<void>();
  private readonly isLoading$ = toObservable(this.isLoading);

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly pageTitle = this.store.snapshot.app.title ?? '';

  private readonly step = signal<Option | null>(null);
  /** The option whose groups the current step shows; null in the first step. */
  protected readonly currentOption = computed(() => {
    const option = this.step();
    // The step closes if the restaurant has changed the product.
    return option && this.displayProduct && holderOf(option, this.displayProduct) ? option : null;
  });
  protected readonly groupsOnScreen = computed(() => {
    if (!this.isModifierFlow) return this.displayOptionGroups;
    return inStep((this.currentOption() ?? this.displayProduct)?.optionGroups ?? []);
  });
  /** The scroll positions of the steps before this one. */
  private readonly pageScrollPositions: number[] = [];

  protected readonly isOptionValid = isOptionValid;

  ngOnInit(): void {
    // Until it is read again, the store can have an older record of the product.
    this.isLoading$
      .pipe(
        filter((isLoading) => !isLoading),
        switchMap(() => this.store.whenSet(({ order }) => order.order)),
        switchMap(() => this.store.select(({ menu }) => menu.selectedProduct)),
        filter((product) => product !== null),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((product) => this.compose(product, this.basketProdID()));
    this.destroyRef.onDestroy(() => this.giveTitleBack());
  }

  protected get isModifierFlow(): boolean {
    return !!this.composition.content()?.modifier_wizard_flow;
  }

  protected get parentItem(): Product | Option | null {
    const option = this.currentOption();
    return option && this.displayProduct && stepAbove(option, this.displayProduct);
  }

  protected override afterChoice(option: Option): void {
    if (!this.isModifierFlow || isHalfAndHalfChild(option, this.displayOptionGroups)) return;
    this.setCurrentOptionGroup(option);
  }

  /** Opens the step with the choices below the option. */
  protected setCurrentOptionGroup(option: Option): void {
    if (!option.isSelected || !hasStep(option)) return;
    this.pageScrollPositions.push(this.scrollArea?.scrollTop ?? 0);
    this.show(option, 0);
  }

  /** Returns to the step in which the option was chosen. */
  protected saveChoices(): void {
    const holder = this.parentItem;
    this.show(holder && 'optionID' in holder ? holder : null, this.pageScrollPositions.pop() ?? 0);
  }

  protected async afterAdd(item: OrderItem): Promise<void> {
    if (this.mode.mode === 'tableside') await this.adder.checkUpsellAndNavigate(item);
    // The dialog may already be closed, because another page has opened.
    if (!this.destroyRef.destroyed) this.closeModal.emit();
  }

  protected afterUpdate(): void {
    this.closeModal.emit();
  }

  private show(option: Option | null, scrollTop: number): void {
    this.step.set(option);
    setTimeout(() => {
      if (this.scrollArea) this.scrollArea.scrollTop = scrollTop;
      this.element.querySelector<HTMLElement>('h2')?.focus({ preventScroll: true });
    });
  }

  private get scrollArea(): HTMLElement | null {
    return this.element.querySelector('#modify-scroll');
  }

  /** Restores the page's title, unless another page with its own title has opened. */
  private giveTitleBack(): void {
    const { title } = this.store.snapshot.app;
    if (title === this.displayProduct?.name) this.store.dispatch(new UpdateTitle(this.pageTitle));
  }
}

/** Each group is followed by those below its chosen options that open no step of their own, such as buttons. */
function inStep(groups: OptionGroup[]): OptionGroup[] {
  return groups.flatMap((group) => {
    const chosen = group.options.filter((option) => option.isSelected);
    const below = chosen.filter((option) => group.displayType === 'button-group' || !hasStep(option));
    return [group, ...below.flatMap(({ optionGroups }) => inStep(optionGroups))];
  });
}

/** The product, or the option in whose step this one was chosen. */
function stepAbove(option: Option, product: Product): Product | Option | null {
  const holder = holderOf(option, product);
  if (!holder || !('optionID' in holder)) return holder;
  const isButton = isHalfAndHalfChild(holder, product.optionGroups ?? []);
  return isButton || !hasStep(holder) ? stepAbove(holder, product) : holder;
}

/** The halves of a topping have no step of their own, since they are on its card. */
function hasStep({ optionGroups }: Option): boolean {
  return optionGroups.some(({ hideOnEdit }) => !hideOnEdit);
}
