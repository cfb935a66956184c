import { ProviderKey } from '../providers/provider-keys';

/** The brand's vendor for each domain. "none" switches the domain off. */
export interface VendorSetup {
  order_provider: VendorChoice;
  menu_provider: VendorChoice;
  location_provider: VendorChoice;
  order_history_provider: VendorChoice;
  /** Members have their accounts and their rewards with the same vendor, unless one of them is "none". */
  user_provider: VendorChoice;
  loyalty_provider: VendorChoice;
  messaging_provider: VendorChoice;
  gift_card_purchase_provider: string;
  payment_processing_provider: VendorChoice;
  customer_tracking_provider: VendorChoice;

  /** These are only compared with "none", which hides the feature. */
  credit_card_provider: string;
  gift_card_provider: string;
  pickup_provider: string;
  delivery_provider: string;
  curbside_vehicle_provider: string;

  /** The service that finds typed addresses. */
  location_search_provider: 'google' | 'google-geo' | 'osm' | 'talvik' | null;
}

type VendorChoice = ProviderKey | 'none';
