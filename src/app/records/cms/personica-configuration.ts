export interface PersonicaConfiguration {
  client_id: string;
  tenant_id: string;
  enable_oauth: boolean;
  display_codes_as: 'qrcode' | 'barcode' | null;
}
