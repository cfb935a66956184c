/** One of the two: cards and pads, or commands of the pad's keeper. */
export interface TStream {
  Transaction?: TranCloudFields;
  Admin?: TranCloudFields;
}

export type TranCloudFields = Record<string, string | { Purchase: string }>;

/** What the app reads of an answer. */
export interface TranCloudAnswer {
  SequenceNo: string;
  /** "Approved", "Success", "Declined", "Error". */
  CmdStatus?: string;
  TextResponse?: string;
  /** "000000" when all went well. */
  DSIXReturnCode?: string;
  RefNo?: string;
  /** Names the payment when it is taken back. */
  AuthCode?: string;
  /** Stands for the card in a later return. */
  RecordNo?: string;
  ApplicationLabel?: string;
  EntryMethod?: string;
}
