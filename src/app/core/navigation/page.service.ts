import { Injectable, inject } from '@angular/core';
import { TrackingService } from '@app/core/analytics/tracking.service';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { MetaService } from './meta.service';

declare global {
  /** Tells the service that renders pages for search engines that this page is complete. */
  var prerenderReady: boolean | undefined;
}

/** For pages that search engines shouldn't list: names them in the bars and hides them from search. */
@Injectable({ providedIn: 'root' })
export class PageService {
  private readonly meta = inject(MetaService);
  private readonly store = inject(AppStore);
  private readonly tracking = inject(TrackingService);

  /** Sets the title in the header bars, and the address that their back button leads to. */
  initialization(title: string, routeBack: string): void {
    this.meta.resetToDefault();
    this.meta.blockCrawling();
    setTimeout(() => (globalThis.prerenderReady = true), 1000);
    this.store.dispatch([new UpdateTitle(title), new SetRouteBack(routeBack)]);
    this.tracking.pageInitialization(title);
  }
}
