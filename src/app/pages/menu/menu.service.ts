import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Menu } from '@app/integrations/records/menu';
import { AppStore } from '@app/store/catalogue/app-store';

/** What the menu, the product pages and the cart of one page area share. */
@Injectable()
export class MenuService {
  private readonly store = inject(AppStore);

  /** Id or slug of the restaurant whose menu is open. */
  restaurantID = '';
  selectedHandoffType = HandoffType.pickup;
  /** The last one that was loaded. */
  menu: Menu | null = null;
  /** A product is on its way to its page or dialog. */
  settingProduct = true;

  constructor() {
    this.store
      .select(({ order }) => order.order)
      .pipe(takeUntilDestroyed())
      .subscribe((order) => {
        if (!order) return;
        this.restaurantID = order.location.locationID;
        this.selectedHandoffType = order.handoffType;
      });
    this.store
      .select(({ menu }) => menu.menu)
      .pipe(takeUntilDestroyed())
      .subscribe((menu) => (this.menu = menu ?? this.menu));
  }
}
