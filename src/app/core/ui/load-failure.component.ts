/*
 * Draws a fixed notice with a button and leaves the loading itself to the parent: a click only
 * emits `retry`, and the parent has to say through `isLoading` whether an attempt is still
 * running.
 */
import { Component, input, output } from '@angular/core';
import { BusyButtonComponent } from './busy-button.component';
import { EmptyStateComponent } from './empty-state.component';

/** Shown in place of a list that couldn't be loaded. */
@Component({
  selector: 'app-load-failure',
  imports: [BusyButtonComponent, EmptyStateComponent],
  template: `
    <app-empty-state icon="bi-wifi-off" role="status">
      <h3>We could not load this</h3>
      <p>Please check your connection and try again.</p>
      <button type="button" class="ov-primary-btn" [appBusy]="isLoading()" (click)="retry.emit()">
        Try Again
      </button>
    </app-empty-state>
  `,
})
export class LoadFailureComponent {
  readonly isLoading = input.required<boolean>();
  readonly retry = output<void>();
}
