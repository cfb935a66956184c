/*
 * Shows a link that leads to the profile page from wherever it stands, since it follows a fixed
 * route and not the browser's history.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';

@Component({
  selector: 'app-back-to-profile',
  imports: [RouterLink],
  template: ` <a [routerLink]="profile"><i class="bi bi-chevron-left" aria-hidden="true"></i> Back</a> `,
  styles: `
    a {
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
      min-height: var(--ov-touch);
      color: inherit;
      font-weight: 700;
      text-decoration: none;
    }
  `,
})
export class BackToProfileComponent {
  /**
   * A field, because templates can't call imported functions.
   */
  protected readonly profile = pageSlug('profile');
}
