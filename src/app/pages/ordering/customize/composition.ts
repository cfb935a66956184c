import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';
import { SetProduct } from '@app/actions/menu.actions';
import { ModeService } from '@app/core/mode/mode.service';
import { OrderService } from '@app/core/providers/order.service';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { SpeechService } from '@app/core/ui/speech.service';
import { presentOptions } from '@app/core/utility/present-line';
import { ContentProduct } from '@app/records/cms/content-product';
import { OrderItem } from '@app/records/order-item';
import { Option, Product } from '@app/records/product';
import { PlaceOnMenu, placeOnMenu } from '@app/store/menu/place-on-menu';
import { catchError, of } from 'rxjs';
import { getSelectedOptions } from './rules/chosen-options';
import { isOrdered, mostChoices } from './rules/limits';
import { OptionClickEvent, clickOption, countOption, removeOption } from './rules/option-click';
import { letScreensFollow } from './rules/live-choices';
import { priceOf } from './rules/price';
import { choosePreselected, dropProposals, lacksDefault } from './rules/proposals';
import { isSameOption } from './rules/same-option';
import { inBrandOrder, shownGroups, sortSelectedByTime } from './rules/shown-groups';
import { keepChoices, recursivelySetSelectedOptions } from './rules/start-marks';

/** What a guest has made of a product. */
export interface Composed {
  product: Product;
  quantity: number;
  place: PlaceOnMenu | null;
}

interface Start {
  line: OrderItem | null;
  content: ContentProduct | null;
  recipient: string;
  /** What the guest composed last. It only counts if it was the same product. */
  former: Composed | null;
}

/**
 * A product that the guest is customizing. The choices are marked in a copy of it, with the rules in
 * `rules/`, and all that is shown and sent follows from these marks. The page, the dialog and the sheet each
 * provide their own instance, which stays when the device is turned.
 */
@Injectable()
export class Composition {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly speech = inject(SpeechService);
  private readonly outdatedMenu = inject(OutdatedMenu);
  private readonly vendor = toSignal(
    inject(OrderService)
      .getService()
      .pipe(catchError(() => of(null))),
  );

  /** The copy in which the choices are marked; null until the product is loaded. */
  readonly product = signal<Product | null>(null);
  /** The brand's content for the product. */
  readonly content = signal<ContentProduct | null>(null);
  /** The basket line that is being changed; null for a new one. */
  readonly line = signal<OrderItem | null>(null);
  /** The groups of the product and of its chosen options. */
  readonly groups = computed(() => {
    const groups = shownGroups(this.product()?.optionGroups ?? null);
    return this.mode.mode === 'tableside' ? inBrandOrder(groups, this.content()) : groups;
  });
  /** The options that are sent to the restaurant. Every change makes a new list. */
  readonly chosen = computed(() => getSelectedOptions(this.groups()));
  /** The options that look chosen on the screen, the earliest choice first. */
  readonly marked = computed(() => sortSelectedByTime(this.groups()));
  readonly quantity = signal(1);
  readonly notes = new FormGroup({
    recipient: new FormControl('', { nonNullable: true }),
    specInstr: new FormControl('', { nonNullable: true }),
  });
  /** The product is being added or updated. */
  readonly isSaving = signal(false);
  /** The reason why adding or updating failed. */
  readonly error = signal('');
  /** Runs while the product is read again. */
  readonly reading = signal<Promise<void> | null>(null);
  /** Where the product is on the menu, also after the restaurant has published that anew, with other ids. */
  private place: PlaceOnMenu | null = null;
  /** The unchanged product, as JSON. */
  private original = '';
  /** What the restaurant has preselected and the guest hasn't pressed. */
  private proposed: Option[] = [];

  /** The guest has left the page, dialog or sheet. */
  get isLeft(): boolean {
    return this.destroyRef.destroyed;
  }

  /** In cents, for one unit. */
  get price(): number {
    const product = this.product();
    return product ? priceOf(product, this.chosen(), this.chargesOptionsOnce) : 0;
  }

  get chargesOptionsOnce(): boolean {
    return !!this.vendor()?.chargesOptionsOnce;
  }

  /** Starts with the choices of a basket line, or with none. Answers the options that are preselected. */
  start(
    product: Product,
    { line = null, content = null, recipient = '', former = null }: Partial<Start> = {},
  ): Option[] {
    // If the product is read again without changes, the guest's choices stay.
    const original = JSON.stringify(product);
    if (original === this.original) return [];
    this.original = original;
    this.proposed = [];
    this.line.set(line);
    this.content.set(content);
    this.notePlace(product);
    const isOpen = this.product()?.name === product.name;
    const isFormer = !!former?.place && `${former.place}` === `${this.place}`;
    const customized = isOpen ? this.composed : isFormer ? former : null;
    const copy = structuredClone(product);
    const isRenewed = line && line.productID !== product.productID;
    const listed = isRenewed ? presentOptions(line, product) : line?.options;
    recursivelySetSelectedOptions(copy, customized ? [] : listed);
    keepChoices(copy.optionGroups ?? [], customized?.product.optionGroups ?? []);
    if (line) {
      const groups = shownGroups(copy.optionGroups);
      dropProposals(groups.filter((group) => !lacksDefault(group)));
    }
    letScreensFollow(copy.optionGroups);
    this.product.set(copy);
    this.quantity.set(Math.max((customized ?? line)?.quantity ?? 1, product.minQuantity || 1));
    if (!isOpen) this.notes.setValue({ recipient, specInstr: line?.instructions ?? '' });
    return this.choosePreselected();
  }

  /**
   * Reads the product again when the restaurant has refused something, perhaps an earlier press of the guest, and
   * passes it to the screen. Call it while that is created.
   */
  keepUp(open: (product: Product) => unknown): void {
    this.outdatedMenu.pipe(takeUntilDestroyed()).subscribe(() => {
      if (!this.reading()) this.reading.set(this.readAgain(open).finally(() => this.reading.set(null)));
    });
  }

  private async readAgain(open: (product: Product) => unknown): Promise<void> {
    // Others have to forget the old menu first.
    await null;
    const { order } = this.store.snapshot.order;
    if (!this.place || !order || !this.selected) return;
    const { location, handoffType } = order;
    await this.store.tryRun(new SetProduct(location.locationID, ...this.place, handoffType));
    if (this.selected && !this.isLeft) await open(this.selected);
  }

  /** The product as it was read last; null if the guest has opened another one since. */
  private get selected(): Product | null {
    const { selectedProduct } = this.store.snapshot.menu;
    return selectedProduct?.name === this.product()?.name ? selectedProduct : null;
  }

  /** What the guest has made of the product so far. */
  get composed(): Composed {
    return { product: structuredClone(this.product()!), quantity: this.quantity(), place: this.place };
  }

  /** Before each attempt to order the product, since a refusal can mean that the menu has changed. */
  notePlace(product = this.product()!): void {
    this.place = placeOnMenu(product, this.store.snapshot.menu.menu) ?? this.place;
  }

  /** Answers all options that this click has chosen: the option itself, and the defaults below it. */
  click(event: OptionClickEvent): Option[] {
    this.error.set('');
    const { option } = event;
    this.adopt(option);
    const wasChosen = option.isSelected;
    const others = this.groups()
      .filter((group) => mostChoices(group) > 1)
      .flatMap(({ options }) => options)
      .filter((other) => other.isSelected && !isSameOption(option, other));
    clickOption(event, this.product()!);
    const proposed = this.choosePreselected(option.isSelected && !wasChosen ? [option] : []);
    // In a full group the earliest choice makes room, which only shows.
    const replaced = others.filter(({ isSelected }) => !isSelected).map(({ name }) => name);
    new Set(replaced).forEach((name) => this.speech.say(`${name} removed`));
    return option.isSelected ? [option, ...proposed] : proposed;
  }

  /** Changes how often a chosen option is taken. */
  count(event: OptionClickEvent): void {
    this.adopt(event.option);
    countOption(event, this.product()!);
  }

  remove(option: Option): void {
    removeOption(option, this.product()!);
    this.choosePreselected();
  }

  /** The option is the guest's own choice, not what the restaurant proposes. */
  isOwnChoice(option: Option): boolean {
    return isOrdered(option) && !this.proposed.some((other) => isSameOption(option, other));
  }

  /** The guest has pressed the option, so it is no mere proposal any more. */
  private adopt(option: Option): void {
    this.proposed = this.proposed.filter((other) => !isSameOption(option, other));
  }

  private choosePreselected(justChosen?: Option[]): Option[] {
    const proposed = choosePreselected(this.product()!, this.groups, justChosen);
    this.proposed.push(...proposed);
    return proposed;
  }
}
