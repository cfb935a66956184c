import { TestBed } from '@angular/core/testing';
import { Subject, firstValueFrom } from 'rxjs';
import { isLoaded, loadPart } from './load-part';

/** Loads a file that is lost this many times first. */
function lost(times: number) {
  return vi.fn(() => (times-- > 0 ? Promise.reject(new Error('Lost')) : Promise.resolve('part')));
}

describe('a part of the app', () => {
  beforeEach(() => vi.useFakeTimers());

  it('is asked for until it has arrived', async () => {
    const load = lost(3);
    const start$ = new Subject<void>();
    const isThere = TestBed.runInInjectionContext(() => isLoaded(load, start$));
    await vi.advanceTimersByTimeAsync(10_000);
    expect(load).not.toHaveBeenCalled();

    start$.next();
    await vi.advanceTimersByTimeAsync(1400);
    expect(isThere()).toBe(false);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(isThere()).toBe(true);
    expect(load).toHaveBeenCalledTimes(4);
  });

  it('fails after the given number of tries', async () => {
    const part = firstValueFrom(loadPart(lost(3), 2)).catch(({ message }) => message);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await part).toBe('Lost');
  });
});
