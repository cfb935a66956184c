import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';
import { AddTip } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { combineLatest } from 'rxjs';
import { GuestChoicesService } from '../guest-choices.service';
import { PendingChoice } from '../pending-choice';
import { TypedAnswersService } from '../typed-answers.service';
import { isTipOf, presetOf, shownTip, tipOf, tipPresets, typedTip } from './tip-amount';

/** What a tip can be given for. Null if none is offered, as with some handoffs. */
const tippedCents = ({ order: { order } }: StoreModel) => (order?.canTip ? order.subTotalCents : null);

/** The tip for the restaurant's crew. */
@Injectable()
export class TipService {
  private readonly store = inject(AppStore);
  private readonly choices = inject(GuestChoicesService);
  private readonly typed = inject(TypedAnswersService);
  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly choice = new PendingChoice<number | null>();

  /** Whether guests see the tip. One that the basket already has is taken back if they don't. */
  readonly isOffered = this.store.selectSignal((state) => tippedCents(state) !== null);
  /** A percentage of the subtotal, 0 for no tip, or null for another amount. */
  readonly selectedTip = computed(() => {
    const { tipCents = 0, subTotalCents = 0 } = this.order() ?? {};
    return this.choice.or(presetOf(tipCents, subTotalCents));
  });
  /** Shows the basket's tip, however it was chosen, until the guest types another one. */
  readonly tipAmount = new FormControl('', { nonNullable: true });

  constructor() {
    this.store
      .select(({ order }) => order.order?.tipCents)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.showTip());
    combineLatest([this.store.whenSet(({ app }) => app.mainSettings), this.store.select(tippedCents)])
      .pipe(takeUntilDestroyed())
      .subscribe(([{ default_tip_amount }, cents]) => {
        if (cents === null) this.withdraw();
        else this.suggest(parseFloat(`${default_tip_amount}`));
      });
  }

  addTip(pick: number | 'custom'): void {
    const { tipCents = 0 } = this.order() ?? {};
    const typed = typedTip(this.tipAmount.value);
    this.tipAmount.markAsPristine();
    if (pick !== 'custom') {
      this.choose(...this.percentage(pick));
    } else if (typed === null || Math.round(typed * 100) === tipCents) {
      // The guest has left the field without changing it.
      this.showTip();
    } else {
      this.choose(null, typed);
    }
  }

  /** The brand's usual tip grows with the order until the guest chooses another one, or none. */
  private suggest(usual: number): void {
    const { tipCents = 0, subTotalCents = 0 } = this.order() ?? {};
    const isChosen = this.typed.read('tip') !== undefined || (tipCents && !this.typed.read('isTipSuggested'));
    if (!usual || isChosen || isTipOf(usual, tipCents, subTotalCents)) return;
    this.typed.keep('isTipSuggested', true);
    this.choices.showFirst(this.give(...this.percentage(usual)));
  }

  /** The guest no longer sees the tip, and couldn't remove it. */
  private withdraw(): void {
    if (this.order()?.tipCents) this.choices.showFirst(this.give(0, 0));
  }

  private percentage(pick: number): [preset: number | null, dollars: number] {
    const preset = [0, ...tipPresets].includes(pick) ? pick : null;
    return [preset, tipOf(pick, this.order()?.subTotalCents ?? 0)];
  }

  private choose(preset: number | null, dollars: number): void {
    this.typed.keep('tip', dollars);
    this.choices.follow('tip', this.give(preset, dollars)).catch(() => null);
  }

  /** If the change fails, the field returns to the basket's tip. */
  private async give(preset: number | null, dollars: number): Promise<void> {
    try {
      await this.choice.make(preset, () => this.store.run(new AddTip(dollars)));
    } finally {
      this.showTip();
    }
  }

  private showTip(): void {
    if (this.tipAmount.pristine) this.tipAmount.setValue(shownTip(this.order()?.tipCents ?? 0));
  }
}
