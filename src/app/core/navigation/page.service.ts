import { Injectable, inject } from '@angular/core';
import { TrackingService } from '@app/core/analytics/tracking.service';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { MetaService, PageMeta } from './meta.service';

declare global {
  /** Tells the service that renders pages for search engines that this page is complete. */
  var prerenderReady: boolean | undefined;
}

/** What isn't given is the brand's own. The title is the page's name, unless it says otherwise. */
export interface PageDescription extends Partial<PageMeta> {
  /** The brand's title isn't added behind the page's. */
  isExact?: boolean;
  /** Search engines may not list the page. */
  isHidden?: boolean;
}

/** Announces the opened page in the bars, to search engines and to the error monitoring. */
@Injectable({ providedIn: 'root' })
export class PageService {
  private readonly meta = inject(MetaService);
  private readonly store = inject(AppStore);
  private readonly tracking = inject(TrackingService);

  /**
   * Sets the title in the header bars, and the address that their back button leads to. Search engines may not
   * list the page, unless it then describes itself.
   */
  initialization(title: string, routeBack: string): void {
    this.describe(title, { title: null, isHidden: true });
    this.store.dispatch([new UpdateTitle(title), new SetRouteBack(routeBack)]);
  }

  /** Call this when the page's content is there. Search engines may then list it, unless it is hidden. */
  describe(name: string, { isExact, isHidden, ...meta }: PageDescription = {}): void {
    this.meta.manualUpdate({ title: name, description: null, keywords: null, ...meta }, isExact);
    if (isHidden) this.meta.blockCrawling();
    this.tracking.pageInitialization(name);
    setTimeout(() => (globalThis.prerenderReady = true), 1000);
  }
}
