/*
 * Runs `cached` against reads that the tests control, and tells from the answers and the number of
 * reads whether an answer was kept, shared or read anew. Subjects stand in for slow servers, since
 * they answer only when told to.
 */
import { Observable, Subject, firstValueFrom, of, switchMap, throwError } from 'rxjs';
import { cached } from './response-cache';

describe('cached', () => {
  it('keeps the latest answers by their arguments', async () => {
    const read = vi.fn((id: number) => of(`answer ${id}`));
    const get = cached(read, { maxCount: 2 });

    // With room for two, reading 3 drops 1, although 1 was just asked for: age counts from when an
    // answer was stored, not from its last use. So 2 is still there, and the last 1 is read again.
    for (const id of [1, 2, 1, 3, 2, 1]) {
      expect(await firstValueFrom(get(id))).toBe(`answer ${id}`);
    }
    expect(read.mock.calls.flat()).toEqual([1, 2, 3, 1]);
  });

  it('joins a read that is under way', () => {
    const server = new Subject<string>();
    const read = vi.fn((): Observable<string> => server);
    const get = cached(read);
    const received: string[] = [];

    get().subscribe((answer) => received.push(answer));
    get().subscribe((answer) => received.push(answer));
    server.next('answer');

    expect(received).toEqual(['answer', 'answer']);
    expect(read).toHaveBeenCalledOnce();
  });

  it('also answers who asks again because of an answer that is not kept', async () => {
    const get = cached(() => of(null), { keepIf: (answer) => answer !== null });
    expect(await firstValueFrom(get().pipe(switchMap(get)))).toBeNull();
  });

  it('reads again after a failure and once the answer is too old', async () => {
    vi.useFakeTimers();
    const read = vi
      .fn<() => Observable<string>>()
      .mockReturnValueOnce(throwError(() => new Error('offline')))
      .mockReturnValueOnce(of('first'))
      .mockReturnValueOnce(of('second'));
    const get = cached(read, { maxAge: 2000 });

    await expect(firstValueFrom(get())).rejects.toThrow('offline');
    expect(await firstValueFrom(get())).toBe('first');
    // An answer is used while its age is below `maxAge`: at 1999 ms it still is, at 2000 ms it no
    // longer is. The fake timers move `Date.now()` along.
    vi.advanceTimersByTime(1999);
    expect(await firstValueFrom(get())).toBe('first');
    vi.advanceTimersByTime(1);
    expect(await firstValueFrom(get())).toBe('second');
  });

  it('forgets everything on a signal, also a read that is under way', () => {
    const signal = new Subject<void>();
    const servers = [new Subject<string>(), new Subject<string>()];
    let reads = 0;
    const get = cached(() => servers[reads++], { clearOn: signal });
    const received: string[] = [];

    get().subscribe((answer) => received.push(answer));
    signal.next();
    get().subscribe((answer) => received.push(answer));
    // The newer read answers first. The older one is no longer under way for its key, so "old"
    // reaches its own caller but doesn't replace "new", which the last call gets without a third
    // read.
    servers[1].next('new');
    servers[0].next('old');
    get().subscribe((answer) => received.push(answer));

    expect(received).toEqual(['new', 'old', 'new']);
  });
});
