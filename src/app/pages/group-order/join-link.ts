import { Mode } from '@app/core/mode/settled-mode';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { remembered } from '@app/core/storage/remembered';
import { siteAddress } from '@app/core/utility/site-address';
import { GroupOrder } from '@app/records/group-order';

/**
 * The link that invites others to a group order. If it was started at a table, the link opens the app for
 * that table.
 */
export function joinLink({ groupOrderID, order }: GroupOrder, mode: Mode): string {
  const query = new URLSearchParams({ basket: order.orderID });
  if (mode === 'tableside') {
    query.set('mode', mode);
    query.set('location', order.location.locationID);
    const table = remembered.tableNumber.get();
    if (table) query.set('tablenumber', table);
  }
  return `${siteAddress()}${pageSlug('joinGroupOrder', groupOrderID)}/?${query}`;
}
