/** A friend to whom a member recommended the loyalty program. */
export interface Referral {
  email: string;
  /** Absent when the vendor's word for it is unknown. */
  status?: 'pending' | 'enrolled';
  /** What the member earned by it, as the vendor reports it. */
  reward?: unknown;
}
