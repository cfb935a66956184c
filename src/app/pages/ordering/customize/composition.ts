import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { OrderService } from '@app/core/providers/order.service';
import { SpeechService } from '@app/core/ui/speech.service';
import { ContentProduct } from '@app/records/cms/content-product';
import { OrderItem } from '@app/records/order-item';
import { Option, Product } from '@app/records/product';
import { catchError, of } from 'rxjs';
import { getSelectedOptions } from './rules/chosen-options';
import { isOrdered, mostChoices } from './rules/limits';
import { OptionClickEvent, clickOption, countOption, removeOption } from './rules/option-click';
import { letScreensFollow } from './rules/live-choices';
import { priceOf } from './rules/price';
import { dropProposals, lacksDefault, takeProposals } from './rules/proposals';
import { isSameOption } from './rules/same-option';
import { inBrandOrder, shownGroups, sortSelectedByTime } from './rules/shown-groups';
import { keepChoices, recursivelySetSelectedOptions } from './rules/start-marks';

interface Start {
  line: OrderItem | null;
  content: ContentProduct | null;
  recipient: string;
  /** The same product as the guest customized it before the restaurant changed it. */
  former: Product | null;
}

/**
 * A product that the guest is customizing. The choices are marked in a copy of it, with the rules in
 * `rules/`, and all that is shown and sent follows from these marks. The page, the dialog and the sheet each
 * provide their own instance, which stays when the device is turned.
 */
@Injectable()
export class Composition {
  private readonly mode = inject(ModeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly speech = inject(SpeechService);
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
    const copy = structuredClone(product);
    recursivelySetSelectedOptions(copy, line?.options);
    if (line) {
      const groups = shownGroups(copy.optionGroups);
      dropProposals(groups.filter((group) => !lacksDefault(group)));
    }
    const isOpen = this.product()?.name === product.name;
    const customized = isOpen ? this.product() : former;
    keepChoices(copy.optionGroups ?? [], customized?.optionGroups ?? []);
    letScreensFollow(copy.optionGroups);
    this.product.set(copy);
    if (!isOpen) {
      this.quantity.set(line?.quantity ?? (product.minQuantity || 1));
      this.notes.setValue({ recipient, specInstr: line?.instructions ?? '' });
    }
    return this.choosePreselected();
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

  /** Chooses what the restaurant proposes in the groups that have appeared, and answers these options. */
  private choosePreselected(justChosen: Option[] = []): Option[] {
    const proposals = takeProposals(this.groups(), justChosen);
    proposals.forEach((proposal) => clickOption(proposal, this.product()!));
    const taken = proposals.map(({ option }) => option).filter(({ isSelected }) => isSelected);
    this.proposed.push(...taken);
    // The chosen options may have groups with further defaults.
    return taken.length ? [...taken, ...this.choosePreselected(taken)] : [];
  }
}
