/*
 * Shows a page as a dropdown if it has child navigation and as a single link otherwise. The
 * children are turned into menu entries whenever the page input changes, and the dropdown is
 * marked active by the slug of the page itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { NavLinkComponent } from '@app/chrome/nav-link.component';
import { NavLinkPipe } from '@app/core/pipes/page.pipes';
import { outsideAddress } from '@app/core/utility/internal-link';
import { ChildNavigation, CustomPage } from '@app/records/cms/custom-page';
import { NavDropdownComponent, NavEntry } from './nav-dropdown.component';

/** An entry of the navbar for one of the brand's own pages, or a menu if the page has pages below it. */
@Component({
  selector: 'app-page-link',
  imports: [NavDropdownComponent, NavLinkComponent, NavLinkPipe],
  template: `
    @if (children().length) {
      <app-nav-dropdown
        toggleID="dropdownBasic-{{ page().slug }}"
        [label]="page().title"
        [entries]="children()"
        [isActive]="page().slug | navLink"
      />
    } @else {
      <app-nav-link [label]="page().title" [link]="chrome.pageLink(page())" />
    }
  `,
})
export class PageLinkComponent {
  readonly page = input.required<CustomPage>();

  protected readonly chrome = inject(ChromeService);
  /**
   * A page without child navigation gives an empty list, which selects the single link.
   */
  protected readonly children = computed(() => this.page().child_navigation?.map(toEntry) ?? []);
}

function toEntry({ name, slug, fragment }: ChildNavigation): NavEntry {
  // An outside address is used as it is, without the fragment. Otherwise the slug is trimmed and
  // made absolute: ' about ' with the fragment 'team' becomes '/about#team', and a missing slug
  // without a fragment becomes '/'.
  const link = outsideAddress(slug) ?? `/${slug?.trim() ?? ''}${fragment ? `#${fragment}` : ''}`;
  return { label: name, link };
}
