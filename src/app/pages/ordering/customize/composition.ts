import { DestroyRef, Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { OrderService } from '@app/core/providers/order.service';
import { ContentProduct } from '@app/integrations/records/cms/content-product';
import { OrderItem } from '@app/integrations/records/order-item';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { catchError, of } from 'rxjs';
import { getSelectedOptions } from './rules/chosen-options';
import { OptionClickEvent, clickOption, removeOption } from './rules/option-click';
import { priceOf } from './rules/price';
import { dropProposals, takeProposals } from './rules/proposals';
import { inBrandOrder, shownGroups, sortSelectedByTime } from './rules/shown-groups';
import { recursivelySetSelectedOptions } from './rules/start-marks';

interface Start {
  line: OrderItem | null;
  content: ContentProduct | null;
  recipient: string;
}

/**
 * A product that the guest makes theirs. The choices are marked in a copy of it, by the rules in `rules/`. The page, the
 * dialog and the sheet each provide their own, so that it outlives a turn of the device.
 */
@Injectable()
export class Composition {
  private readonly mode = inject(ModeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly vendor = toSignal(
    inject(OrderService)
      .getService()
      .pipe(catchError(() => of(null))),
  );

  /** The copy in which the choices are marked; null until the product is there. */
  product: Product | null = null;
  /** What the brand adds to the product. */
  content: ContentProduct | null = null;
  /** The basket line that is being changed; null for a new one. */
  line: OrderItem | null = null;
  /** The groups of the product and of its chosen options. */
  groups: OptionGroup[] = [];
  /** What the restaurant will be told. A new list after every change. */
  chosen: Option[] = [];
  /** What is marked on the screen, the earliest choice first. */
  marked: Option[] = [];
  quantity = 1;
  readonly notes = new FormGroup({
    recipient: new FormControl('', { nonNullable: true }),
    specInstr: new FormControl('', { nonNullable: true }),
  });
  /** It is being added or updated. */
  isSaving = false;
  /** Why it couldn't be. */
  error = '';
  /** The product as the restaurant offers it. */
  private original = '';

  /** The guest has closed the page, dialog or sheet. */
  get isLeft(): boolean {
    return this.destroyRef.destroyed;
  }

  /** In cents, for one. */
  get price(): number {
    // Cards count their option without a click, so the list is made anew.
    return this.product ? priceOf(this.product, getSelectedOptions(this.groups), this.chargesOptionsOnce) : 0;
  }

  get chargesOptionsOnce(): boolean {
    return !!this.vendor()?.chargesOptionsOnce;
  }

  /** Starts with the choices of a basket line or anew. Delivers what is chosen for the guest. */
  start(product: Product, { line = null, content = null, recipient = '' }: Partial<Start> = {}): Option[] {
    // Read again, it is mostly the same: then the guest's choices stay.
    const original = JSON.stringify(product);
    if (original === this.original) return [];
    this.original = original;
    this.line = line;
    this.content = content;
    this.product = structuredClone(product);
    recursivelySetSelectedOptions(this.product, line?.options);
    if (line) dropProposals(shownGroups(this.product.optionGroups));
    this.quantity = line?.quantity ?? (product.minQuantity || 1);
    this.notes.setValue({ recipient, specInstr: line?.instructions ?? '' });
    return this.update();
  }

  /** Delivers what is chosen by it: the option, and what the restaurant proposes below it. */
  click(event: OptionClickEvent): Option[] {
    this.error = '';
    clickOption(event, this.product!);
    const proposed = this.update();
    return event.option.isSelected ? [event.option, ...proposed] : proposed;
  }

  remove(option: Option): void {
    removeOption(option, this.product!);
    this.update();
  }

  /** Draws the consequences of a change. */
  update(): Option[] {
    const groups = shownGroups(this.product!.optionGroups);
    this.groups = this.mode.mode === 'tableside' ? inBrandOrder(groups, this.content) : groups;
    const proposals = takeProposals(this.groups);
    proposals.forEach((proposal) => clickOption(proposal, this.product!));
    const taken = proposals.map(({ option }) => option).filter(({ isSelected }) => isSelected);
    // What lies below them may have proposals of its own.
    if (taken.length) return [...taken, ...this.update()];
    this.chosen = getSelectedOptions(this.groups);
    this.marked = sortSelectedByTime(this.groups);
    return [];
  }
}
