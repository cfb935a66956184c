/** How loyalty codes are drawn. */
export enum CodeDisplayMode {
  none = 0,
  qr = 1,
  barcode = 2,
}
