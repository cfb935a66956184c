import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgbDropdown } from '@ng-bootstrap/ng-bootstrap/dropdown';

/**
 * Returns the focus to the toggle when its dropdown closes, unless the guest has moved on to something else.
 */
@Directive({ selector: '[appDropdownFocus]' })
export class DropdownFocusDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(NgbDropdown)
      .openChange.pipe(takeUntilDestroyed())
      .subscribe((isOpen) => {
        const isLost = document.activeElement === document.body || host.contains(document.activeElement);
        if (!isOpen && isLost) host.querySelector<HTMLElement>('.dropdown-toggle')?.focus();
      });
  }
}
