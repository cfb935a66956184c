/*
 * Floats a button over its container that scrolls the element it was given back to the top.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'app-kiosk-scroll-button',
  template: `
    <button type="button" class="ov-primary-btn" aria-label="Back to the top" (click)="scrollToTop()">
      <i class="bi bi-arrow-up" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      right: 1.5rem;
      bottom: 1.5rem;
      z-index: 2;
    }
  `,
})
export class KioskScrollButtonComponent {
  readonly element = input.required<HTMLElement>();

  scrollToTop(): void {
    // Moves the given element, not the window, so it must be the one that has the scrollbar.
    this.element().scrollTo({ top: 0, left: 0, behavior: 'smooth' });
  }
}
