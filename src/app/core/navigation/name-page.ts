import { inject } from '@angular/core';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { PageService } from './page.service';
import { pageSlug } from './route-slugs';

/**
 * Shows the page's title in the bars. Their back button leads to the menu of the current order, or to
 * `otherwise` if there is none.
 */
export function namePage(title: string, otherwise = ''): void {
  const store = inject(AppStore);
  inject(PageService).initialization(title, otherwise);
  store.follow(
    ({ order }) => order.order?.location.locationID,
    (id) => store.dispatch(new SetRouteBack(pageSlug('menu', id))),
  );
}
