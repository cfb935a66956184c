import { Injectable, Injector, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { Mode } from '@app/core/mode/settled-mode';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { loadPart } from '@app/core/network/load-part';
import { PlatformService } from '@app/core/platform/platform.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { hasBasket } from '@app/core/storage/order-texts';
import { CustomPage } from '@app/records/cms/custom-page';
import { isFriend } from '@app/records/group-order';
import { InboxMessage, countUnread } from '@app/records/inbox-message';
import { slugOf } from '@app/records/location';
import { loadOrderTypes } from '@app/pages/order-start/order-types';
import type { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { AppStore } from '@app/actions/app-store';
import { map, of } from 'rxjs';

/** State that the bars and the side menu share. */
@Injectable({ providedIn: 'root' })
export class ChromeService {
  private readonly injector = inject(Injector);
  private readonly mode = inject(ModeService);
  private readonly mobile = inject(MobileService);
  private readonly toast = inject(ToastService);
  private readonly state = inject(AppStore).selectSignal((state) => state);

  /** The phone's notifications. On the web there are none, so their code isn't downloaded. */
  readonly notifications = toSignal(
    inject(PlatformService).isNative
      ? loadPart(() => import('@app/core/platform/notification.service')).pipe(
          map((file) => this.injector.get(file.NotificationService)),
        )
      : of(null),
  );

  readonly app = computed(() => this.state().app);
  private readonly order = computed(() => this.state().order.order);

  /** The button that opened the side menu; null while the menu is closed. */
  readonly menuOpener = signal<HTMLElement | null>(null);
  /** Brands can leave out the strip below the navbar on wide screens. */
  readonly hasStrip = computed(
    () => !this.app().navbarSettings?.disable_hamburger_menu || this.mobile.width() <= 1100,
  );
  readonly isGroupMember = computed(() => isFriend(this.state().order.groupOrder));
  /** The guest has opened the list of recent places, but its code is still loading. */
  readonly awaitsPlaces = signal(false);
  /** Counts the orders that are being started. The guest can start another before the last one is ready. */
  private readonly orderStarts = signal(0);
  readonly isStartingOrder = computed(() => this.orderStarts() > 0);

  /** The restaurant's own logo if it has one, else the brand's. */
  readonly logo = computed(
    () => this.order()?.location.conceptLogoURL || this.app().branding?.main_logo?.data.full_url,
  );

  /**
   * Leads to the menu of the current order, or to the list of restaurants if there is no order. While the
   * order is still being read, the menu's own page waits for it.
   */
  readonly menuLink = computed(() => {
    // Follows every change of the state, since an expired basket is forgotten without ever having been in it.
    const location = this.state().order.order?.location;
    if (location) return pageSlug('menu', slugOf(location));
    return hasBasket() ? pageSlug('menu') : pageSlug('locations');
  });

  /** The brand's own pages that this guest may open. */
  readonly pages = computed(() => {
    const isGuest = this.state().user.user?.isGuest;
    return (this.app().customPages ?? []).filter((page) => !page.require_login || !isGuest);
  });

  /** Tablets get the bars of the phone app, however wide they are. */
  get layout(): Mode {
    return this.mode.mode === 'desktop' && this.mobile.isMobile ? 'mobile' : this.mode.mode;
  }

  /** There are unread messages or notifications. Guests without an inbox couldn't open them. */
  hasNews(messages: InboxMessage[] | null): boolean {
    return !!messages && (countUnread(messages) > 0 || !!this.notifications()?.getUnreadNotificationCount());
  }

  /** Shows the bars as busy until the menu or a question is on the screen. */
  async leadIntoOrder(start: (orderTypes: OrderTypeService) => Promise<void>): Promise<void> {
    this.orderStarts.update((count) => count + 1);
    try {
      await start(await loadOrderTypes(this.injector));
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.orderStarts.update((count) => count - 1);
    }
  }

  /** A page without content of its own leads straight to its link. */
  pageLink({ content, cta_link, slug }: CustomPage): string {
    return (!content && cta_link?.trim()) || `/${slug}`;
  }
}
