/*
 * Derives the choices from the restaurant and the brand's setup, and compares each with the
 * current order in the store to mark it. With fewer than two choices it renders nothing. A tap
 * only emits the chosen type; the parent decides what happens to the order.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { handoffNames, handoffsOf } from '@app/records/handoffs';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';

/** Shows every way to get an order from the restaurant. The current order's is marked. */
@Component({
  selector: 'app-handoff-choice',
  template: `
    @if (handoffs().length > 1) {
      <p id="handoff-choice">Or choose how to get it</p>
      <div role="group" aria-labelledby="handoff-choice">
        @for (handoffType of handoffs(); track handoffType) {
          @let isCurrent = this.isCurrent(handoffType);
          <button
            type="button"
            class="ov-pill"
            [class.active]="isCurrent"
            [attr.aria-pressed]="isCurrent"
            [attr.aria-disabled]="disabled() || null"
            (click)="disabled() || handoffClick.emit(handoffType)"
          >
            {{ names[handoffType] }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }

    p {
      margin: 0;
      color: var(--ov-text-soft);
      text-align: center;
    }

    div {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(6.25rem, 100%), 1fr));
      gap: var(--ov-space-1);
      margin: var(--ov-space-1) 0;
    }

    // Otherwise the fourth would stand alone below three.
    @container (max-width: 423px) {
      div:has(> :nth-child(4):last-child) {
        grid-template-columns: repeat(auto-fit, minmax(max(6.25rem, 40%), 1fr));
      }
    }

    button {
      justify-content: center;
      min-height: 44px;
    }
  `,
})
export class HandoffChoiceComponent {
  private readonly store = inject(AppStore);

  readonly location = input.required<Location>();
  /**
   * Sets aria-disabled instead of the native attribute, so the buttons stay focusable. The click
   * handler therefore has to check it as well.
   */
  readonly disabled = input(false);
  readonly handoffClick = output<HandoffType>();

  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly setup = this.store.selectSignal(({ app }) => app.vendorSetup);
  /**
   * Follows both signals, so a brand setup that arrives after the restaurant still corrects the
   * choices.
   */
  protected readonly handoffs = computed(() => handoffsOf(this.location(), this.setup()));
  protected readonly names = handoffNames;

  protected isCurrent(handoffType: HandoffType): boolean {
    const order = this.order();
    // Without an order the left side is undefined, which differs from the restaurant's id. So this
    // one check covers both a missing order and one from another restaurant, and the order is
    // present below it.
    if (order?.location.locationID !== this.location().locationID) return false;
    // Types for which isSent holds count as one choice. If the order has one such type and the
    // button stands for another, the button is still marked; all other types must match exactly.
    return order.handoffType === handoffType || (isSent(order.handoffType) && isSent(handoffType));
  }
}
