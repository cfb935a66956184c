/** Amounts are in dollars with two decimals. */
export interface DatacapCreditBody {
  Token: string;
  Amount: string;
  Tip: string;
  Tax: string;
}

export interface DatacapCreditAnswer {
  /** "Declined" and "Error" are certain, in upper or lower case. An approved card has more than one word. */
  Status: string;
  Message: string;
  Account?: string | null;
  Expiration?: string | null;
  Brand?: string | null;
  /** Only approved cards have one. */
  AuthCode: string;
  Authorized?: string | null;
  RefNo: string;
  Token: string;
  Tip?: string | null;
}
