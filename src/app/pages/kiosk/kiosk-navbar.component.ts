import { Component, computed, effect, inject, input } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { Branding } from '@app/records/cms/branding';
import { Order } from '@app/records/order';
import { CartService } from '@app/pages/ordering/basket/cart.service';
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

  protected readonly cartService = inject(CartService);
  protected readonly kioskDialogs = inject(KioskDialogsService);
  private readonly dialogs = inject(DialogService);

  protected readonly productCount = computed(() =>
    (this.setOrder()?.items ?? []).reduce((count, { quantity }) => count + quantity, 0),
  );
  private readonly taps = new QuickTaps();

  constructor() {
    // When the last product is removed, its open dialogs close.
    let hadProducts = false;
    effect(() => {
      const hasProducts = this.productCount() > 0;
      if (hadProducts && !hasProducts) this.dialogs.closeAll();
      hadProducts = hasProducts;
    });
  }

  protected back(): void {
    history.back();
  }

  protected attemptConfigModal(): void {
    if (this.isMainPage() && this.taps.add()) this.kioskDialogs.openConfiguration();
  }
}
