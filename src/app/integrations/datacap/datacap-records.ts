/** Amounts are in dollars with two decimals. */
export interface DatacapCreditBody {
  Token: string;
  Amount: string;
  Tip: string;
  Tax: string;
}

export interface DatacapCreditAnswer {
  /** "Approved", "Declined", "Error". */
  Status: string;
  Message: string;
  Account?: string | null;
  Expiration?: string | null;
  Brand?: string | null;
  AuthCode: string;
  Authorized?: string | null;
  RefNo: string;
  Token: string;
  Tip?: string | null;
}
