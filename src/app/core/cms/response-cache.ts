import { Observable, defer, finalize, of, share, tap } from 'rxjs';

export interface CacheRules<T> {
  /** Milliseconds that an answer serves; for good when not given. */
  maxAge?: number;
  /** How many answers are kept, the latest ones; one when not given. */
  maxCount?: number;
  /** Which answers are worth keeping; all when not given. */
  keepIf?: (answer: T) => boolean;
  /** Every signal empties the cache. */
  clearOn?: Observable<unknown>;
}

/**
 * Makes a read remember its answers by its arguments. While a read is under way, the same call joins it.
 * A failure is not remembered.
 */
export function cached<Args extends unknown[], T>(
  read: (...args: Args) => Observable<T>,
  { maxAge = Infinity, maxCount = 1, keepIf = () => true, clearOn }: CacheRules<T> = {},
): (...args: Args) => Observable<T> {
  const answers = new Map<string, { answer: T; time: number }>();
  const underWay = new Map<string, Observable<T>>();
  clearOn?.subscribe(() => {
    answers.clear();
    underWay.clear();
  });

  const start = (key: string, args: Args) => {
    // After a clearing signal a read still under way answers its callers and is forgotten.
    const isCurrent = () => underWay.get(key) === reading;
    const reading: Observable<T> = read(...args).pipe(
      tap((answer) => isCurrent() && keepIf(answer) && keep(key, answer)),
      finalize(() => isCurrent() && underWay.delete(key)),
      share(),
    );
    underWay.set(key, reading);
    return reading;
  };

  const keep = (key: string, answer: T) => {
    answers.delete(key);
    answers.set(key, { answer, time: Date.now() });
    if (answers.size > maxCount) {
      const [oldest] = answers.keys();
      answers.delete(oldest);
    }
  };

  return (...args) =>
    defer(() => {
      const key = JSON.stringify(args);
      const kept = answers.get(key);
      if (kept && Date.now() - kept.time < maxAge) {
        return of(kept.answer);
      }
      return underWay.get(key) ?? start(key, args);
    });
}
