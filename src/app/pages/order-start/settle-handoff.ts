import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { handoffToAskFor } from '@app/store/order/offered-handoff';

/**
 * Chooses the handoff at this restaurant. If it delivers, the order becomes a delivery, unless the guest
 * comes `fromPickup`.
 */
export function settleHandoff(
  location: Location,
  fromPickup: boolean,
  asked: HandoffType,
  order: Order | null = null,
): HandoffType {
  if (isSent(asked) || !fromPickup) {
    if (location.supportsDelivery) return HandoffType.delivery;
    if (location.supportsDispatch) return HandoffType.dispatch;
  }
  const chosen = asked === HandoffType.loading ? usualHandoff(location, order) : asked;
  return handoffToAskFor(chosen, location);
}

/**
 * Guests who return to their order keep its way of picking up, since they may already be waiting in the car.
 */
function usualHandoff({ locationID }: Location, order: Order | null): HandoffType {
  const isBack = order?.location.locationID === locationID && !isSent(order.handoffType);
  return isBack ? order.handoffType : HandoffType.pickup;
}
