import { Location } from '@app/records/location';
import { AppStateModel } from '@app/actions/app-state.model';

/** Only members can host a group order, so brands without accounts have none. */
export function offersGroupOrders(
  { mainSettings, vendorSetup }: Pick<AppStateModel, 'mainSettings' | 'vendorSetup'>,
  restaurant: Location | null | undefined,
): boolean {
  const hasMembers = vendorSetup?.user_provider !== 'none';
  return hasMembers && !!mainSettings?.show_group_order && !!restaurant?.supportsGroupOrders;
}
