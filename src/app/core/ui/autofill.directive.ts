import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { NgControl } from '@angular/forms';
import { PlatformService } from '@app/core/platform/platform.service';

/** Tells the form about saved passwords that an iPhone fills in. By itself the form only notices typing. */
@Directive({ selector: '[appAutofill]' })
export class AutofillDirective {
  private readonly host = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly ngControl = inject(NgControl, { optional: true, self: true });

  constructor() {
    if (inject(PlatformService).name !== 'ios') return;
    // Ionic's inputs create the real input a little later.
    const timer = setTimeout(() => this.listen(), 100);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  private listen(): void {
    const input = (this.host.firstElementChild ?? this.host) as HTMLInputElement;
    input.addEventListener('change', () => {
      if (this.ngControl?.value === input.value) return;
      this.host.value = input.value;
      this.host.dispatchEvent(new Event('input', { bubbles: true }));
    });
  }
}
