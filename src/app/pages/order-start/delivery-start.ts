import { WritableSignal } from '@angular/core';
import { failureText } from '@app/core/texts/failure-text';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { DeliveryEntry, toDeliveryAddress } from './delivery-entry';
import { OrderTypeService } from './order-type.service';

const startFailed = 'We ran into an issue starting your order. Please try again later.';

/** The form that asked for the delivery, which shows how the start goes. */
export interface DeliveryView {
  displayError: WritableSignal<string | null>;
  isLoading: WritableSignal<boolean>;
  chooseDelivery: WritableSignal<boolean>;
  selectedLocation: WritableSignal<Location | null>;
}

/** From the first restaurant that delivers to the address. */
export async function startDelivery(
  orders: OrderTypeService,
  view: DeliveryView,
  entry: DeliveryEntry,
  otherwise = startFailed,
): Promise<void> {
  if (entry.address) {
    await orders
      .checkDeliveryAddress(entry)
      .catch((failure) => view.displayError.set(failureText(failure, otherwise)));
  } else {
    view.displayError.set('Please select an address from the dropdown.');
  }
  view.isLoading.set(false);
}

/** From the restaurant that the guest picked. */
export async function startDeliveryFrom(
  orders: OrderTypeService,
  view: DeliveryView,
  entry: DeliveryEntry,
): Promise<void> {
  const location = entry.location!;
  orders.deliveryAddress = toDeliveryAddress(entry);
  view.isLoading.set(true);
  view.selectedLocation.set(location);
  await orders.startOrder(location, false, HandoffType.delivery, false).catch((failure) => {
    view.chooseDelivery.set(false);
    view.displayError.set(failureText(failure, startFailed));
  });
  view.isLoading.set(false);
  view.selectedLocation.set(null);
}
