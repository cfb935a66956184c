/*
 * Replaces the order with a message and a reload button, and has a second wording for a group
 * order that still waits for its host. The component loads nothing: it emits the click and leaves
 * the work to the parent.
 */
import { Component, input, output } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

/** Shown instead of an order that couldn't be read. */
@Component({
  selector: 'app-load-failure',
  imports: [BusyButtonComponent, EmptyStateComponent],
  template: `
    <app-empty-state class="ov-card" [icon]="awaitsHost() ? 'bi-people' : 'bi-receipt'" role="status">
      @if (awaitsHost()) {
        <h1>Waiting for your host</h1>
        <p>The group order takes no more food. If your host places it, this page shows when it is ready.</p>
      } @else {
        <h1>Could not load order</h1>
        <p>We ran into an issue loading your order. Please wait and try again.</p>
      }
      <button type="button" class="ov-primary-btn" [appBusy]="reloading()" (click)="reloadClick.emit()">
        Reload Order
      </button>
    </app-empty-state>
  `,
})
export class LoadFailureComponent {
  /** The group order is closed, but not placed yet. */
  readonly awaitsHost = input(false);
  /**
   * The parent sets this while it reads the order again, which makes the button busy.
   */
  readonly reloading = input.required<boolean>();
  readonly reloadClick = output<void>();
}
