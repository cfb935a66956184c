import { Component, ElementRef, effect, inject, input } from '@angular/core';

/** Milliseconds in which a second press belongs to a double tap or a key held down. */
const doublePress = 400;

/**
 * `<button [appBusy]="isSaving">Save</button>` turns while it is busy and can't be pressed then. It keeps its size, its
 * name and the focus. Of a double press only the first half counts.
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

  private lastPress = -doublePress;

  constructor() {
    const button: HTMLElement = inject(ElementRef).nativeElement;
    // Before anyone else hears of the press. Enter in a form presses its button, too.
    button.addEventListener('click', (event) => this.press(event), { capture: true });
    // Who was told that it failed may try again at once.
    effect(() => {
      if (!this.appBusy()) this.lastPress = -doublePress;
    });
  }

  private press(event: Event): void {
    const isRepeated = event.timeStamp - this.lastPress < doublePress;
    this.lastPress = event.timeStamp;
    if (!isRepeated && !this.appBusy()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }
}
