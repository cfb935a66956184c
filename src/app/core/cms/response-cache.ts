import { Observable, defer, finalize, of, share, tap } from 'rxjs';

export interface CacheRules<T> {
  /** How long an answer is used, in milliseconds; for good if not given. */
  maxAge?: number;
  /** How many of the latest answers are kept; one if not given. */
  maxCount?: number;
  /** Selects the answers that may be kept; all if not given. */
  keepIf?: (answer: T) => boolean;
  /** Empties the cache whenever it emits. */
  clearOn?: Observable<unknown>;
}

/**
 * Makes a read remember its answers by its arguments. If the same read is already running, its answer is
 * shared. Failures aren't remembered.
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
    // If the cache is cleared during a read, its callers still get the answer, but it isn't kept.
    const isCurrent = () => underWay.get(key) === reading;
    const reading: Observable<T> = read(...args).pipe(
      tap((answer) => {
        if (!isCurrent()) return;
        // Who asks again because of this answer would join too late, and never get one.
        underWay.delete(key);
        if (keepIf(answer)) keep(key, answer);
      }),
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
