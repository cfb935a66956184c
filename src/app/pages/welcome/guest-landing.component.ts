/*
 * Picks the landing page by the brand's `mobile_app_layout` setting. Nothing is rendered until the
 * store has a user, which lets the chosen page assume one. The page is announced to `PageService`
 * once, on construction.
 */
import { Component, inject } from '@angular/core';
import { PageService } from '@app/core/navigation/page.service';
import { AppStore } from '@app/actions/app-store';
import { ClassicLandingComponent } from './classic-landing.component';
import { ImprovedLandingComponent } from './improved-landing.component';

/** Welcomes guests with the brand's promotions, and members with their points. */
@Component({
  selector: 'app-guest-landing',
  imports: [ClassicLandingComponent, ImprovedLandingComponent],
  template: `
    @if (user()) {
      @switch (layout()) {
        @case ('classic') {
          <app-classic-landing />
        }
        @case ('improved') {
          <app-improved-landing />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      flex: 1 0 auto;
      min-width: 0;
    }
  `,
})
export class GuestLandingPageComponent {
  private readonly store = inject(AppStore);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly layout = this.store.selectSignal(({ app }) => app.mainSettings?.mobile_app_layout);

  constructor() {
    inject(PageService).initialization('Welcome', '');
  }
}
