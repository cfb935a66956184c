import { Directive } from '@angular/core';

/** Hides the element while the phone's keyboard is open. */
@Directive({
  selector: '[appKeyboardHide]',
  host: {
    '[style.display]': 'display',
    '(window:keyboardDidShow)': 'display = "none"',
    '(window:keyboardDidHide)': 'display = "block"',
  },
})
export class KeyboardHideDirective {
  protected display: 'none' | 'block' | null = null;
}
