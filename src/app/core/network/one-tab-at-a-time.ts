import { ProviderError } from '@app/records/provider-error';
import { Observable, Subscription } from 'rxjs';
import { patience, paymentPatience } from './timely-fetch';

/** Long enough for another tab whose payment gets no answer, and which then looks for the outcome. */
const longestWait = paymentPatience + patience;

const busyElsewhere = 'Another tab is busy with your order. Please wait until it is done, or close it.';

/**
 * Waits while another tab of this browser runs the task of the same name, and tells the guest if that isn't over
 * soon. Fails if it takes too long, since browsers can stop a tab in the middle of its task. Old browsers
 * can't do this, and those that block site data refuse it, so there it doesn't wait.
 */
export function oneTabAtATime<T>(
  name: string,
  task$: Observable<T>,
  tell: (text: string) => void,
): Observable<T> {
  if (!navigator.locks) return task$;
  return new Observable((subscriber) => {
    const task = new Subscription();
    const ended = new Promise<void>((end) => task.add(end));
    const timer = setTimeout(() => subscriber.error(new ProviderError(busyElsewhere)), longestWait);
    const notice = setTimeout(() => tell(busyElsewhere), 2 * patience);
    const endWait = () => {
      clearTimeout(timer);
      clearTimeout(notice);
    };
    task.add(endWait);
    const begin = () => {
      endWait();
      if (task.closed) return;
      task.add(task$.subscribe(subscriber));
      subscriber.add(task);
      return ended;
    };
    navigator.locks
      .request(name, begin)
      .catch((error: Error) => (error.name === 'SecurityError' ? begin() : subscriber.error(error)));
    return task;
  });
}
