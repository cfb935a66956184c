import { Directive, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { keepFocus } from '@app/core/ui/keep-focus';
import { isNamed } from '@app/records/location';
import { MenuView } from '@app/records/menu-view';
import { SwitchMenuView } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { MenuScrollService } from './menu-scroll.service';
import { MenuService } from '@app/pages/ordering/menu.service';

/** The parts that the pages of a menu and of its categories share. */
@Directive()
export abstract class MenuPageBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly params = inject(ActivatedRoute).snapshot.params;
  protected readonly page = inject(PageService);
  protected readonly mode = inject(ModeService);
  protected readonly menuService = inject(MenuService);
  protected readonly top$ = inject(MenuScrollService).topOf(this.params['category']);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly menu = this.store.selectSignal(({ menu }) => menu);
  protected readonly order = this.store.selectSignal(({ order }) => order);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly hidePrice = computed(() => !this.app().navbarSettings?.show_price_in_cart);
  protected readonly showMenuDisplayToggle = computed(() => !!this.app().theme?.[0]?.menu_display_toggle);
  /** The basket is at another restaurant, or there is none, so nothing can be added here. */
  protected readonly cannotOrderHere = computed(() => {
    const { order } = this.order();
    const { id } = this.params;
    const isElsewhere = !!order && !!id && !isNamed(order.location, id);
    return isElsewhere || this.menuService.takesNoOrders();
  });

  constructor() {
    // The cards are others if the menu was published anew, or if the order had expired.
    keepFocus();
  }

  protected updateMenuDisplay(view: MenuView): void {
    this.store.dispatch(new SwitchMenuView(view));
  }
}
