/*
 * Builds the two lists of tiles from the store: the app's own pages, which depend on who the guest
 * is, and the brand's pages. Both are computed signals, so they follow a sign-in or late settings
 * by themselves. Links are opened through UtilityService.
 */
import { Component, computed, inject } from '@angular/core';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import { UtilityService } from '@app/core/utility/utility.service';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { MoreTileComponent, Tile } from './more-tile.component';

const tile = (title: string, icon: string, cta_link: string): Tile => ({ title, icon, cta_link });

/** Tiles that lead to the member's pages and to those that the brand has written. */
@Component({
  selector: 'app-more',
  imports: [CssUrlPipe, MoreTileComponent],
  templateUrl: './more.component.html',
  styleUrl: './more.component.scss',
})
export class MoreComponent {
  private readonly store = inject(AppStore);
  private readonly utility = inject(UtilityService);
  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * Asks whether there are messages at all, not how many: an empty array is truthy, so it still
   * brings the inbox tile.
   */
  private readonly hasInbox = this.store.selectSignal(({ user }) => !!user.inboxMessages);

  protected readonly poweredByPage = environment.poweredByPage;
  protected readonly version = appPackageManifest.version;

  /** The tiles of the app's own pages. */
  protected readonly fauxPages = computed(() => {
    const user = this.user();
    const { theme, vendorSetup } = this.app();
    // Empty until both the user and at least one theme entry are there, so no tile shows that
    // would have to change a moment later.
    if (!user || !theme?.length) return [];
    if (user.isGuest) {
      if (vendorSetup?.user_provider === 'none') return [];
      return [
        tile('Login', 'person', pageSlug('login')),
        tile('Join Now', 'person', pageSlug('createAccount')),
      ];
    }
    return [
      tile('Profile', 'person', pageSlug('profile')),
      tile('Locations', 'geo-alt', pageSlug('locations')),
      ...(this.hasInbox() ? [tile('Inbox', 'envelope', pageSlug('inbox'))] : []),
    ];
  });
  protected readonly customPages = computed(() => {
    // The tiles above these depend on the user, and would push them down.
    if (!this.user()) return [];
    const pages = this.app().customPages ?? [];
    // A page with both flags passes once, so it gets one tile, and the brand's order is kept.
    return pages.filter(({ show_on_side_menu, show_on_navbar }) => show_on_side_menu || show_on_navbar);
  });

  constructor() {
    inject(PageService).initialization('More', '');
  }

  /**
   * A page may have no link; null or an empty string then does nothing.
   */
  protected openLink(link: string | null): void {
    if (link) this.utility.handleDynamicLink(link);
  }
}
