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
  // iPhones open the app at `capacitor://` and the host name of the brand's site.
  const site = location.protocol.startsWith('http') ? location.origin : `https://${location.hostname}`;
  return `${site}${pageSlug('joinGroupOrder', groupOrderID)}/?${query}`;
}
