import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { SheetService } from '@app/core/ui/sheet.service';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { Option, OptionGroup, Product } from '@app/records/product';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';
import { AgeRefusal, BasketAdderService } from '@app/pages/ordering/basket/basket-adder.service';
import { Composition } from '@app/pages/ordering/customize/composition';
import { countOf, isOrdered } from '@app/pages/ordering/customize/rules/limits';
import { AppStore } from '@app/actions/app-store';
import { IngredientCardComponent, OptionEvent } from './ingredient-card.component';
import { ModifyFooterComponent } from './modify-footer.component';
import { StatusBadgeComponent } from '@app/pages/ordering/customize/options/status-badge.component';
import { needsChoice } from '@app/pages/ordering/customize/rules/completion';
import { statusOf } from './group-status';
import { wantedChoices } from '@app/pages/ordering/customize/rules/choice-rule';
import { choicesBelow } from '@app/pages/ordering/customize/rules/shown-groups';
import { OptionSubGroup, generateSubgroups } from '@app/pages/ordering/customize/rules/option-sub-groups';
import { rememberChoices } from './remember-choices';

/** The groups below an option, on the screen or above the current level. */
interface Level extends OptionEvent {
  /** Restores the choices from before this level was opened. */
  undo: () => void;
  /** The scroll position of the level above. */
  scrollTop: number;
  /** The guest was led here from another group, and hasn't asked for the option. */
  isStep?: boolean;
}

interface ShownGroup {
  group: OptionGroup;
  subGroups: OptionSubGroup[];
  /** The options that belong to no subgroup. */
  options: Option[];
}

/**
 * Customizes the selected product in a sheet. It shows one level at a time: the groups of the product, or
 * those below an option.
 */
@Component({
  selector: 'app-customize-product-block',
  imports: [
    EmptyStateComponent,
    FoodPictureDirective,
    IngredientCardComponent,
    ModifyFooterComponent,
    SkeletonCardComponent,
    StatusBadgeComponent,
  ],
  providers: [Composition],
  templateUrl: './customize-product-block.component.html',
  styleUrl: './customize-product-block.component.scss',
})
export class CustomizeProductBlockComponent {
  protected readonly composition = inject(Composition);
  protected readonly place = inject(OrderPlaceService);
  private readonly adder = inject(BasketAdderService);
  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);
  private readonly errors = inject(ErrorService);
  private readonly injector = inject(Injector);
  private readonly title = viewChild<ElementRef<HTMLElement>>('title');
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  /** The levels from the product down to the one on the screen. */
  protected readonly levels = signal<Level[]>([]);
  protected readonly optionGroups = computed(() => {
    const groups = this.parent
      ? choicesBelow(this.parent.option)
      : this.topGroups.filter(({ hideOnEdit }) => !hideOnEdit);
    return groups.map(toShownGroup);
  });
  protected readonly expandDescription = signal(false);
  /** The option whose groups are about to open. */
  private opening: Option | null = null;

  protected readonly statusOf = statusOf;
  protected readonly wantedChoices = wantedChoices;

  constructor() {
    inject(AppStore)
      .select(({ menu }) => menu.selectedProduct)
      .pipe(takeUntilDestroyed())
      .subscribe((product) => product?.optionGroups?.length && this.open(product));
    this.composition.keepUp((product) => this.open(product));
  }

  private open(product: Product): void {
    const { composition } = this;
    const before = composition.product();
    composition.start(product, { former: this.adder.refused });
    // The same product can be read again while the guest customizes it.
    if (composition.product() !== before) this.show([]);
  }

  protected get parent(): Level | undefined {
    return this.levels().at(-1);
  }

  protected get canAdd(): boolean {
    return !this.topGroups.some(needsChoice);
  }

  // Choices

  protected addOrRemoveOptionAndUpdateView({ option, optionGroup, subOptionGroup }: OptionEvent): void {
    const isKept = optionGroup.maxAllowed === 1 && optionGroup.minRequired > 0;
    const isRemoved = option.isSelected && !isKept;
    // Who takes something off doesn't ask for the option above it.
    if (isKept || !isOrdered(option)) this.chooseLevels();
    if (isRemoved) {
      this.composition.remove(option);
      return;
    }
    subOptionGroup?.subOptions.forEach(
      (other) => other.option.isSelected && this.composition.remove(other.option),
    );
    this.choose({ option, optionGroup });
  }

  /** Opens the groups below the option, after the guest has seen that it is chosen. */
  protected addOptionAndEdit(event: OptionEvent): void {
    // The second tap of a double tap would remove the option.
    if (this.opening === event.option) return;
    const levels = this.levels();
    const undo = this.rememberChoices();
    this.addOrRemoveOptionAndUpdateView(event);
    if (!event.option.isSelected) return;
    this.opening = event.option;
    setTimeout(() => {
      this.opening = null;
      if (this.levels() === levels) this.editStarted(event, undo);
    }, 200);
  }

  /** Choosing something below an option also chooses the option. */
  private chooseLevels(): void {
    for (const level of this.levels()) if (!level.option.isSelected) this.choose(level);
  }

  private choose({ option, optionGroup }: OptionEvent): void {
    const { count } = countOf(option, optionGroup, this.composition.chosen());
    const event = { option, quantity: count };
    // The restaurant may already have proposed the same, and a second click would take it off.
    if (option.isSelected) this.composition.count(event);
    else this.composition.click(event);
  }

  // Levels

  protected editStarted(event: OptionEvent, undo = this.rememberChoices()): void {
    const scrollTop = this.content()?.nativeElement.scrollTop ?? 0;
    this.show([...this.levels(), { ...event, undo, scrollTop }]);
  }

  protected siblingStarted(event: OptionEvent): void {
    this.saveLevel();
    const isBelow = event.option.optionGroups.length && event.option !== this.levels().at(-2)?.option;
    if (isBelow) this.show([...this.levels().slice(0, -1), { ...this.parent!, ...event, isStep: true }]);
    // The next group is on the level above.
    else this.goToParent();
  }

  protected goToParent(): void {
    this.show(this.levels().slice(0, -1), this.parent?.scrollTop);
  }

  /** The guest's earlier choices below an option come back with it. If there are none, the guest has only looked. */
  private saveLevel(): void {
    const hasChoice = this.optionGroups().some(({ group }) =>
      group.options.some((option) => this.composition.isOwnChoice(option)),
    );
    if (hasChoice && !this.parent?.isStep) this.chooseLevels();
  }

  protected cancelClicked(): void {
    this.parent?.undo();
    this.goToParent();
  }

  private show(levels: Level[], scrollTop = 0): void {
    this.levels.set(levels);
    const start = () => {
      this.title()!.nativeElement.focus();
      this.content()!.nativeElement.scrollTop = scrollTop;
    };
    afterNextRender(start, { injector: this.injector });
  }

  // The way out

  protected async continueClicked(): Promise<void> {
    if (this.parent) {
      this.saveLevel();
      this.goToParent();
      return;
    }
    const { product, chosen, quantity, isSaving, composed } = this.composition;
    const configured = { product: product()!, options: chosen() };
    // The guest can still tap the sheet while it closes.
    const addition = this.adder.addConfiguredProductToCart(configured, quantity());
    isSaving.set(true);
    // Closing the sheet returns the focus. If the question for the guest's age opened first, the focus would
    // get lost.
    await this.sheets.close();
    addition.subscribe({
      error: (failure) => {
        this.adder.refused = composed;
        // If the guest is too young, another message has already said so.
        if (!(failure instanceof AgeRefusal)) this.toast.danger(this.errors.productError(failure));
      },
    });
  }

  protected closeClicked(): void {
    this.sheets.close();
  }

  private get topGroups(): OptionGroup[] {
    return this.composition.product()?.optionGroups ?? [];
  }

  private rememberChoices(): () => void {
    return rememberChoices(this.topGroups);
  }
}

function toShownGroup(group: OptionGroup): ShownGroup {
  const subGroups = generateSubgroups(group);
  const variants = subGroups.flatMap(({ subOptions }) => subOptions.map(({ option }) => option));
  return { group, subGroups, options: group.options.filter((option) => !variants.includes(option)) };
}
