/*
 * Pins down the exact invitation link for each mode, with the page's address set before the call
 * because the link starts from it. The mobile app runs under its own scheme, yet the link must be
 * `https`. A row without a table expects no `tablenumber`.
 */
import { GroupOrder } from '@app/records/group-order';
import { joinLink } from './join-link';

it.each([
  ['desktop', 'http://localhost:4200', 'http://localhost:4200/group-order/join/G1/?basket=B9'],
  ['mobile', 'capacitor://brinworth.example', 'https://brinworth.example/group-order/join/G1/?basket=B9'],
  [
    'tableside',
    'http://localhost',
    'http://localhost/group-order/join/G1/?basket=B9&mode=tableside&location=77',
  ],
  [
    'tableside',
    'http://localhost',
    'http://localhost/group-order/join/G1/?basket=B9&mode=tableside&location=77&tablenumber=B-4',
    'B-4',
  ],
] as const)('invites from a %s at %s to %s', (mode, site, link, table?: string) => {
  sessionStorage.setItem('tablenumber', table ?? '');
  const order = { orderID: 'B9', location: { locationID: '77' } };
  jsdom.reconfigure({ url: `${site}/group-order/details` });
  expect(joinLink({ groupOrderID: 'G1', order } as GroupOrder, mode)).toBe(link);
});
