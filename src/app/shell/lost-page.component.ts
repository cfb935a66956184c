import { Component, inject } from '@angular/core';
import { PageService } from '@app/core/navigation/page.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

/** Stands at the address of a page whose code couldn't be loaded. */
@Component({
  selector: 'app-lost-page',
  imports: [EmptyStateComponent],
  template: `
    <app-empty-state icon="bi-wifi-off" role="alert">
      <h1>We couldn't load this page</h1>
      <p>Please check your connection and try again.</p>
      <button type="button" class="ov-primary-btn" (click)="app.restart()">Try Again</button>
    </app-empty-state>
  `,
})
export class LostPageComponent {
  protected readonly app = inject(AppRestartService);

  constructor() {
    inject(PageService).initialization('page not loaded', '');
    // The router notes there that it shows this page, and would do so again after a reload.
    history.replaceState(null, '');
  }
}
