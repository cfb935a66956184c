/*
 * Runs `settleHandoff` through a table of offers and wishes, and compares the handoff it settles
 * on.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { settleHandoff } from './settle-handoff';

const { pickup, curbside, delivery, dispatch, driveThru } = HandoffType;

describe('the handoff', () => {
  type Offer = Partial<Location>;
  const everything = { supportsPickup: true, supportsDelivery: true, supportsDispatch: true };
  // The columns are the case's name, what the restaurant offers, `fromPickup`, the handoff asked
  // for and the one expected. In the third row `supportsDelivery` is missing, so the check falls
  // through to `supportsDispatch` and gives `dispatch`.
  it.each<[string, Offer, boolean, HandoffType, HandoffType]>([
    ['stays a pickup for who comes to pick up', everything, true, pickup, pickup],
    ['is a delivery for everyone else', everything, false, pickup, delivery],
    ['goes by courier where there are no drivers', { supportsDispatch: true }, false, delivery, dispatch],
    ['stays a delivery where nobody delivers', {}, false, delivery, delivery],
    ['is curbside where there is no counter', {}, true, pickup, curbside],
    ['is a drive-thru where there is nothing else', { supportsDriveThru: true }, true, pickup, driveThru],
    ['stays what else was asked for', {}, true, driveThru, driveThru],
  ])('%s', (_case, location, fromPickup, asked, settled) => {
    // No order is passed and no row asks for `loading`, so `usualHandoff` isn't reached here.
    expect(settleHandoff(location as Location, fromPickup, asked)).toBe(settled);
  });
});
