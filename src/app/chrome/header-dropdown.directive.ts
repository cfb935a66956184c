import { Directive, ElementRef, contentChild, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { NgbDropdown, NgbDropdownMenu } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { ringOnlyForKeys } from './focus-ring';

let count = 0;

/**
 * The browser's Back button closes the dropdown. When it closes, its toggle gets the focus back, unless the guest
 * has moved on to something else.
 */
@Directive({ selector: '[appHeaderDropdown]' })
export class HeaderDropdownDirective {
  private readonly list = contentChild.required(NgbDropdownMenu);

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
        // The open list lies at the end of the page, but is read after its toggle.
        const { nativeElement: list } = this.list();
        list.id ||= `header-list-${count++}`;
        host.setAttribute('aria-owns', list.id);
        backButton.opened(cover);
        return;
      }
      backButton.closed(cover);
      const isLost = document.activeElement === document.body || host.contains(document.activeElement);
      if (isLost) host.querySelector<HTMLElement>('.dropdown-toggle')?.focus();
    });
  }
}
