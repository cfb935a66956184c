/** Which vendor serves each domain of the brand; "none" switches the domain off. */
export interface VendorSetup {
  order_provider: OrderingProviderKey;
  menu_provider: OrderingProviderKey;
  location_provider: OrderingProviderKey;
  order_history_provider: 'olo' | 'punchh-olo' | 'novadine' | 'itwercs' | 'none';
  user_provider: OrderingProviderKey | 'paytronix' | 'punchh' | 'personica' | 'spendgo';
  loyalty_provider: 'punchh-olo' | 'paytronix' | 'personica' | 'spendgo' | 'novadine' | 'none';
  messaging_provider: 'paytronix' | 'onesignal' | 'none';
  gift_card_purchase_provider: string;
  payment_processing_provider: 'datacap' | 'olo-pay' | 'none';
  customer_tracking_provider: 'flybuy' | 'radar' | 'none';

  /** These are only compared with "none", which hides the feature. */
  credit_card_provider: string;
  gift_card_provider: string;
  pickup_provider: string;
  delivery_provider: string;
  curbside_vehicle_provider: string;

  /** Who finds the addresses that guests type. */
  location_search_provider: 'google' | 'google-geo' | 'osm' | 'talvik' | null;
}

export type OrderingProviderKey = 'olo' | 'punchh-olo' | 'novadine' | 'itwercs' | 'tastyigniter' | 'none';
