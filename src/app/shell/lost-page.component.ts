import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { remembered } from '@app/core/storage/remembered';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { filter, timer } from 'rxjs';

/** About as long as the pages of a kiosk wait for a guest who has left. */
const kioskPatience = 90_000;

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
    // The next guest must not find this one's order.
    const mode = inject(ModeService);
    const navigation = inject(NavigationService);
    timer(kioskPatience)
      .pipe(
        filter(() => mode.mode === 'kiosk'),
        takeUntilDestroyed(),
      )
      .subscribe(() => navigation.navigateToKioskStartOrderPage(remembered.kioskLocation.get() ?? ''));
  }
}
