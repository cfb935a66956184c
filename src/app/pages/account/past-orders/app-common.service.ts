import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { DialogService } from '@app/core/ui/dialog.service';
import { slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { AppStore } from '@app/actions/app-store';
import { CancelOrder, EditOrder, ReorderPastOrder } from '@app/actions/order.actions';
import { SetPastOrders } from '@app/actions/user.actions';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { LeavingGroupService } from '@app/pages/order-start/leaving-group.service';
import { firstValueFrom } from 'rxjs';

/** What a guest can do with a placed order. */
@Injectable({ providedIn: 'root' })
export class AppCommonService {
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(DialogService);
  private readonly toast = inject(ToastService);
  private readonly leavingGroup = inject(LeavingGroupService);
  private readonly rewards = inject(MemberRewards);

  /** The id of the order that is being ordered again, changed or cancelled. Nothing else begins meanwhile. */
  readonly orderLoading = signal<string | null>(null);
  /** An order is being changed or cancelled. */
  isLoading = false;
  error: string | null = null;
  successMessage: string | null = null;
  /** The question is about to appear: a second tap asks no second one. */
  private isOpening = false;

  async reorder(order: Order): Promise<void> {
    if (this.orderLoading()) return;
    const { url } = this.router;
    this.begin();
    this.orderLoading.set(order.orderID);
    try {
      if (!(await firstValueFrom(this.leavingGroup.mayReplaceOrder('Reorder?')))) return this.end();
      const basket = (await this.store.run(new ReorderPastOrder(order))).order.order!;
      remembered.isAskedHowToOrder.clear();
      const loss = lossOf(basket, order);
      if (loss) this.toast.info(loss, 8000);
      // If the guest has left the page, don't navigate.
      if (this.router.url === url) await this.navigation.navigateToCheckoutPage();
    } catch (failure) {
      this.fail(failure, 'There was an error starting your reorder');
    }
    this.orderLoading.set(null);
  }

  async editOrderClicked(order: Order): Promise<void> {
    try {
      if (!(await this.confirm(order, false))) return;
      const { location } = (await this.store.run(new EditOrder(order))).order.order!;
      remembered.isAskedHowToOrder.clear();
      await this.navigation.navigateToMenuPage(slugOf(location));
    } catch (failure) {
      this.fail(failure, 'There was an error editing this order');
      this.store.dispatch(new SetPastOrders());
    }
    this.end();
  }

  async cancelOrderClicked(order: Order): Promise<void> {
    try {
      if (!(await this.confirm(order, true))) return;
      await this.store.run(new CancelOrder(order));
      const message = 'Order Canceled';
      this.successMessage = message;
      this.toast.success(message);
    } catch (failure) {
      this.fail(failure, 'There was an error canceling this order');
    }
    // The order's points and rewards are given back. Nobody has to wait for that.
    this.rewards.loadWithPoints();
    // Until then the card would offer to cancel it again.
    await this.store.tryRun(new SetPastOrders());
    this.end();
  }

  async viewConfirmation({ orderID }: Order): Promise<void> {
    await this.navigation.navigateToConfirmationPage(orderID);
    this.dialogs.closeAll();
  }

  /** Whether the guest agrees. */
  private async confirm({ orderID }: Order, isCancelOrder: boolean): Promise<boolean> {
    if (this.isOpening || this.orderLoading()) return false;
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
    if (isConfirmed) {
      this.isLoading = true;
      this.orderLoading.set(orderID);
    }
    return isConfirmed;
  }

  private begin(): void {
    this.error = null;
    this.successMessage = null;
    this.dialogs.closeAll();
  }

  private end(): void {
    this.isLoading = false;
    this.orderLoading.set(null);
  }

  private fail(failure: unknown, otherwise: string): void {
    const text = failureText(failure, otherwise);
    this.error = text;
    this.toast.danger(text);
  }
}

/**
 * Tells what the restaurant has taken off its menu since. Past orders don't always know the ids of their dishes,
 * so their numbers tell whether any is missing, and their names which, unless some have got another name.
 */
function lossOf(basket: Order, { items }: Order): string | null {
  const count = (lines: OrderItem[]) => lines.reduce((sum, { quantity }) => sum + quantity, 0);
  if (count(basket.items) >= count(items)) return null;
  const without = (lines: OrderItem[], others: OrderItem[]) => {
    const names = new Set(others.map(({ name }) => name));
    return [...new Set(lines.map(({ name }) => name))].filter((name) => !names.has(name));
  };
  const missing = without(items, basket.items);
  return missing.length && !without(basket.items, items).length
    ? `No longer available, so left out: ${missing.join(', ')}`
    : 'Not everything in that order is still available. Please check what you get.';
}
