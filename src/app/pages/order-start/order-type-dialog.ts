import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { DialogOptions, DialogService } from '@app/core/ui/dialog.service';
import { isSent } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { AppStore } from '@app/store/catalogue/app-store';
import { firstValueFrom } from 'rxjs';
import { startDelivery, startDeliveryFrom } from './delivery-start';
import { OrderTypeService } from './order-type.service';

const checkFailed = 'We ran into an issue checking your address. Please try again later.';

interface DialogRules {
  /** The guest would rather pick the order up. */
  pickUp: () => Promise<void>;
  /** The guest closes the dialog with its icon. */
  closed?: () => void;
  /** What to say when the address can't be checked, in place of the usual words. */
  checkFailed?: string;
  options?: DialogOptions;
}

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

  /** A forced dialog has no other way out than the list of restaurants. */
  async open(orderType: 1 | null, isForced: boolean, locationID?: string): Promise<void> {
    await this.show(orderType, {
      pickUp: () => (isForced ? this.startPickup(locationID) : this.findPickup()),
      ...(isForced && {
        closed: () => this.navigation.navigateToLocationsPage(),
        options: { backdrop: 'static', keyboard: false },
      }),
    });
  }

  async openForDelivery(): Promise<void> {
    await this.show('delivery', {
      pickUp: async () => {
        const order = this.orders.displayOrder;
        if (order && isSent(order.handoffType)) await this.findPickup();
        else this.dialogs.closeAll();
      },
      checkFailed,
    });
  }

  private async show(orderType: 1 | 'delivery' | null, rules: DialogRules): Promise<void> {
    if (this.isOpen) return;
    this.isOpen = true;
    const view = {
      displayError: signal<string | null>(null),
      isLoading: signal(false),
      chooseDelivery: signal(false),
      selectedLocation: signal<Location | null>(null),
      pickupLoading: signal(false),
    };
    try {
      const { result } = await this.dialogs.open(
        import('./order-type-modal.component').then((file) => file.OrderTypeModalComponent),
        {
          modalDialogClass: 'condensed-modal',
          ...rules.options,
          inputs: { orderType, ...view },
          on: {
            startPickupOrderEmit: () => rules.pickUp().catch(() => view.pickupLoading.set(false)),
            startDeliveryOrderEmit: (entry) => startDelivery(this.orders, view, entry, rules.checkFailed),
            startDeliveryWithLocation: (entry) => startDeliveryFrom(this.orders, view, entry),
            closeModalClicked: () => rules.closed?.(),
          },
        },
      );
      await result;
    } finally {
      this.isOpen = false;
    }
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
