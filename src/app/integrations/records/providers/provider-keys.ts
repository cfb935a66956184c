/** The names by which the brand's vendor setup and the kiosk settings choose a vendor. */
export const ProviderKeys = {
  datacap: 'datacap',
  itwercs: 'itwercs',
  punchhOlo: 'punchh-olo',
  olo: 'olo',
  novadine: 'novadine',
  mock: 'mock',
  paytronix: 'paytronix',
  punchh: 'punchh',
  personica: 'personica',
  onesignal: 'onesignal',
  tastyIgniter: 'tastyigniter',
  flybuy: 'flybuy',
  spendgo: 'spendgo',
  oloPay: 'olo-pay',
  radar: 'radar',
  stripe: 'stripe',
  tranCloud: 'trancloud',
} as const;

export type ProviderKey = (typeof ProviderKeys)[keyof typeof ProviderKeys];

/** What every provider has. Ask for the key, never for the class: that would download the vendor. */
export interface Provider<K extends ProviderKey = ProviderKey> {
  readonly key: K;
}
