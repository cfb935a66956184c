import { Observable } from 'rxjs';
import { Provider } from './provider-keys';

export interface MessagingProvider extends Provider {
  /** Registers the app for push messages. Answers false if that isn't possible, or if the user refuses. */
  registerApp(): Observable<boolean>;
}
