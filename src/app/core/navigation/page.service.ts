import { Injectable, inject } from '@angular/core';
import { TrackingService } from '@app/core/analytics/tracking.service';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { MetaService } from './meta.service';

declare global {
  /** Tells the service that renders pages for search engines that this one is complete. */
  var prerenderReady: boolean | undefined;
}

/** What pages that no search engine should list do when they open. */
@Injectable({ providedIn: 'root' })
export class PageService {
  private readonly meta = inject(MetaService);
  private readonly store = inject(AppStore);
  private readonly tracking = inject(TrackingService);

  /** Takes the title of the header bars and where their back button leads. */
  initialization(title: string, routeBack: string): void {
    this.meta.resetToDefault();
    this.meta.blockCrawling();
    setTimeout(() => (globalThis.prerenderReady = true), 1000);
    this.store.dispatch([new UpdateTitle(title), new SetRouteBack(routeBack)]);
    this.tracking.pageInitialization(title);
  }
}
