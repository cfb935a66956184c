import { Observable } from 'rxjs';
import { Provider } from './provider-keys';

export interface MessagingProvider extends Provider {
  /** Registers the app for push messages; false when it can't or the user doesn't want it. */
  registerApp(): Observable<boolean>;
}
