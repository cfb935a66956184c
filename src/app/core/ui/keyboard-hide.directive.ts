import { Directive } from '@angular/core';

/** Takes the element away while the phone's keyboard is open. */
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
