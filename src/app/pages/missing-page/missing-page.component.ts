/*
 * Tells guests that their address leads nowhere and offers the site's origin as the way out. In
 * kiosk mode, a header adds the brand's logo and a button that starts over at the remembered
 * location.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';

/** Shown for an address that leads nowhere. Its links load the site anew, in case the app itself is lost. */
@Component({
  selector: 'app-missing-page',
  template: `
    @if (mode.mode === 'kiosk') {
      <header>
        <button type="button" class="ov-primary-btn-outline" (click)="startOverKiosk()">
          Start New Order
        </button>
        @if (logo(); as logo) {
          <img [src]="logo" alt="logo" />
        }
      </header>
    }
    <section>
      <h1>404</h1>
      <p>
        The page you were looking for doesn't exist. Please go back to
        <a [href]="displayBaseUrl">{{ displayBaseUrl.toLowerCase() }}</a> and choose a new direction.
      </p>
      <a class="ov-primary-btn" [href]="displayBaseUrl">Back to Home</a>
    </section>
  `,
  styleUrl: './missing-page.component.scss',
})
export class MissingPageComponent {
  protected readonly mode = inject(ModeService);
  private readonly navigation = inject(NavigationService);

  /**
   * Has no path, so nothing of the unknown address is carried along.
   */
  protected readonly displayBaseUrl = location.origin;
  /**
   * Follows the store, so a logo that arrives late still shows. While it is undefined, the
   * template leaves the image out.
   */
  protected readonly logo = inject(AppStore).selectSignal(
    ({ app }) => app.branding?.main_logo?.data?.full_url,
  );

  constructor() {
    inject(PageService).initialization('missing page', '');
  }

  protected startOverKiosk(): void {
    // If no location is remembered, an empty string is passed on instead of null or undefined.
    this.navigation.navigateToKioskStartOrderPage(remembered.kioskLocation.get() ?? '');
  }
}
