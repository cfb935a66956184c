import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { Order } from '@app/integrations/records/order';

/** How the restaurant hands the order over. Unless the guest comes `fromPickup`, it delivers if it can. */
export function settleHandoff(
  location: Location,
  fromPickup: boolean,
  asked: HandoffType,
  order: Order | null = null,
): HandoffType {
  const { supportsPickup, supportsCurbside, supportsDriveThru, supportsDelivery, supportsDispatch } =
    location;
  if (isSent(asked) || !fromPickup) {
    if (supportsDelivery) return HandoffType.delivery;
    if (supportsDispatch) return HandoffType.dispatch;
  }
  const wanted = asked === HandoffType.loading ? usualHandoff(location, order) : asked;
  if (!fromPickup || supportsPickup || wanted !== HandoffType.pickup) return wanted;
  return supportsDriveThru && !supportsCurbside ? HandoffType.driveThru : HandoffType.curbside;
}

/** Who comes back to their order fetches it as before: they may be waiting in the car. */
function usualHandoff({ locationID }: Location, order: Order | null): HandoffType {
  const isBack = order?.location.locationID === locationID && !isSent(order.handoffType);
  return isBack ? order.handoffType : HandoffType.pickup;
}
