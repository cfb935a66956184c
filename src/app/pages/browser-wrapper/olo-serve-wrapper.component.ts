/*
 * Shows a spinner while it finds the address of the ordering site, then opens it. The constructor
 * starts everything: findAddress() gathers settings, vendor setup and, for members, a token, and
 * open() picks the browser. The loading mark set at the start has to be taken back on each way
 * out: here on leaving early, on failure and with the plain browser, otherwise by
 * HostedSiteBrowser once the site has loaded.
 */
import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { ToastService } from '@app/core/messages/toast.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { AppStore } from '@app/actions/app-store';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { Observable, concatMap, defaultIfEmpty, forkJoin, of, retry, switchMap, tap, timeout } from 'rxjs';
import { hostedSiteAddress } from './hosted-site-address';
import { HostedSiteBrowser } from './hosted-site-browser.service';

/** How long to wait for a sign-in that the loyalty vendor may not announce in this visit. */
const patience = 10_000;

/** Opens the ordering vendor's own site, with which some brands take the orders of their phone app. */
@Component({
  selector: 'app-olo-serve-wrapper',
  imports: [SpinnerComponent],
  host: { class: 'd-grid' },
  template: `<app-spinner class="m-auto" />`,
})
export class OloServeWrapperComponent {
  private readonly store = inject(AppStore);
  private readonly directus = inject(DirectusService);
  private readonly auth = inject(AuthService);
  private readonly preferences = inject(PreferencesService);
  private readonly hostedSite = inject(HostedSiteBrowser);
  private readonly browser = inject(InAppBrowserService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly history = inject(Location);
  private readonly toast = inject(ToastService);

  constructor() {
    inject(PageService).initialization('Order Online', '');
    this.hostedSite.startLoading();
    // The tap stands before open(), so its unsubscribe counts only until the address is found.
    // Later, loadstart itself leads the app away from this page, and the loading mark has to
    // outlast that until loadstop.
    this.findAddress()
      .pipe(
        // The guest has left the page meanwhile.
        tap({ unsubscribe: () => this.hostedSite.stopLoading() }),
        concatMap((address) => this.open(address)),
        takeUntilDestroyed(),
      )
      .subscribe({
        // Reached both when no address is found and when the browser fails to open.
        error: () => {
          this.hostedSite.stopLoading();
          this.toast.danger('Online ordering can’t be opened at the moment. Please try again.');
          this.goBack();
        },
      });
  }

  private findAddress(): Observable<string> {
    // Emits once, after all three parts have completed. Guests skip the sign-in and count as
    // having no token.
    return forkJoin([
      this.directus.getOloConfiguration(),
      this.store.whenSet(({ app }) => app.vendorSetup),
      this.store
        .whenSet(({ user }) => user.user)
        .pipe(switchMap(({ isGuest }) => (isGuest ? of(null) : this.linkMember()))),
    ]).pipe(
      concatMap(async ([settings, { user_provider }, accessToken]) => {
        // Thrown inside an async function, it becomes an error of the stream, so the guest sees
        // the message and is led back.
        if (!settings?.olo_serve_url) throw new Error('The brand has no such site.');
        return hostedSiteAddress(settings.olo_serve_url, user_provider, accessToken);
      }),
    );
  }

  /** Answers the token with which the member is known at the site. */
  private linkMember(): Observable<string | null> {
    // Makes up to four attempts, and the time limit spans them all. What refreshSSO() emits is
    // ignored: it only marks the moment to read the stored token, which is also read when time
    // runs out. Without defaultIfEmpty, an empty answer would end forkJoin without an address, and
    // the spinner would stay.
    return this.auth.refreshSSO().pipe(
      retry(3),
      timeout({ first: patience, with: () => of(null) }),
      defaultIfEmpty(null),
      concatMap(() => this.preferences.get(PreferencesKey.OLO_ACCESS_TOKEN)),
    );
  }

  private async open(address: string): Promise<void> {
    // In the themed browser, its events do the rest. The plain one gets no listeners here, so the
    // mark is removed and the page left at once.
    if (await this.hostedSite.open(address)) return;
    this.browser.open(address);
    this.hostedSite.stopLoading();
    this.goBack();
  }

  private goBack(): void {
    // Without an earlier navigation, this was the first page of the visit, and Back would have no
    // page of the app to return to.
    if (this.router.lastSuccessfulNavigation()?.previousNavigation) this.history.back();
    else this.navigation.navigateToHomePage();
  }
}
