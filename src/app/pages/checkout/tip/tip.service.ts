import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { AppStore } from '@app/store/catalogue/app-store';
import { AddTip } from '@app/store/catalogue/order.actions';
import { forkJoin } from 'rxjs';
import { presetOf, shownTip, tipOf, tipPresets, typedTip } from './tip-amount';

/** What the guest gives the crew. */
@Injectable()
export class TipService {
  private readonly store = inject(AppStore);

  /** A percentage of the subtotal, 0 for none, or null for an amount of the guest's own. */
  readonly selectedTip = signal<number | null>(0);
  /** The basket's tip, whichever way it was chosen. */
  readonly tipAmount = new FormControl('', { nonNullable: true });

  constructor() {
    this.store
      .select(({ order }) => order.order?.tipCents ?? 0)
      .pipe(takeUntilDestroyed())
      .subscribe((cents) => this.tipAmount.setValue(shownTip(cents)));
    forkJoin([
      this.store.whenSet(({ app }) => app.mainSettings),
      this.store.whenSet(({ order }) => order.order),
    ])
      .pipe(takeUntilDestroyed())
      .subscribe(([{ default_tip_amount }, { canTip, tipCents, subTotalCents }]) => {
        const usual = parseFloat(`${default_tip_amount}`);
        // What the guest has given on an earlier visit of the checkout stays.
        if (tipCents || !canTip || !usual) {
          this.selectedTip.set(presetOf(tipCents, subTotalCents));
        } else {
          this.addTip(usual);
        }
      });
  }

  addTip(pick: number | 'custom'): void {
    const { subTotalCents = 0, tipCents = 0 } = this.store.snapshot.order.order ?? {};
    if (pick === 'custom') {
      const dollars = typedTip(this.tipAmount.value);
      // Who only passes through the field changes nothing.
      if (dollars === null || Math.round(dollars * 100) === tipCents) return;
      this.selectedTip.set(null);
      this.give(dollars);
    } else {
      this.selectedTip.set([0, ...tipPresets].includes(pick) ? pick : null);
      this.give(tipOf(pick, subTotalCents));
    }
  }

  /** When it fails, the basket keeps its tip, and the guest sees that. */
  private give(dollars: number): void {
    const restore = () => {
      const { subTotalCents = 0, tipCents = 0 } = this.store.snapshot.order.order ?? {};
      this.selectedTip.set(presetOf(tipCents, subTotalCents));
      this.tipAmount.setValue(shownTip(tipCents));
    };
    this.store.dispatch(new AddTip(dollars)).subscribe({ error: restore });
  }
}
