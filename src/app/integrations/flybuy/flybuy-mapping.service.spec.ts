/*
 * Checks the translation between the app's orders and Flybuy's words without starting the app. The
 * table runs an order and a guest through toCustomerInfo and then toOrderBody, while the second
 * test covers the lookups of single words.
 */
import { CardDetails } from '@app/records/card-details';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { FlybuyMappingService } from './flybuy-mapping.service';
import { TripState } from './flybuy-records';

const mapping = new FlybuyMappingService();
const guest = {
  firstName: 'Ana',
  lastName: 'Reyes',
  phoneNumber: '614-555-0100',
  curbsideInfo: { make: 'Honda', model: 'Fit', color: 'blue' },
} as unknown as CardDetails;

// The guest has a car in each row, yet only curbside passes it on. Dine-in has no entry among the
// pickup types and falls back to 'pickup'.
it.each([
  [HandoffType.curbside, 'curbside', 'Honda Fit', 'blue'],
  [HandoffType.driveThru, 'drive_thru', null, null],
  [HandoffType.dineIn, 'pickup', null, null],
])('registers an order of handoff %s', (handoffType, pickupType, carType, carColor) => {
  const order = {
    handoffType,
    customerFacingID: '4711',
    orderReadyTimestamp: new Date('2026-03-14T18:45:00Z'),
  } as Order;

  expect(mapping.toOrderBody(order, 7, mapping.toCustomerInfo(order, guest)).data).toEqual({
    site_id: 7,
    partner_identifier: '4711',
    customer_name: 'Ana Reyes',
    customer_phone: '614-555-0100',
    customer_car_type: carType,
    customer_car_color: carColor,
    pickup_type: pickupType,
    pickup_window: '2026-03-14T18:45:00.000Z',
  });
});

it('reads Flybuy’s words for a handoff and the phone’s for a trip', () => {
  expect(mapping.pickupTypeToHandoffType('drive_thru')).toBe(HandoffType.driveThru);
  expect(mapping.pickupTypeToHandoffType('helicopter')).toBeUndefined();
  expect(mapping.tripStateToTripStatus(TripState.IN_TRANSIT)).toBe('en_route');
});
