import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { SetRouteBack } from '@app/store/catalogue/app.actions';
import { AppStore } from '@app/store/catalogue/app-store';

/** Names the page in the bars. Their back button leads to the menu that the guest orders from. */
export function namePage(title: string): void {
  const store = inject(AppStore);
  inject(PageService).initialization(title, '');
  store
    .select(({ order }) => order.order?.location.locationID)
    .pipe(takeUntilDestroyed())
    .subscribe((id) => id && store.dispatch(new SetRouteBack(pageSlug('menu', id))));
}
