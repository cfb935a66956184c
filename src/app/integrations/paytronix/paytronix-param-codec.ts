import { HttpParameterCodec } from '@angular/common/http';

/** Encodes every character that has a meaning in addresses: Paytronix would read the "+" of an e-mail address as a blank. */
export class PaytronixParamCodec implements HttpParameterCodec {
  readonly encodeKey = encodeURIComponent;
  readonly encodeValue = encodeURIComponent;
  readonly decodeKey = decodeURIComponent;
  readonly decodeValue = decodeURIComponent;
}
