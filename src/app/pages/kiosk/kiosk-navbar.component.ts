/*
 * Counts the dishes of the order it is given, opens the order dialog and leads on to the checkout.
 * Changes to dishes aren't made here: the dialog's events are passed on as the bar's own outputs,
 * and the parent answers with a new order. That order reaches the open dialog through the shared
 * signal, and once it has no products left, an effect closes the dialogs.
 */
import { Component, Injector, computed, effect, inject, input, output } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { Branding } from '@app/records/cms/branding';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { CartService, QuantityChange } from '@app/pages/ordering/basket/cart.service';
import { TappedQuantitiesService } from '@app/pages/ordering/basket/tapped-quantities.service';
import { KioskDialogsService } from './kiosk-dialogs.service';
import { KioskTimeoutModalComponent } from './kiosk-timeout-modal.component';
import { QuickTaps } from './quick-taps';

/**
 * The bar at the top of a kiosk's screens, with the way back, the brand's logo and the button to the
 * checkout.
 */
@Component({
  selector: 'app-kiosk-navbar',
  imports: [BusyButtonComponent, KioskTimeoutModalComponent],
  templateUrl: './kiosk-navbar.component.html',
  styleUrl: './kiosk-navbar.component.scss',
})
export class KioskNavbarComponent {
  readonly setOrder = input<Order | null>();
  readonly branding = input<Branding | null>();
  readonly isStartOrderPage = input(false);
  readonly isMainPage = input(false);
  readonly canStartOver = input(false);
  readonly canGoBack = input(true);

  // Presses in the dialog that shows the order.
  readonly editProduct = output<OrderItem>();
  readonly removeProduct = output<OrderItem>();
  readonly incrementItem = output<QuantityChange>();

  protected readonly cartService = inject(CartService);
  protected readonly kioskDialogs = inject(KioskDialogsService);
  private readonly dialogs = inject(DialogService);
  private readonly navigation = inject(NavigationService);
  private readonly tapped = inject(TappedQuantitiesService);
  private readonly injector = inject(Injector);

  /**
   * Adds up quantities, not lines: 2 of one dish and 1 of another give 3. A missing order counts
   * as 0.
   */
  protected readonly productCount = computed(() =>
    (this.setOrder()?.items ?? []).reduce((count, { quantity }) => count + quantity, 0),
  );
  private readonly taps = new QuickTaps();

  constructor() {
    // When the last product is removed, its open dialogs close.
    let hadProducts = false;
    // Only the step from some products to none closes dialogs. A count going 3, 2, 0 closes them
    // at 0, while a bar that starts with an empty order leaves open dialogs alone, as hadProducts
    // begins as false.
    effect(() => {
      const hasProducts = this.productCount() > 0;
      if (hadProducts && !hasProducts) this.dialogs.closeAll();
      hadProducts = hasProducts;
    });
  }

  /** Shows the whole order. */
  openCart(): Promise<Dialog> {
    // The order is handed over as the signal itself and not as its present value, so the dialog
    // can follow later changes. The bar's injector goes along, so that the dialog gets its
    // services from the same place in the tree.
    return this.dialogs.open(
      import('./kiosk-cart-modal.component').then((file) => file.KioskCartModalComponent),
      {
        injector: this.injector,
        windowClass: 'full-page-modal',
        modalDialogClass: 'modal-fullscreen',
        inputs: { order: this.setOrder },
        on: {
          // Editing leads away from the order, so the dialogs close before the parent hears of it.
          // Removing and changing a quantity keep the dialog open for further presses.
          editProduct: (item) => {
            this.dialogs.closeAll();
            this.editProduct.emit(item);
          },
          removeProduct: (item) => this.removeProduct.emit(item),
          incrementItem: (change) => this.incrementItem.emit(change),
          goToCheckout: () => {
            this.dialogs.closeAll();
            // Quantities still held back from quick tapping are sent before the checkout page is
            // opened. Neither call is awaited here.
            this.tapped.sendNow();
            this.navigation.navigateToCheckoutPage();
          },
        },
      },
    );
  }

  /**
   * Follows the browser's history, so it leads to the page visited before, which need not be the
   * one above in the menu.
   */
  protected back(): void {
    history.back();
  }

  /**
   * Taps count on the main page only, because the left side is checked first and add isn't reached
   * elsewhere. The dialog opens when add returns true. No restart callback is passed, so the
   * default one, which does nothing, applies.
   */
  protected attemptConfigModal(): void {
    if (this.isMainPage() && this.taps.add()) this.kioskDialogs.openConfiguration();
  }
}
