import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { Order } from '@app/integrations/records/order';
import { offeredHandoff } from '@app/store/order/offered-handoff';

/** How the restaurant hands the order over. Unless the guest comes `fromPickup`, it delivers if it can. */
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
  const wanted = asked === HandoffType.loading ? usualHandoff(location, order) : asked;
  return fromPickup && wanted === HandoffType.pickup ? offeredHandoff(wanted, location) : wanted;
}

/** Who comes back to their order fetches it as before: they may be waiting in the car. */
function usualHandoff({ locationID }: Location, order: Order | null): HandoffType {
  const isBack = order?.location.locationID === locationID && !isSent(order.handoffType);
  return isBack ? order.handoffType : HandoffType.pickup;
}
