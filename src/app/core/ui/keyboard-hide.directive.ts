import { Directive, signal } from '@angular/core';

/** Hides the element while the phone's keyboard is open. */
@Directive({
  selector: '[appKeyboardHide]',
  host: {
    '[style.display]': 'display()',
    '(window:keyboardDidShow)': 'display.set("none")',
    '(window:keyboardDidHide)': 'display.set("block")',
  },
})
export class KeyboardHideDirective {
  protected readonly display = signal<'none' | 'block' | null>(null);
}
