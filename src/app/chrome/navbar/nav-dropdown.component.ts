import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { HeaderDropdownDirective } from '@app/chrome/header-dropdown.directive';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { outsideAddress } from '@app/core/utility/internal-link';
import {
  NgbDropdown,
  NgbDropdownItem,
  NgbDropdownMenu,
  NgbDropdownToggle,
} from '@ng-bootstrap/ng-bootstrap/dropdown';

export interface NavEntry {
  label: string;
  /** The address of a page of the app, or of another site. */
  link: string;
  /** Glyph name of the icon font. */
  icon?: string | null;
}

/** An entry of the navbar that opens a menu of further entries. */
@Component({
  selector: 'app-nav-dropdown',
  imports: [HeaderDropdownDirective, NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle],
  template: `
    <div ngbDropdown appHeaderDropdown container="body">
      <button
        type="button"
        class="toggle"
        ngbDropdownToggle
        aria-haspopup="true"
        [id]="toggleID()"
        [class.active]="isActive()"
      >
        {{ label() }}
        <i class="bi bi-chevron-down" aria-hidden="true"></i>
      </button>
      <div ngbDropdownMenu [attr.aria-labelledby]="toggleID()">
        @for (entry of entries(); track $index) {
          <button type="button" ngbDropdownItem (click)="open(entry)">
            @if (entry.icon) {
              <i class="bi bi-{{ entry.icon }}" aria-hidden="true"></i>
            }
            {{ entry.label }}
          </button>
        }
      </div>
    </div>
  `,
  styleUrl: './nav-dropdown.component.scss',
})
export class NavDropdownComponent {
  readonly toggleID = input.required<string>();
  readonly label = input.required<string>();
  readonly entries = input.required<NavEntry[]>();
  /** One of its pages is open. */
  readonly isActive = input(false);

  private readonly router = inject(Router);
  private readonly inAppBrowser = inject(InAppBrowserService);

  protected open({ link }: NavEntry): void {
    const outside = outsideAddress(link);
    if (outside) this.inAppBrowser.open(outside);
    // The guest may have left the place on the page to which the entry leads.
    else this.router.navigateByUrl(link, { onSameUrlNavigation: 'reload' });
  }
}
