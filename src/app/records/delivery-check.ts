export interface DeliveryCheck {
  canDeliver: boolean;
  /** The vendor's message; "" if the address can be delivered to. */
  failureReason: string;
}
