import { Directive, ElementRef, inject } from '@angular/core';

/** If a finger that starts on the slider turns out to scroll the page, the slider returns to its value. */
@Directive({
  selector: 'input[appSlider]',
  host: { '(pointerdown)': 'remember()', '(pointercancel)': 'restore()' },
})
export class SliderDirective {
  private readonly slider: HTMLInputElement = inject(ElementRef).nativeElement;
  private before = '';

  protected remember(): void {
    this.before = this.slider.value;
  }

  protected restore(): void {
    this.slider.value = this.before;
    this.slider.dispatchEvent(new Event('input'));
    this.slider.dispatchEvent(new Event('change'));
  }
}
