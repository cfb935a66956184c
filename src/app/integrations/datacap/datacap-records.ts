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
  Account: string;
  Expiration: string;
  Brand: string;
  AuthCode: string;
  Authorized: string;
  RefNo: string;
  Token: string;
  Tip: string;
}
