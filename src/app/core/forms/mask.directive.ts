import { Directive, ElementRef, effect, inject, input } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { applyMask, withoutMask } from './mask';

/** `<input appMask="(N00)000-0000" formControlName="phone" />` formats what is typed or pasted. */
@Directive({
  selector: 'input[appMask]',
  // There is no maxlength, since it would cut off pasted text before the mask could read it.
  host: { '(beforeinput)': 'refuseMore($event)', '(input)': 'type()', '(blur)': 'touch()' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: MaskDirective, multi: true }],
})
export class MaskDirective implements ControlValueAccessor {
  /**
   * "0" is a digit, "9" an optional digit, "N" the first digit of a phone number, "A" a letter or digit. All
   * other characters are added automatically.
   */
  readonly appMask = input.required<string>();
  /** The form gets the text as shown. Without this it gets only the letters and digits. */
  readonly keepsMask = input(false);

  private readonly input = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private report: (value: string) => void = () => {};
  protected touch: () => void = () => {};

  constructor() {
    effect(() => {
      const masked = applyMask(this.input.value, this.appMask());
      if (masked !== this.input.value) this.input.value = masked;
    });
  }

  writeValue(value: string | null): void {
    this.input.value = applyMask(value ?? '', this.appMask());
  }

  registerOnChange(report: (value: string) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.input.disabled = isDisabled;
  }

  /** In a full field another digit would push out the last one. */
  protected refuseMore(event: InputEvent): void {
    const { value, selectionStart, selectionEnd } = this.input;
    const isFull = value.length >= this.appMask().length && selectionStart === selectionEnd;
    if (isFull && event.inputType === 'insertText') event.preventDefault();
  }

  protected type(): void {
    const { value, selectionStart } = this.input;
    const masked = applyMask(value, this.appMask());
    if (masked !== value) {
      this.input.value = masked;
      const caret = caretAfter(withoutMask(value.slice(0, selectionStart ?? value.length)).length, masked);
      this.input.setSelectionRange(caret, caret);
    }
    this.report(this.keepsMask() ? masked : withoutMask(masked));
  }
}

/** The position behind this many letters and digits. */
function caretAfter(count: number, masked: string): number {
  let caret = 0;
  for (let seen = 0; seen < count && caret < masked.length; caret++) {
    if (withoutMask(masked[caret])) seen++;
  }
  return caret;
}
