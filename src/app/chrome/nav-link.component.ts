/*
 * Renders one link in either of two forms, depending on whether outsideAddress finds an address in
 * the link input. If it does, a plain anchor is shown whose click is cancelled and handed to
 * InAppBrowserService; if not, the router follows the link and marks it while its page is open.
 * Both forms stamp the same content template, so icon and label look alike. The choice is a
 * computed signal, so a changed link can swap one form for the other.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IsActiveMatchOptions, Router, RouterLink, RouterLinkActive } from '@angular/router';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { outsideAddress } from '@app/core/utility/internal-link';

/** An entry of the navbar or the side menu. It leads to a page of the app or to another site. */
@Component({
  selector: 'app-nav-link',
  imports: [NgTemplateOutlet, RouterLink, RouterLinkActive],
  template: `
    @if (outside(); as address) {
      <a [href]="address" (click)="browser.open(address); $event.preventDefault()">
        <ng-container [ngTemplateOutlet]="content" />
      </a>
    } @else {
      <a
        [routerLink]="address()"
        [routerLinkActive]="isMarked() ? 'active' : ''"
        [ariaCurrentWhenActive]="isMarked() ? 'page' : undefined"
        [routerLinkActiveOptions]="isThisPage"
      >
        <ng-container [ngTemplateOutlet]="content" />
      </a>
    }
    <ng-template #content>
      @if (icon()) {
        <i class="bi {{ icon() }}" aria-hidden="true"></i>
      }
      <span [attr.data-label]="label()">{{ label() }}</span>
    </ng-template>
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      gap: var(--ov-space-2);
      min-width: 44px;
      min-height: 48px;
      color: inherit;
      font-weight: 500;
      text-decoration: none;

      &:hover {
        text-decoration: underline;
        text-underline-offset: 4px;
      }
    }

    .active {
      font-weight: 700;
    }

    /* Keeps the room of the bold text, so that nothing moves. */
    span::after {
      display: block;
      height: 0;
      overflow: hidden;
      font-weight: 700;
      visibility: hidden;
      content: attr(data-label);
    }

    i {
      color: var(--icon-color);
      font-size: 1.25rem;
    }
  `,
})
export class NavLinkComponent {
  readonly label = input.required<string>();
  readonly link = input.required<string>();
  /** Class of the icon font. */
  readonly icon = input('');
  /** Highlights the entry while its page is open. */
  readonly isMarked = input(true);

  protected readonly browser = inject(InAppBrowserService);
  private readonly router = inject(Router);
  protected readonly outside = computed(() => outsideAddress(this.link()));
  /**
   * A URL tree keeps the query and fragment of a link such as /locations?switchTo=pickup#menu,
   * whereas routerLink would take the plain string for a path and encode both. The template reads
   * this only in its router branch, so outside addresses are not parsed.
   */
  protected readonly address = computed(() => this.router.parseUrl(this.link()));
  /**
   * Only the path counts, and it must match in full: /menu is not marked on /menu/riverside, while
   * /locations stays marked when a query or fragment is added.
   */
  protected readonly isThisPage: IsActiveMatchOptions = {
    paths: 'exact',
    queryParams: 'ignored',
    fragment: 'ignored',
    matrixParams: 'ignored',
  };
}
