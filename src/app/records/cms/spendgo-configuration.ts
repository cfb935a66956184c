/**
 * Tells whether the member's code is shown as a barcode.
 */
export interface SpendgoConfiguration {
  show_code_as_barcode: boolean;
}
