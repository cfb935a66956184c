/*
 * Frames the projected content of an account page and chooses its navigation by the width of the
 * screen. On wide screens the navigation always stands in an aside, whatever `wayBack` says; on
 * narrow ones `wayBack` decides between the navigation, a link back and nothing. The columns
 * follow the markup: the style `:has(> aside)` makes two of them just when the aside is rendered,
 * so both must change together.
 */
import { Component, inject, input } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { BackToProfileComponent } from '@app/pages/loyalty/back-to-profile.component';
import { DashboardNavigationSectionComponent } from '@app/pages/loyalty/dashboard-navigation-section.component';

/** A page of the member's area. It links to the other pages: at the side, or at the top on narrow screens. */
@Component({
  selector: 'app-account-page',
  imports: [BackToProfileComponent, DashboardNavigationSectionComponent],
  template: `
    <div class="container">
      @if (!mobile.isNarrow()) {
        <aside><app-dashboard-navigation-section /></aside>
      } @else if (wayBack() === 'navigation') {
        <app-dashboard-navigation-section />
      } @else if (wayBack() === 'back') {
        <app-back-to-profile />
      }
      <div class="content"><ng-content /></div>
    </div>
  `,
  styles: `
    .container {
      display: grid;
      gap: var(--ov-space-2);
      padding-block: var(--ov-space-2);
    }

    .content {
      min-width: 0;
    }

    .container:has(> aside) {
      grid-template-columns: 240px minmax(0, 1fr);
      gap: var(--ov-space-4);
      padding-block: var(--ov-space-3);
    }

    aside {
      position: sticky;
      top: var(--ov-space-3);
      align-self: start;

      // In a low window its last links would stay below the edge.
      @media (max-height: 40rem) {
        position: static;
      }
    }
  `,
})
export class AccountPageComponent {
  /** What stands at the top on narrow screens. */
  readonly wayBack = input<'back' | 'navigation' | 'none'>('back');

  /**
   * isNarrow() is read in the template, so a change of width swaps the navigation without
   * recreating the projected content.
   */
  protected readonly mobile = inject(MobileService);
}
