/*
 * Shows projected text in a small coloured box. The tone is set as a class on the host, and the
 * styles pick the colours by that class.
 */
import { Component, input } from '@angular/core';

/**
 * The values are class names: a new tone needs a `:host` rule of the same name, or it looks like
 * `secondary`, which has none and keeps the gray background.
 */
export type Tone = 'success' | 'warning' | 'secondary';

/** `<app-status-badge tone="success">Complete</app-status-badge>` shows the state of a group or a step. */
@Component({
  selector: 'app-status-badge',
  template: '<ng-content />',
  styles: `
    :host {
      display: inline-flex;
      gap: 4px;
      align-items: center;
      padding: 2px var(--ov-space-1);
      border-radius: 4px;
      background: var(--ov-border-color);
      font-size: 0.875rem;
      font-weight: 600;
      white-space: nowrap;
    }

    :host(.success) {
      background: var(--ion-color-success);
      color: var(--ion-color-success-contrast);
    }

    :host(.warning) {
      background: var(--ion-color-warning);
      color: var(--ion-color-warning-contrast);
    }
  `,
  host: { '[class]': 'tone()' },
})
export class StatusBadgeComponent {
  readonly tone = input<Tone>('secondary');
}
