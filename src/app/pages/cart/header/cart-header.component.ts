/*
 * Shows whose order it is and offers to start a group order or to cancel. What it displays of the
 * order, the user and the app is selected from the store as signals, so the view follows the store
 * without subscriptions here. The two actions hand over at once: one navigates away, the other
 * opens a dialog that does the cancelling itself.
 */
import { Component, computed, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { currentTime } from '@app/core/time/current-time';
import { possessive } from '@app/core/utility/text';
import { DialogService } from '@app/core/ui/dialog.service';
import { GroupOrderInfoComponent } from '@app/pages/group-order/group-order-info.component';
import { offersGroupOrders } from '@app/pages/group-order/offers-group-orders';
import { KioskDialogsService } from '@app/pages/kiosk/kiosk-dialogs.service';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { AppStore } from '@app/actions/app-store';

/** Says whose order it is, with the actions for the whole order. */
@Component({
  selector: 'app-cart-header',
  imports: [GroupOrderInfoComponent, LocalTimePipe],
  templateUrl: './cart-header.component.html',
  styleUrl: './cart-header.component.scss',
  host: { '[class.kiosk]': "mode.mode === 'kiosk'" },
})
export class CartHeaderComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(DialogService);
  protected readonly mode = inject(ModeService);
  protected readonly kioskDialogs = inject(KioskDialogsService);

  protected readonly orderName = inject(TableGuestService).name;
  protected readonly today = currentTime();
  /**
   * Undefined as long as the store holds no order, so readers have to allow for that.
   */
  protected readonly location = this.store.selectSignal(({ order }) => order.order?.location);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly groupOrder = this.store.selectSignal(({ order }) => order.groupOrder);
  protected readonly cartCopy = this.store.selectSignal(({ app }) => app.textField?.cart_copy);
  protected readonly canStartGroupOrder = this.store.selectSignal(({ app, order }) =>
    offersGroupOrders(app, order.order?.location),
  );
  /**
   * Falls back to "Your Order" if nobody is signed in, and also if the user's first name is
   * missing or empty.
   */
  protected readonly heading = computed(() => {
    const firstName = this.user()?.firstName;
    return firstName ? `${possessive(firstName)} Order` : 'Your Order';
  });

  protected startGroupOrder(): void {
    this.navigation.navigateToStartGroupOrderPage();
  }

  protected openCancelModal(): void {
    // The import runs on the click, so the dialog's code isn't loaded with the header. The dialog
    // service gets a promise of the component class, not the class itself.
    this.dialogs.open(import('./cancel-order.component').then((file) => file.CancelOrderComponent));
  }
}
