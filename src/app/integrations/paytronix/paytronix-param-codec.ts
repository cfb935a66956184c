import { HttpParameterCodec } from '@angular/common/http';

/**
 * Encodes all characters with a meaning in addresses. Paytronix would otherwise read the "+" of an e-mail
 * address as a space.
 */
export class PaytronixParamCodec implements HttpParameterCodec {
  readonly encodeKey = encodeURIComponent;
  readonly encodeValue = encodeURIComponent;
  readonly decodeKey = decodeURIComponent;
  readonly decodeValue = decodeURIComponent;
}
