/** A friend whom a member has invited to the loyalty program. */
export interface Referral {
  email: string;
  /** Missing if the vendor's word for it isn't known. */
  status?: 'pending' | 'enrolled';
  /** The member's reward for it, as the vendor sends it. */
  reward?: unknown;
}
