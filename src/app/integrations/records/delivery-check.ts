export interface DeliveryCheck {
  canDeliver: boolean;
  /** The vendor's text, "" when deliverable. */
  failureReason: string;
}
