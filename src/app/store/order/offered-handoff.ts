import { remembered } from '@app/core/storage/remembered';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';

/**
 * The handoff that comes closest to the wanted one, if the restaurant doesn't offer that. Guests at a table eat
 * there instead of picking up.
 */
export function offeredHandoff(wanted: HandoffType, location: Location): HandoffType {
  const { supportsPickup, supportsCurbside, supportsDriveThru, supportsTableside } = location;
  const { supportsDelivery, supportsDispatch } = location;
  const isServed = !!supportsTableside && remembered.mode.get() === 'tableside';
  const offers = {
    [HandoffType.loading]: false,
    [HandoffType.pickup]: supportsPickup && !isServed,
    [HandoffType.curbside]: supportsCurbside,
    [HandoffType.driveThru]: supportsDriveThru,
    [HandoffType.dineIn]: supportsTableside,
    [HandoffType.delivery]: supportsDelivery,
    [HandoffType.dispatch]: supportsDispatch,
  };
  if (offers[wanted]) return wanted;
  if (isSent(wanted) && supportsDelivery) return HandoffType.delivery;
  if (isSent(wanted) && supportsDispatch) return HandoffType.dispatch;
  if (isServed) return HandoffType.dineIn;
  if (supportsPickup) return HandoffType.pickup;
  return supportsDriveThru && !supportsCurbside ? HandoffType.driveThru : HandoffType.curbside;
}

/** A pickup can take another form. What else the guest has chosen is up to the vendor, who may refuse it. */
export function handoffToAskFor(chosen: HandoffType, location: Location): HandoffType {
  return chosen === HandoffType.pickup ? offeredHandoff(chosen, location) : chosen;
}
