import { Component, Input, booleanAttribute } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';

/** An entry of the navbar or the side menu: to a page of the app, or to another site. */
@Component({
  selector: 'app-nav-link',
  imports: [RouterLink, RouterLinkActive],
  template: `
    @if (link.startsWith('http')) {
      <a [href]="link" target="_blank" rel="noopener">
        <i class="bi {{ icon }}" aria-hidden="true"></i>
        {{ label }}
      </a>
    } @else {
      <a
        [routerLink]="link"
        [routerLinkActive]="marked ? 'active' : ''"
        [routerLinkActiveOptions]="{ exact: link === '/' }"
      >
        <i class="bi {{ icon }}" aria-hidden="true"></i>
        {{ label }}
      </a>
    }
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      gap: var(--ov-space-2);
      min-height: 48px;
      color: inherit;
      font-weight: 600;
      text-decoration: none;

      &:hover {
        text-decoration: underline;
        text-underline-offset: 4px;
      }
    }

    .active {
      text-decoration: underline;
      text-decoration-thickness: 2px;
      text-underline-offset: 8px;
    }

    i {
      font-size: 1.25rem;
    }
  `,
})
export class NavLinkComponent {
  @Input({ required: true }) label!: string;
  @Input({ required: true }) link!: string;
  /** Class of the icon font. */
  @Input() icon = '';
  /** Underlined while its page is open. */
  @Input({ transform: booleanAttribute }) marked = false;
}
