import { Injectable, computed, inject } from '@angular/core';
import { CustomPage } from '@app/integrations/records/cms/custom-page';
import { AppStore } from '@app/store/catalogue/app-store';

/** What the bars and the side menu show alike. */
@Injectable({ providedIn: 'root' })
export class ChromeService {
  private readonly state = inject(AppStore).selectSignal((state) => state);

  readonly app = computed(() => this.state().app);
  private readonly order = computed(() => this.state().order.order);

  /** That of the restaurant ordered from, where it has its own. */
  readonly logo = computed(
    () => this.order()?.location.conceptLogoURL || this.app().branding?.main_logo?.data.full_url,
  );

  /** The menu that the guest orders from; without an order a restaurant comes first. */
  readonly menuLink = computed(() => {
    const location = this.order()?.location;
    return location ? `/menu/${location.slugURL || location.locationID}` : '/locations';
  });

  /** The brand's own pages that the guest may open. */
  readonly pages = computed(() => {
    const isMember = this.state().user.user?.isGuest === false;
    return (this.app().customPages ?? []).filter((page) => isMember || !page.require_login);
  });

  /** A page without content of its own stands for its link. */
  pageLink({ content, cta_link, slug }: CustomPage): string {
    return (!content && cta_link) || `/${slug}`;
  }
}
