/**
 * Holds a brand's Personica settings; ids and code format may be null.
 */
export interface PersonicaConfiguration {
  client_id: string | null;
  tenant_id: string | null;
  enable_oauth: boolean;
  display_codes_as: 'qrcode' | 'barcode' | null;
}
