/*
 * Differs from the general Nominatim provider only in the address that it asks.
 */
import { environment } from '@environments/environment';
import { NominatimProvider } from './nominatim-provider';

/** The platform's own Nominatim service. */
export class HostedNominatimProvider extends NominatimProvider {
  constructor() {
    super(environment.hostedNominatim);
  }
}
