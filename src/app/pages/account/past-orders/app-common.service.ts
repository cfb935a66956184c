import { Injectable, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { slugOf } from '@app/integrations/records/location';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/actions/app-store';
import { CancelOrder, EditOrder, ReorderPastOrder } from '@app/actions/order.actions';
import { SetPastOrders } from '@app/actions/user.actions';

/** What a guest can do with a placed order. */
@Injectable({ providedIn: 'root' })
export class AppCommonService {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(DialogService);
  private readonly toast = inject(ToastService);

  /** The id of the order that is being ordered again. */
  orderLoading: string | null = null;
  /** An order is being changed or cancelled. */
  isLoading = false;
  error: string | null = null;
  successMessage: string | null = null;
  /** The question is about to appear: a second tap asks no second one. */
  private isOpening = false;

  async reorder(order: Order): Promise<void> {
    if (this.orderLoading) return;
    this.begin();
    this.orderLoading = order.orderID;
    try {
      await this.store.run(new ReorderPastOrder(order));
      await this.navigation.navigateToCheckoutPage();
    } catch (failure) {
      this.fail(failure, 'There was an error starting your reorder');
    }
    this.orderLoading = null;
  }

  async editOrderClicked(order: Order): Promise<void> {
    try {
      if (!(await this.confirm(false))) return;
      const { location } = (await this.store.run(new EditOrder(order))).order.order!;
      this.navigation.navigateToMenuPage(slugOf(location));
    } catch (failure) {
      this.fail(failure, 'There was an error editing this order');
      this.store.dispatch(new SetPastOrders());
    }
    this.isLoading = false;
  }

  async cancelOrderClicked(order: Order): Promise<void> {
    try {
      if (!(await this.confirm(true))) return;
      await this.store.run(new CancelOrder(order));
      this.successMessage = 'Order Canceled';
      this.toast.success(this.successMessage);
    } catch (failure) {
      this.fail(failure, 'There was an error canceling this order');
    }
    this.isLoading = false;
    this.store.dispatch(new SetPastOrders());
  }

  async viewConfirmation({ orderID }: Order): Promise<void> {
    await this.navigation.navigateToConfirmationPage(orderID);
    this.dialogs.closeAll();
  }

  /** Whether the guest agrees. */
  private async confirm(isCancelOrder: boolean): Promise<boolean> {
    if (this.isOpening) return false;
    this.isOpening = true;
    this.begin();
    const dialog = await this.dialogs
      .open(
        import('./cancel-edit-order-modal.component').then((file) => file.CancelEditOrderModalComponent),
        {
          modalDialogClass: 'condensed-modal',
          inputs: { isCancelOrder },
          on: { cancelOrEditClicked: () => dialog.close('confirmed') },
        },
      )
      .finally(() => (this.isOpening = false));
    const isConfirmed = (await dialog.result) === 'confirmed';
    if (isConfirmed) this.isLoading = true;
    return isConfirmed;
  }

  private begin(): void {
    this.error = null;
    this.successMessage = null;
    this.dialogs.closeAll();
  }

  private fail(failure: unknown, otherwise: string): void {
    this.error = failureText(failure, otherwise);
    this.toast.danger(this.error);
  }
}
