/** A short-lived code that earns points for an order at the till. */
export interface CheckInCode {
  code: string;
  expirationDate: Date | null;
}
