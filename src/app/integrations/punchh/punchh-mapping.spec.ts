/*
 * Checks the mapping of Punchh's records and errors with small samples and no Angular test bed.
 * Tables of cases run first through the history mapping and later through the three error
 * functions, whose results are read by failureText as the guest would see them. The samples share
 * a few constants, which the tests copy with changes instead of altering them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { failureText } from '@app/core/messages/failure-text';
import { isRefused } from '@app/records/refusal';
import { PunchhMappingService } from './punchh-mapping.service';
import { PunchhEvent, PunchhMember } from './punchh-records';

/**
 * Plain construction is enough because the service injects nothing.
 */
const mapping = new PunchhMappingService();

/**
 * Has no redeemable_id, so its externalID is expected to be null, and its expiring_on names no
 * zone.
 */
const redemption: PunchhEvent = {
  event_name: 'Redemption',
  event_value: '($5.00)',
  title: '$5 off',
  description: '',
  date: '2026-03-14T18:45:00Z',
  event_details: { internal_tracking_code: '123', expiring_on: '2026-03-14 19:45:00' },
};

it.each([
  ['($5.00)', 5],
  ['($12.50)', 12.5],
  ['+$5.00', 0],
  ['+25 points', 0],
  ['($5.00 Item)', 0],
  [null, 0],
])('reads "%s" as %d dollars off', (event_value, dollarsOff) => {
  expect(mapping.accountHistoryToHistoryEvents([{ ...redemption, event_value }])).toMatchObject([
    { dollarsOff },
  ]);
});

it('reads the code of a redemption, whose time is in UTC if it has no zone', () => {
  // Keeps the details of the redemption, so only the event's name can make redemptionInfo null.
  const checkin = { ...redemption, event_name: 'Checkin' };
  expect(mapping.accountHistoryToHistoryEvents([redemption, checkin])).toMatchObject([
    {
      externalID: null,
      redemptionInfo: { redemptionCode: '123', expiryDate: new Date('2026-03-14T19:45:00Z') },
      timeStamp: new Date('2026-03-14T18:45:00Z'),
    },
    { redemptionInfo: null },
  ]);
});

it('reads the birthday as the same day everywhere, and finds the favorite restaurant', () => {
  const member = { id: 7, birthday: '1990-05-01', favourite_locations: 301 } as unknown as PunchhMember;
  // "30" comes first, so a comparison by prefix would pick the wrong restaurant.
  const locations = ['30', '301'].map((locationID) => ({ locationID, name: '', address: {} as never }));
  // Months count from 0, so 4 is May, and the date is midnight in the local zone.
  const user = { userID: '7', birthday: new Date(1990, 4, 1), favoriteLocation: locations[1] };
  expect(mapping.toUser(member, locations)).toMatchObject(user);
  expect(mapping.toUser({ ...member, favourite_locations: null }, locations).favoriteLocation).toBeNull();
});

const failed = (status: number, error: object | null = null) => new HttpErrorResponse({ status, error });
const generic = 'Something went wrong. Please try again momentarily.';

// The generic text is expected where the function hands back the failure itself, as for status 0,
// and where its message is empty, as for a 422 without reasons.
it.each([
  ['loginError', failed(401, { error: 'Wrong password.' }), 'Wrong password.'],
  [
    'loginError',
    failed(503, { error: 'Down' }),
    'Error logging in. Please check your username and password and try again. Message from server: Down',
  ],
  ['loginError', failed(0), generic],
  [
    'createAccountError',
    failed(422, { errors: { email: ['is taken', 'is odd'] } }),
    'EMAIL is taken ,is odd. ',
  ],
  ['createAccountError', failed(500), generic],
  ['barCodeErr', failed(422, { errors: { base: ['Used.', 'Old.'] } }), 'Used., Old.'],
  ['barCodeErr', failed(412, { errors: { invalid_signature: ['Who?'] } }), 'Who?'],
  ['barCodeErr', failed(422, {}), generic],
  ['barCodeErr', failed(500), 'There was an issue processing your receipt.'],
] as const)('%s: %o reads "%s"', (kind, failure, text) => {
  expect(failureText(mapping[kind](failure))).toBe(text);
});

it('recognises a receipt that doesn’t exist', () => {
  // Uses status 422, whose reasons are read from "base"; the word "range" in them marks the
  // receipt as unknown.
  const answer = (text: string) => failed(422, { errors: { base: [text] } });
  expect(isRefused(mapping.barCodeErr(answer('Out of range')), 'unknown-receipt')).toBe(true);
  expect(isRefused(mapping.barCodeErr(answer('Used already')), 'unknown-receipt')).toBe(false);
});
