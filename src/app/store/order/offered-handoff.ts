import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';

/** The handoff that comes closest to the wanted one, if the restaurant doesn't offer that. */
export function offeredHandoff(wanted: HandoffType, location: Location): HandoffType {
  const { supportsPickup, supportsCurbside, supportsDriveThru, supportsTableside } = location;
  const { supportsDelivery, supportsDispatch } = location;
  const offers = {
    [HandoffType.loading]: false,
    [HandoffType.pickup]: supportsPickup,
    [HandoffType.curbside]: supportsCurbside,
    [HandoffType.driveThru]: supportsDriveThru,
    [HandoffType.dineIn]: supportsTableside,
    [HandoffType.delivery]: supportsDelivery,
    [HandoffType.dispatch]: supportsDispatch,
  };
  if (offers[wanted]) return wanted;
  if (isSent(wanted) && supportsDelivery) return HandoffType.delivery;
  if (isSent(wanted) && supportsDispatch) return HandoffType.dispatch;
  if (supportsPickup) return HandoffType.pickup;
  return supportsDriveThru && !supportsCurbside ? HandoffType.driveThru : HandoffType.curbside;
}
