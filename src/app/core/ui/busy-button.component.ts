import { Component, ElementRef, effect, inject, input } from '@angular/core';

/**
 * Within this many milliseconds a second press is part of a double tap, or comes from a key that is held
 * down.
 */
export const doublePress = 400;

/**
 * `<button [appBusy]="isSaving">Save</button>` shows a spinner while it is busy, and can't be pressed then.
 * It keeps its size, name and focus. Of a double press only the first one counts.
 */
@Component({
  selector: 'button[appBusy]',
  template: `
    <ng-content />
    @if (appBusy()) {
      <span class="ov-btn-loader" role="status" aria-label="Loading"></span>
    }
  `,
  host: { '[attr.aria-busy]': 'appBusy() || null', '[attr.aria-disabled]': 'appBusy() || null' },
})
export class BusyButtonComponent {
  readonly appBusy = input.required<boolean>();

  private readonly button: HTMLElement = inject(ElementRef).nativeElement;
  private lastPress = -Infinity;

  constructor() {
    // Runs before all other listeners. Enter in a form presses its button, too.
    this.button.addEventListener('click', (event) => this.press(event), { capture: true });
    // With the answer the button may do something else, such as "Remove", and a refusal has to be read first.
    effect(() => {
      if (!this.appBusy() && this.lastPress > 0) this.lastPress = performance.now();
    });
  }

  private press(event: Event): void {
    const isRepeated = event.timeStamp - this.lastPress < doublePress;
    if (!this.appBusy()) this.lastPress = event.timeStamp;
    // Whoever presses or types something else first has a new reason to press this button.
    for (const type of ['click', 'input']) {
      document.addEventListener(type, this.leave, { capture: true, once: true });
    }
    if (!isRepeated && !this.appBusy()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }

  private readonly leave = ({ target }: Event): void => {
    if (!this.button.contains(target as Node)) this.lastPress = -Infinity;
  };
}
