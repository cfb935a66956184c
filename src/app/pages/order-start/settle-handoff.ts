import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';

/** How the restaurant hands the order over. Unless the guest comes `fromPickup`, it delivers if it can. */
export function settleHandoff(
  { supportsPickup, supportsCurbside, supportsDriveThru, supportsDelivery, supportsDispatch }: Location,
  fromPickup: boolean,
  asked: HandoffType,
): HandoffType {
  if (isSent(asked) || !fromPickup) {
    if (supportsDelivery) return HandoffType.delivery;
    if (supportsDispatch) return HandoffType.dispatch;
  }
  if (!fromPickup || supportsPickup || asked !== HandoffType.pickup) return asked;
  return supportsDriveThru && !supportsCurbside ? HandoffType.driveThru : HandoffType.curbside;
}
