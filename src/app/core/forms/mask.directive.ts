import { Directive, ElementRef, effect, inject, input, untracked } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { applyMask, withoutMask } from './mask';

/** `<input appMask="(N00)000-0000" formControlName="phone" />` formats what is typed or pasted. */
@Directive({
  selector: 'input[appMask]',
  // There is no maxlength, since it would cut off pasted text before the mask could read it.
  host: {
    '(beforeinput)': 'refuseMore($event)',
    '(input)': 'type($event)',
    '(compositionend)': 'type($event)',
    '(blur)': 'touch()',
  },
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
  /** Brings what is typed, pasted or stored into the form that the mask expects. */
  readonly beforeMask = input((text: string) => text);

  private readonly input = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private report: (value: string) => void = () => {};
  private reportTouch: () => void = () => {};
  /** All that was put in, also what the mask has no place for. Another mask may have one. */
  private text = '';
  /** The keyboard is still composing a word, and would put it beside a changed text. Only the form gets that one. */
  private isComposing = false;

  constructor() {
    effect(() => {
      const masked = applyMask(this.text, this.appMask());
      if (masked !== this.input.value) untracked(() => this.change(masked));
    });
  }

  writeValue(value: string | null): void {
    this.text = this.beforeMask()(value ?? '');
    this.input.value = applyMask(this.text, this.appMask());
  }

  registerOnChange(report: (value: string) => void): void {
    this.report = report;
  }

  registerOnTouched(report: () => void): void {
    this.reportTouch = report;
  }

  setDisabledState(isDisabled: boolean): void {
    this.input.disabled = isDisabled;
  }

  protected touch(): void {
    this.reportTouch();
  }

  /** In a full field another digit would push out the last one. */
  protected refuseMore(event: InputEvent): void {
    const { value, selectionStart, selectionEnd } = this.input;
    const { length } = this.appMask();
    if (event.inputType !== 'insertText' || value.length < length || selectionStart !== selectionEnd) return;
    const caret = selectionStart ?? length;
    const next = this.beforeMask()(value.slice(0, caret) + (event.data ?? '') + value.slice(caret));
    if (next.length >= length) event.preventDefault();
  }

  protected type(event: Partial<InputEvent>): void {
    const { value } = this.input;
    this.isComposing = !!event.isComposing;
    this.text = this.isCorrection(event) ? value : this.beforeMask()(value);
    this.change(applyMask(this.text, this.appMask()));
  }

  /** The guest deletes something, or types into the text. What `beforeMask` adds would be in the way. */
  private isCorrection({ inputType }: Partial<InputEvent>): boolean {
    const { value, selectionStart } = this.input;
    return (
      !!inputType?.startsWith('delete') || (inputType === 'insertText' && selectionStart !== value.length)
    );
  }

  private change(masked: string): void {
    const { value, selectionStart } = this.input;
    if (masked !== value && !this.isComposing) {
      // This puts the caret at the end.
      this.input.value = masked;
      if (selectionStart !== null && selectionStart < value.length) {
        const caret = caretAfter(withoutMask(value.slice(0, selectionStart)).length, masked);
        this.input.setSelectionRange(caret, caret);
      }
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
