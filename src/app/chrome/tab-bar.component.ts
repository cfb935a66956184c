/*
 * Builds the phone app's tabs from the vendors, the brand's settings and the user, and marks the
 * one that the open url belongs to. The list is recomputed when the store changes, while the mark
 * follows the url. A press just navigates to the tab's target; the new url then moves the mark.
 */
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { openUrl } from '@app/core/navigation/open-url';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { FileRecord } from '@app/records/cms/file-record';
import { AppStore } from '@app/actions/app-store';

const [home, welcome, menu] = [pageSlug('home'), pageSlug('welcome'), pageSlug('menu')];

/**
 * A null icon is fine: the template leaves out the image and still shows the title.
 */
interface Tab {
  title: string;
  /**
   * Serves as the address to open, as the value that isAt compares and as the key that the
   * template tracks, so no two tabs may share one.
   */
  target: string;
  activeIcon: FileRecord | null;
  inactiveIcon: FileRecord | null;
}

/** The tabs of the phone app's main pages, below every page. */
@Component({
  selector: 'app-tab-bar',
  template: `
    @if (app().vendorSetup && app().mobileAppSettings; as settings) {
      <nav [style.background]="settings.background_color" aria-label="Tabs">
        @for (tab of tabs(); track tab.target) {
          @let isActive = isAt(tab.target);
          <button
            type="button"
            [style.color]="isActive ? settings.active_text_color : settings.inactive_text_color"
            [attr.aria-current]="isActive ? 'page' : null"
            [attr.aria-label]="tab.title"
            (click)="router.navigateByUrl(tab.target)"
          >
            @if (isActive ? tab.activeIcon : tab.inactiveIcon; as icon) {
              <img [src]="icon.data.full_url" [alt]="tab.title" />
            }
            {{ tab.title }}
          </button>
        }
      </nav>
    }
  `,
  styleUrl: './tab-bar.component.scss',
})
export class TabBarComponent {
  private readonly store = inject(AppStore);
  protected readonly router = inject(Router);
  private readonly url = openUrl();
  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly user = this.store.selectSignal(({ user }) => user.user);

  protected readonly tabs = computed(() => {
    const { vendorSetup: vendors, mobileAppSettings: settings } = this.app();
    const user = this.user();
    const tabs: Tab[] = [];
    // Until both have loaded there are no tabs at all, not even "More".
    if (!vendors || !settings) return tabs;

    // Nobody signed in, not even as a guest, means no home tab. Guests are sent to the home page,
    // members to the welcome page.
    if (user) {
      tabs.push({
        title: settings.home_section_copy || 'Home',
        target: user.isGuest ? home : welcome,
        activeIcon: settings.active_home_icon,
        inactiveIcon: settings.inactive_home_icon,
      });
    }
    // Drops the tab for 'none' alone; any other value keeps it. The same goes for the loyalty
    // provider below.
    if (vendors.order_provider !== 'none') {
      tabs.push({
        title: settings.order_section_copy || 'Order',
        target: menu,
        activeIcon: settings.active_order_icon,
        inactiveIcon: settings.inactive_order_icon,
      });
    }
    if (vendors.loyalty_provider !== 'none') {
      tabs.push({
        title: settings.rewards_section_copy || 'Rewards',
        target: pageSlug('rewards'),
        activeIcon: settings.active_rewards_icon,
        inactiveIcon: settings.inactive_rewards_icon,
      });
    }
    // Needs no provider, so it is there whenever the settings are, and stays last.
    tabs.push({
      title: settings.more_section_copy || 'More',
      target: pageSlug('more'),
      activeIcon: settings.active_more_icon,
      inactiveIcon: settings.inactive_more_icon,
    });
    return tabs;
  });

  /**
   * Some brands lead guests from the home page to the welcome page. The tab for ordering is also marked on the list
   * of restaurants and on all pages below the menu.
   */
  protected isAt(target: string): boolean {
    const url = this.url();
    // Cuts off the query and the fragment: "/menu/tacos?size=2#top" leaves "/menu/tacos".
    // Otherwise an exact comparison with a target would fail as soon as a page has parameters.
    const [path] = url.split(/[?#]/);
    // The slash after the menu's slug keeps out pages that merely begin with the same letters. The
    // welcome page counts for a tab that targets home, not the other way round, so a member's home
    // tab is marked on the welcome page alone.
    return (
      path === target ||
      (target === home && path === welcome) ||
      (target === menu && (path.startsWith(`${menu}/`) || url.includes('locations')))
    );
  }
}
