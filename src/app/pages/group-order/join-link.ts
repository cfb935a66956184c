import { Mode } from '@app/core/mode/settled-mode';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { GroupOrder } from '@app/integrations/records/group-order';

/** Invites to a group order. One that was started at a table opens the app as it is there. */
export function joinLink({ groupOrderID, order }: GroupOrder, mode: Mode): string {
  const query = new URLSearchParams({ basket: order.orderID });
  if (mode === 'tableside') {
    query.set('mode', mode);
    query.set('location', order.location.locationID);
  }
  return `${location.origin}${pageSlug('joinGroupOrder', groupOrderID)}/?${query}`;
}
