import { Component, Injector, afterNextRender, inject, input, output } from '@angular/core';
import { doublePress } from './busy-button.component';

/**
 * `<app-stepper label="Cornbread" [(count)]="count" [min]="4" />` counts with minus and plus. If the minimum
 * is 0, the last minus removes the thing. Its content, such as a slider, replaces the number.
 */
@Component({
  selector: 'app-stepper',
  template: `
    <button
      type="button"
      class="ov-icon-btn"
      [class.ov-repeatable]="!isLast"
      [attr.aria-label]="isLast ? 'Remove' : 'One less'"
      [attr.aria-disabled]="count() <= min()"
      (click)="step(-1)"
    >
      <i class="bi" [class]="isLast ? 'bi-trash' : 'bi-dash-circle'" aria-hidden="true"></i>
    </button>
    @if (!isDownOnly()) {
      <ng-content
        ><output>{{ count() }}</output></ng-content
      >
      <button
        type="button"
        class="ov-icon-btn ov-repeatable"
        aria-label="One more"
        [attr.aria-disabled]="count() >= max()"
        (click)="step(1)"
      >
        <i class="bi bi-plus-circle" aria-hidden="true"></i>
      </button>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
    }

    output {
      min-width: 2ch;
      font-weight: 700;
      font-variant-numeric: tabular-nums;
      text-align: center;
    }

    [aria-disabled='true'] {
      opacity: 0.3;
      cursor: default;
    }
  `,
  host: { role: 'group', '[attr.aria-label]': 'label()' },
})
export class StepperComponent {
  /** The name of the things that are counted. */
  readonly label = input.required<string>();
  readonly count = input.required<number>();
  readonly min = input(1);
  readonly max = input(Infinity);
  /** If the minimum is 0, the smallest number besides it: some things are only sold in fours. */
  readonly least = input(1);
  /** There are no more of them, so plus is disabled. */
  readonly isDownOnly = input(false);
  readonly countChange = output<number>();

  private readonly injector = inject(Injector);
  /** On a slow device guests tap again before the new count has come back from the page. */
  private tapped: number | null = null;
  private lastMinus = -Infinity;

  protected get isLast(): boolean {
    return this.min() === 0 && this.count() > 0 && this.count() <= this.least();
  }

  protected step(by: 1 | -1): void {
    const time = performance.now();
    // The second tap of a double one doesn't press the bin that has taken the place of the minus.
    if (by < 0 && this.isLast && time - this.lastMinus < doublePress) return;
    if (by < 0) this.lastMinus = time;
    const next = (this.tapped ?? this.count()) + by;
    const isBetween = this.min() === 0 && next < this.least();
    const count = isBetween ? (by < 0 ? 0 : this.least()) : next;
    if (count < this.min() || count > this.max()) return;
    this.tapped = count;
    afterNextRender(() => (this.tapped = null), { injector: this.injector });
    this.countChange.emit(count);
  }
}
