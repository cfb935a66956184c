/** The vendor's own numbers. Brands leave some entries empty, or all of them. */
export type ItwercsNumbers = Record<string, number | string | null> | null;

export interface ItwercsConfiguration {
  sandbox_mode: boolean;
  /** Destination id by `HandoffType`. */
  handoff_type: ItwercsNumbers;
  /** Tender id by `PaymentMethodType`; "0" serves those without an entry. */
  payment_type: ItwercsNumbers;
}
