/** What a vendor's refusal means, where the app does more than show the vendor's words. */
type Meaning =
  /** These products can't be had in the way that the guest has chosen for the order. */
  | { kind: 'unavailable'; products: string[] }
  /** Nobody can bring the order at this time. */
  | { kind: 'no-drivers' }
  /** This restaurant can't bring the order there. */
  | { kind: 'undeliverable' }
  /** The basket doesn't meet the conditions of the reward: what mentions a "reward" in the vendor's words. */
  | { kind: 'unmet-reward' }
  /** No receipt has this code. Punchh says then that it is out of "range". */
  | { kind: 'unknown-receipt' }
  /** The vendor has ended the member's session. */
  | { kind: 'signed-out' }
  | { kind: 'other' };

export type Refusal = Meaning & {
  /** The vendor's words for the guest, where its answer has them in another place than Olo's. */
  text?: string;
};

/** An integration notes the meaning on its vendor's error, which callers get with everything else as it was. */
export function markRefusal<E extends object>(failure: E, refusal: Refusal | null): E {
  return refusal ? Object.assign(failure, { refusal }) : failure;
}

export function refusalOf(failure: unknown): Refusal | null {
  return (failure as { refusal?: Refusal } | null)?.refusal ?? null;
}

export function isRefused(failure: unknown, kind: Refusal['kind']): boolean {
  return refusalOf(failure)?.kind === kind;
}
