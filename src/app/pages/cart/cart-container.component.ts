import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { PageService } from '@app/core/navigation/page.service';
import { SetRouteBack } from '@app/store/catalogue/app.actions';
import { AppStore } from '@app/store/catalogue/app-store';
import { CartComponent } from './cart.component';

/** The basket as a page, for phones. */
@Component({
  selector: 'app-cart-container-component',
  imports: [CartComponent],
  template: `<app-cart [hidePrice]="hidePrice()" [hideLineItems]="true" />`,
  styleUrl: '../../core/ui/full-page.scss',
})
export class CartContainerComponent {
  private readonly store = inject(AppStore);

  protected readonly hidePrice = this.store.selectSignal(
    ({ app: { navbarSettings } }) => !!navbarSettings && !navbarSettings.show_price_in_cart,
  );

  constructor() {
    inject(PageService).initialization('Cart', '/locations');
    this.store
      .select(({ order }) => order.order?.location.locationID)
      .pipe(takeUntilDestroyed())
      .subscribe((id) => id && this.store.dispatch(new SetRouteBack(`/menu/${id}`)));
  }
}
