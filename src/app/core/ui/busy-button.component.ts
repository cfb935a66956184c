import { Component, DestroyRef, ElementRef, Injector, afterNextRender, inject, input } from '@angular/core';

/**
 * `<button [appBusy]="isSaving">Save</button>` turns while it is busy and can't be pressed then. It keeps its size, its
 * name and the focus. Of two presses in a row only the first one counts.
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

  private readonly injector = inject(Injector);
  private isPressed = false;

  constructor() {
    const button: HTMLElement = inject(ElementRef).nativeElement;
    const press = (event: Event) => this.press(event);
    // Before anyone else hears of the press. Enter in a form presses its button, too.
    button.addEventListener('click', press, { capture: true });
    inject(DestroyRef).onDestroy(() => button.removeEventListener('click', press, { capture: true }));
  }

  /** Until the answer to a press is drawn, the button doesn't know whether it is busy. */
  private press(event: Event): void {
    if (this.appBusy() || this.isPressed) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
    this.isPressed = true;
    afterNextRender(() => (this.isPressed = false), { injector: this.injector });
  }
}
