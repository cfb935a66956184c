import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { CreateNewOrder } from '@app/actions/order.actions';

/** Begins an empty basket in the place of one that is closed, or that the vendor seems to have lost. */
export function successorOf(
  { location, handoffType, deliveryAddress }: Order,
  isLost = false,
): CreateNewOrder {
  const table = remembered.tableNumber.get() ?? undefined;
  return new CreateNewOrder(
    location.locationID,
    handoffType,
    deliveryAddress ?? undefined,
    table,
    false,
    isLost,
  );
}
