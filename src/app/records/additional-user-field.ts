/** An account field that the brand adds to the sign-up and profile forms. */
export interface AdditionalUserField {
  /** The field's name at the user provider. */
  providerFieldName: string;
  displayName: string;
  inputType: string;
  inputMode: string | null;
  required: boolean;
  forceFullWidth: boolean;
  /** For numbers this is the largest value, and `minLength` the smallest. Null sets no limit. */
  maxLength: number | null;
  minLength: number | null;
  /** The member's answer. */
  value?: unknown;
}
