import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { NgbDropdown } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { ringOnlyForKeys } from './focus-ring';

/**
 * The browser's Back button closes the dropdown. When it closes, its toggle gets the focus back, unless the guest
 * has moved on to something else.
 */
@Directive({ selector: '[appHeaderDropdown]' })
export class HeaderDropdownDirective {
  constructor() {
    ringOnlyForKeys();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const backButton = inject(BackButtonService);
    const dropdown = inject(NgbDropdown);
    const cover = { frame: host, dismiss: () => dropdown.close() };
    // On touch screens the toggle reaches over the page. A finger that wants to scroll there closes the list.
    host.addEventListener('pointercancel', () => dropdown.close());
    dropdown.openChange.pipe(takeUntilDestroyed()).subscribe((isOpen) => {
      if (isOpen) {
        backButton.opened(cover);
        return;
      }
      backButton.closed(cover);
      const isLost = document.activeElement === document.body || host.contains(document.activeElement);
      if (isLost) host.querySelector<HTMLElement>('.dropdown-toggle')?.focus();
    });
  }
}
