/** The keys with which the brand's vendor setup and the kiosks' settings choose a vendor. */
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

/**
 * Every provider has its vendor's key. Compare the key, never the class, which would download the vendor's
 * code.
 */
export interface Provider<K extends ProviderKey = ProviderKey> {
  readonly key: K;
}
