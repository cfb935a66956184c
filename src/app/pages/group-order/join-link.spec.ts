import { GroupOrder } from '@app/integrations/records/group-order';
import { joinLink } from './join-link';

it.each([
  ['desktop', 'http://localhost/group-order/join/G1/?basket=B9'],
  ['tableside', 'http://localhost/group-order/join/G1/?basket=B9&mode=tableside&location=77'],
] as const)('invites from a %s to %s', (mode, link) => {
  const order = { orderID: 'B9', location: { locationID: '77' } };
  jsdom.reconfigure({ url: 'http://localhost/group-order/details' });
  expect(joinLink({ groupOrderID: 'G1', order } as GroupOrder, mode)).toBe(link);
});
