/*
 * Turns the brand's loyalty sections from the store into links, drawn as rows with icons on mobile
 * and as buttons elsewhere. The sections are sorted by their route order, filtered by isListed,
 * given a title and page from the table below, and finally cut down to the pages that the current
 * mode has. Nothing is drawn until the vendor setup is in the store, and the filter relies on
 * that.
 */
import { Component, computed, inject } from '@angular/core';
import { IsActiveMatchOptions, RouterLink, RouterLinkActive } from '@angular/router';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { PageKey, pageSlug } from '@app/core/navigation/route-slugs';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { AppStore } from '@app/actions/app-store';
import { hasPage, isFilled, sortSections } from './dashboard-sections';

/** Where each section leads, and its name unless the brand has one. Those without a page lead home. */
const sections: Partial<Record<LoyaltySection['section_type'], { title: string; page: PageKey }>> = {
  rewards: { title: 'Rewards', page: 'rewards' },
  activity: { title: 'Activity', page: 'activity' },
  payments: { title: 'Saved Payments', page: 'savedCards' },
  profile: { title: 'Edit Profile', page: 'editProfile' },
  orders: { title: 'Previous Orders', page: 'previousOrders' },
  offers: { title: 'Offers', page: 'home' },
  vehicles: { title: 'Vehicles', page: 'home' },
  'purchase-rewards': { title: 'Purchase Rewards', page: 'home' },
  'transfer-balance': { title: 'Transfer Balance', page: 'home' },
};

/** The links between the member's pages: beside the page on wide screens, as a menu on narrow ones. */
@Component({
  selector: 'app-dashboard-navigation-section',
  imports: [RouterLink, RouterLinkActive],
  template: `
    @if (vendorSetup()) {
      <nav aria-label="Your account" [class.rows]="mobile.isMobile">
        @for (link of links(); track $index) {
          @if (mobile.isMobile) {
            @if (link.icon) {
              <a [routerLink]="link.route">
                <i class="bi bi-{{ link.icon }}" aria-hidden="true"></i>
                {{ link.title }}
                <i class="bi bi-chevron-right" aria-hidden="true"></i>
              </a>
            }
          } @else {
            <a
              class="btn"
              routerLinkActive="btn-primary"
              ariaCurrentWhenActive="page"
              [routerLinkActiveOptions]="samePath"
              [routerLink]="link.route"
            >
              {{ link.title }}
            </a>
          }
        }
      </nav>
    }
  `,
  styles: `
    nav {
      display: grid;
      gap: 4px;
    }

    .btn {
      min-height: var(--ov-touch);
      font-weight: 700;
      text-align: start;
      text-transform: capitalize;
    }

    .rows {
      gap: 0;
      border: var(--ov-border);
      border-radius: var(--ov-radius);
      background: var(--ov-surface);
      overflow: hidden;

      a {
        display: flex;
        gap: var(--ov-space-2);
        align-items: center;
        min-height: 56px;
        padding-inline: var(--ov-space-2);
        color: inherit;
        font-weight: 700;
        text-decoration: none;

        + a {
          border-top: var(--ov-border);
        }
      }

      .bi:first-child {
        color: var(--ov-accent-text);
        font-size: 1.25rem;
      }

      .bi-chevron-right {
        margin-inline-start: auto;
        color: var(--ov-text-soft);
      }
    }
  `,
})
export class DashboardNavigationSectionComponent {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  protected readonly mobile = inject(MobileService);

  /**
   * The template reads the links only once this is set. The assertion in isListed depends on it,
   * so reading the links earlier would hand isFilled a missing setup.
   */
  protected readonly vendorSetup = this.store.selectSignal(({ app }) => app.vendorSetup);
  private readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  /**
   * An empty list counts as an inbox too, so the link shows before there is any message. Only a
   * missing list hides it.
   */
  private readonly hasInbox = this.store.selectSignal(({ user }) => !!user.inboxMessages);

  /**
   * The whole path has to match, so a link isn't marked on pages below its own. Query, matrix
   * parameters and fragment make no difference.
   */
  protected readonly samePath: IsActiveMatchOptions = {
    paths: 'exact',
    queryParams: 'ignored',
    matrixParams: 'ignored',
    fragment: 'ignored',
  };

  /**
   * The dashboard has no icon. On narrow screens it shows the links itself, and the other pages link back to
   * it.
   */
  protected readonly links = computed(() => {
    // The narrow template skips links without an icon, so a section whose icon is empty gets a
    // circle to stay in the menu. A title falls back from the brand's to the table's and then to
    // the bare type: orders without a title reads "Previous Orders". A type that the table lacks
    // leads home.
    const links: { title: string; icon: string; page: PageKey }[] = [
      { title: 'Dashboard', icon: '', page: 'profile' },
      ...sortSections(this.settings()?.loyalty_sections, 'route_order')
        .filter((section) => this.isListed(section))
        .map(({ section_type, section_title, section_icon }) => ({
          title: section_title || (sections[section_type]?.title ?? section_type),
          icon: section_icon || 'circle',
          page: sections[section_type]?.page ?? 'home',
        })),
    ];
    // The inbox depends on the user's messages and not on the settings, and stands last whatever
    // the route order says.
    if (this.hasInbox()) links.push({ title: 'Inbox', icon: 'envelope', page: 'inbox' });
    // This comes after the push so that the inbox is dropped at tables as well. Several links can
    // share the home page, which is why the template tracks them by index and not by page.
    return links
      .filter(({ page }) => hasPage(this.mode.mode, page))
      .map((link) => ({ ...link, route: pageSlug(link.page) }));
  });

  /**
   * An inbox section in the settings is left out because the link is added separately and would
   * otherwise appear twice.
   */
  private isListed(section: LoyaltySection): boolean {
    return (
      section.show_route &&
      section.section_type !== 'inbox' &&
      isFilled(section, this.vendorSetup()!, this.mode.mode)
    );
  }
}
