/** Either field is set: one for cards and pads, the other for administrative commands. */
export interface TStream {
  Transaction?: TranCloudFields;
  Admin?: TranCloudFields;
}

export type TranCloudFields = Record<string, string | { Purchase: string }>;

/** The fields of an answer that the app reads. */
export interface TranCloudAnswer {
  SequenceNo?: string;
  /** "Approved", "Success", "Declined", "Error". Any other word only hints at what has happened. */
  CmdStatus?: string;
  TextResponse?: string;
  /** "000000" if everything went well. */
  DSIXReturnCode?: string;
  RefNo?: string;
  /** Needed to cancel the payment. */
  AuthCode?: string;
  /** Stands for the card when money is returned later. */
  RecordNo?: string;
  ApplicationLabel?: string;
  EntryMethod?: string;
}
