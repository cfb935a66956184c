/**
 * Numbers the loyalty providers explicitly, so reordering members changes no value.
 */
export enum LoyaltyProviderType {
  punchh = 0,
  paytronix = 1,
  personica = 2,
  spendgo = 3,
}
