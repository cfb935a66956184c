/** An account field that the brand adds to the sign-up and profile forms. */
export interface AdditionalUserField {
  /** The field's name at the user provider. */
  providerFieldName: string;
  displayName: string;
  inputType: string;
  inputMode: string;
  required: boolean;
  forceFullWidth: boolean;
  maxLength: number;
  minLength: number;
  /** What the member entered. */
  value?: unknown;
}
