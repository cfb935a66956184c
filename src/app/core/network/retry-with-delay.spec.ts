/*
 * Counts attempts and elapsed time for a read that fails a given number of times. Ten retries of
 * 100 ms allow 11 attempts within 1000 ms.
 */
import { defer, lastValueFrom, of, throwError } from 'rxjs';
import { retryWithDelay } from './retry-with-delay';

describe('retryWithDelay', () => {
  beforeEach(() => void vi.useFakeTimers());

  it.each([
    { failures: 0, attempts: 1, after: 0, outcome: 'answer' },
    { failures: 2, attempts: 3, after: 200, outcome: 'answer' },
    { failures: 10, attempts: 11, after: 1000, outcome: 'answer' },
    { failures: 11, attempts: 11, after: 1000, outcome: 'failure 11' },
  ])('$failures failures: $outcome after $attempts attempts and $after ms', async (expected) => {
    let attempts = 0;
    const read = defer(() =>
      ++attempts > expected.failures ? of('answer') : throwError(() => new Error(`failure ${attempts}`)),
    );
    const start = Date.now();

    // The catch is attached before the timers run, so the final rejection already has a handler.
    // Date.now follows the fake clock, which makes the time exact.
    const outcome = lastValueFrom(read.pipe(retryWithDelay(100, 10))).catch(({ message }) => message);
    await vi.runAllTimersAsync();

    expect({ ...expected, attempts, after: Date.now() - start, outcome: await outcome }).toEqual(expected);
  });
});
