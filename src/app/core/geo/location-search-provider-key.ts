import { VendorSetup } from '@app/records/cms/vendor-setup';

export type LocationSearchProviderKey = NonNullable<VendorSetup['location_search_provider']>;

/** The provider to try next after a search has failed. */
export function nextSearchProvider(key: LocationSearchProviderKey | null): LocationSearchProviderKey {
  if (key === 'talvik') return 'osm';
  if (key === 'osm') return 'google-geo';
  return 'google';
}
