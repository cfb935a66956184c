export interface ItwercsConfiguration {
  sandbox_mode: boolean;
  /** Destination id by `HandoffType`. */
  handoff_type: Record<string, number | string>;
  /** Tender id by `PaymentMethodType`; "0" serves those without an entry. */
  payment_type: Record<string, number | string>;
}
