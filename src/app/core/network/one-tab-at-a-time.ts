import { Observable, Subscription } from 'rxjs';

/**
 * Waits while another tab of this browser runs the task of the same name. Old browsers can't do this, so
 * there it doesn't wait.
 */
export function oneTabAtATime<T>(name: string, task$: Observable<T>): Observable<T> {
  if (!navigator.locks) return task$;
  return new Observable((subscriber) => {
    const task = new Subscription();
    const ended = new Promise<void>((end) => task.add(end));
    navigator.locks
      .request(name, () => {
        if (task.closed) return;
        task.add(task$.subscribe(subscriber));
        subscriber.add(task);
        return ended;
      })
      .catch((error) => subscriber.error(error));
    return task;
  });
}
