/*
 * Draws the page's footer from the main settings in the store, and nothing at all until they are
 * there. The link, logo and name of the provider come from these settings, each with a fallback of
 * its own. The navbar's settings only decide how wide the footer is, and a click on the report
 * button is passed on to the Sentry service.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { SentryService } from '@app/core/analytics/sentry.service';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';

/** The end of a page: who powers the site, the app's version and a link to report a problem. */
@Component({
  selector: 'app-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (settings(); as settings) {
      <footer
        [class]="navbarSettings()?.fixed_navbar_width ? 'container px-sm-0' : 'container-fluid px-lg-4'"
      >
        <a [href]="settings.powered_by_link || poweredByPage" target="_blank" rel="noopener">
          <img
            [class]="settings.powered_by_logo ? 'footer-logo' : 'ov-footer-logo'"
            [src]="settings.powered_by_logo?.data?.full_url ?? packagedLogo"
            alt="Powered by {{ settings.powered_by_name || 'Orvanta' }}"
          />
        </a>
        <div>
          <span>Version: {{ version }}</span>
          @if (showReportBug() && sentry.takesReports) {
            <button type="button" class="ov-footer-link" (click)="openFeedbackForm()">Report a Bug</button>
          }
        </div>
      </footer>
    }
  `,
  styleUrl: './footer.component.scss',
})
export class FooterComponent {
  /**
   * Without these settings the footer takes the fluid container, as it does when the navbar's
   * width isn't fixed.
   */
  readonly navbarSettings = input<NavbarSettings | null>(null);
  /**
   * True isn't enough to show the button: the Sentry service must take reports, too.
   */
  readonly showReportBug = input(true);

  protected readonly sentry = inject(SentryService);
  protected readonly settings = inject(AppStore).selectSignal(({ app }) => app.mainSettings);
  /**
   * Also replaces a link that is an empty string.
   */
  protected readonly poweredByPage = environment.poweredByPage;
  protected readonly version = appPackageManifest.version;
  /**
   * Stands in when the settings have no logo or the logo has no URL.
   */
  protected readonly packagedLogo = '/assets/images/Orvanta_Horizontal_LightBack_Red_Logo_3.svg';

  openFeedbackForm(): void {
    this.sentry.openFeedbackForm();
  }
}
