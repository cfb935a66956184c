import { HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { withoutTokens } from '@app/core/analytics/without-tokens';
import { PageKey, pageSlug } from '@app/core/navigation/route-slugs';
import { PendingRequestsService } from '@app/core/network/pending-requests.service';
import {
  ThemeableBrowserOptions,
  ThemeableBrowserPlugin,
  themeableBrowserPlugin,
} from '@app/core/platform/themeable-browser-plugin';
import { AppStore } from '@app/actions/app-store';

const dark = '#212121';
const light = '#ffffff';

const appearance: Omit<ThemeableBrowserOptions, 'url'> = {
  target: '_blank',
  statusbar: { color: dark },
  toolbar: { height: 64, color: dark },
  title: { color: light, showPageTitle: true, staticText: 'Order', size: 17 },
  customButtons: [
    { image: 'home', imagePressed: 'home', align: 'left', event: 'closePressed' },
    { image: 'rewards', imagePressed: 'rewards', align: 'right', event: 'rewardsPressed' },
  ],
  browserProgress: { showProgress: true, progressColor: light },
  disableAnimation: true,
  backButtonCanClose: true,
  allowsBackForwardNavigationGestures: true,
};

/**
 * The phone's browser over the app. While the guest orders there, the app behind it already opens the page to
 * which the guest returns.
 */
@Injectable({ providedIn: 'root' })
export class HostedSiteBrowser {
  private readonly plugin = inject(themeableBrowserPlugin)();
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  private readonly pendingRequests = inject(PendingRequestsService);

  /** Never sent. It makes the app count as busy while the site is loading. */
  private readonly loading = new HttpRequest('GET', '');
  private listening?: Promise<unknown>;

  /** Answers false where there is no such browser. */
  async open(url: string): Promise<boolean> {
    if (!this.plugin) return false;
    await (this.listening ??= this.listen(this.plugin));
    await this.plugin.open({ ...appearance, url });
    return true;
  }

  startLoading(): void {
    this.pendingRequests.addPendingRequest(this.loading);
  }

  stopLoading(): void {
    this.pendingRequests.removePendingRequest(this.loading);
  }

  private listen(plugin: ThemeableBrowserPlugin): Promise<unknown> {
    const log = ({ message }: { message?: string }) => console.warn(withoutTokens(message ?? ''));
    const events: Record<string, (event: { message?: string }) => unknown> = {
      loadstart: () => this.lead(this.isGuest ? 'rewards' : 'welcome'),
      loadstop: () => this.stopLoading(),
      closePressed: async () => {
        await this.lead(this.isGuest ? 'home' : 'welcome');
        await plugin.close();
      },
      rewardsPressed: async () => {
        await this.lead('rewards');
        await plugin.close();
      },
      ThemeableBrowserError: log,
      ThemeableBrowserWarning: log,
    };
    return Promise.all(Object.entries(events).map(([name, react]) => plugin.addListener(name, react)));
  }

  /** The page takes the place of the one that opened the site, or Back would open the site again. */
  private lead(page: PageKey): Promise<boolean> {
    return this.router.navigateByUrl(pageSlug(page), { replaceUrl: true });
  }

  private get isGuest(): boolean {
    return this.store.snapshot.user.user?.isGuest ?? true;
  }
}
