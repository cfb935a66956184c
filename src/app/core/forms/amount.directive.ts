import { Directive, ElementRef, inject } from '@angular/core';
import { NgControl } from '@angular/forms';
import { tidyAmount } from './typed-amount';

/** `<input appAmount [formControl]="tip" />` keeps only what belongs to an amount of money. */
@Directive({
  selector: 'input[appAmount]',
  host: { '(input)': 'tidy($event)', '(compositionend)': 'tidy($event)' },
})
export class AmountDirective {
  private readonly input = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly ngControl = inject(NgControl);

  protected tidy({ isComposing }: Partial<InputEvent>): void {
    // A keyboard that is still composing a word would put it beside the changed text.
    if (isComposing) return;
    const amount = tidyAmount(this.input.value);
    if (amount !== this.input.value) this.ngControl.control!.setValue(amount);
  }
}
