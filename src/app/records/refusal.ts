/** The meaning of a vendor's refusal, for cases in which the app does more than show the message. */
type Meaning =
  /** These products aren't available for the order's handoff. */
  | { kind: 'unavailable'; products: string[] }
  /** No driver is available at this time. */
  | { kind: 'no-drivers' }
  /** This restaurant doesn't deliver to the address. */
  | { kind: 'undeliverable' }
  /** The basket doesn't meet the conditions of the reward. */
  | { kind: 'unmet-reward' }
  /** There is no receipt with this code. */
  | { kind: 'unknown-receipt' }
  /** The restaurant is closed at the order's time. */
  | { kind: 'closed' }
  /** The vendor no longer has the restaurant. */
  | { kind: 'unknown-restaurant' }
  /** The card reader works, but the card was declined or came too late. */
  | { kind: 'no-payment' }
  /** The money is only reserved on the card. It may still be taken, or returns by itself. */
  | { kind: 'reserved' }
  /** The purchase failed before it was sent, so nothing was sold, even if the vendor didn't answer. */
  | { kind: 'unsold' }
  /** The vendor has ended the member's session. */
  | { kind: 'signed-out' }
  /** The vendor opens no accounts at present. */
  | { kind: 'no-sign-ups' }
  /** The account has been created, but its member isn't signed in. */
  | { kind: 'joined' }
  /** Another account has the same details. They are named as guests know them, or "" if they have no name. */
  | { kind: 'taken'; details: string[] }
  | { kind: 'other' };

export type Refusal = Meaning & {
  /** The vendor's message for the guest, if it isn't in the usual place of the answer. */
  text?: string;
};

/** Notes the meaning on the vendor's error, which stays otherwise unchanged. */
export function markRefusal<E extends object>(failure: E, refusal: Refusal | null): E {
  return refusal ? Object.assign(failure, { refusal }) : failure;
}

export function refusalOf(failure: unknown): Refusal | null {
  return (failure as { refusal?: Refusal } | null)?.refusal ?? null;
}

export function isRefused(failure: unknown, kind: Refusal['kind']): boolean {
  return refusalOf(failure)?.kind === kind;
}
