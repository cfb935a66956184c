/*
 * Adds an icon link to the page's head once the store holds a favicon. The constructor does all
 * the work, so the service only has to be created.
 */
import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';

/** Shows the brand's icon in the browser's tab. */
@Injectable({ providedIn: 'root' })
export class FaviconService {
  constructor() {
    inject(AppStore)
      .whenSet(({ app }) => app.branding?.favicon)
      .subscribe(({ type, data }) => {
        const link = document.createElement('link');
        Object.assign(link, { id: 'favicons-service-injected-node', rel: 'icon', href: data.full_url });
        // The type is optional; without it the browser works out the format itself.
        if (type) link.type = type;
        document.head.append(link);
      });
  }
}
