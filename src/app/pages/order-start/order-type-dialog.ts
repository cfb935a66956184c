import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { DialogOptions, DialogService } from '@app/core/ui/dialog.service';
import { isSent } from '@app/integrations/records/handoff-type';
import { AppStore } from '@app/store/catalogue/app-store';
import { firstValueFrom } from 'rxjs';
import { startDelivery, startDeliveryFrom } from './delivery-start';
import { OrderTypeService } from './order-type.service';

const checkFailed = 'We ran into an issue checking your address. Please try again later.';

/** Asks how and where the guest wants to order, and starts that. */
@Injectable({ providedIn: 'root' })
export class OrderTypeDialog {
  private readonly orders = inject(OrderTypeService);
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly content = inject(DirectusService);
  private readonly platform = inject(PlatformService);
  private readonly dialogs = inject(DialogService);
  /** Or about to be: a second tap opens no second one. */
  private isOpen = false;

  /** Phone apps can leave ordering to the vendor's own pages. */
  async choose(isForced: boolean, locationID?: string): Promise<void> {
    const isWrapped =
      this.platform.isNative && (await firstValueFrom(this.content.getOloConfiguration()))?.wrap_olo_serve;
    if (isWrapped) await this.navigation.navigateToLocationsPage();
    else await this.chooseHere(isForced, locationID);
  }

  /** Asks only what the brand leaves open. */
  async chooseHere(isForced: boolean, locationID?: string): Promise<void> {
    const setup = await firstValueFrom(this.store.whenSet(({ app }) => app.vendorSetup));
    if (setup.pickup_provider === 'none') await this.open(1, isForced);
    else if (setup.delivery_provider === 'none') await this.navigation.navigateToLocationsPage();
    else await this.open(null, isForced, locationID);
  }

  async open(orderType: 1 | null, isForced: boolean, locationID?: string): Promise<void> {
    const modal = await this.show(orderType, isForced ? { backdrop: 'static', keyboard: false } : {});
    modal?.component.startPickupOrderEmit.subscribe(() =>
      this.pickUp(modal.component, isForced ? this.startPickup(locationID) : this.findPickup()),
    );
    if (isForced) {
      modal?.component.closeModalClicked.subscribe(() => this.navigation.navigateToLocationsPage());
    }
  }

  async openForDelivery(): Promise<void> {
    const modal = await this.show('delivery', {}, checkFailed);
    modal?.component.startPickupOrderEmit.subscribe(() => {
      const order = this.orders.displayOrder;
      if (order && isSent(order.handoffType)) this.pickUp(modal.component, this.findPickup());
      else modal.close();
    });
  }

  private async show(orderType: 1 | 'delivery' | null, options: DialogOptions, otherwise?: string) {
    if (this.isOpen) return null;
    this.isOpen = true;
    const opening = this.dialogs.open(
      import('@app/pages/order-start/order-type-modal.component').then(
        (file) => file.OrderTypeModalComponent,
      ),
      { modalDialogClass: 'condensed-modal', ...options },
    );
    opening
      .then(({ result }) => result)
      .catch(() => null)
      .then(() => (this.isOpen = false));

    const modal = await opening;
    const { component } = modal;
    component.orderType = orderType;
    component.startDeliveryOrderEmit.subscribe((entry) =>
      startDelivery(this.orders, component, entry, otherwise),
    );
    component.startDeliveryWithLocation.subscribe((entry) =>
      startDeliveryFrom(this.orders, component, entry),
    );
    return modal;
  }

  private pickUp(view: { pickupLoading: boolean }, start: Promise<void>): void {
    start.catch(() => (view.pickupLoading = false));
  }

  private async startPickup(locationID?: string): Promise<void> {
    await firstValueFrom(this.orders.startPickupOrder(locationID));
    this.closeSoon();
  }

  private async findPickup(): Promise<void> {
    const [path] = this.router.url.split(/[?#]/);
    if (path === '/locations') {
      this.dialogs.closeAll();
    } else {
      await this.navigation.navigateToPickupLocationsPage(true);
      this.closeSoon();
    }
  }

  /** The page behind the dialog gets the time to appear. */
  private closeSoon(): void {
    setTimeout(() => this.dialogs.closeAll(), 300);
  }
}
