/*
 * Runs lost downloads through fake time to see when they are repeated and what follows once the
 * retries run out. The load function fails a set number of times, or for good, and goes through
 * load-part directly or through the progress and dialog services. For awaited parts, fetch is
 * mocked to answer for the site and restart is a spy, so restarts are counted without reloading
 * the page.
 */
import { TestBed } from '@angular/core/testing';
import { Subject, firstValueFrom } from 'rxjs';
import { ProgressService } from '@app/core/navigation/progress.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { remembered } from '@app/core/storage/remembered';
import { DialogService } from '@app/core/ui/dialog.service';
import { isLoaded, loadAwaitedPart, loadPart } from './load-part';

/** Loads a file that is lost this many times first. */
function lost(times: number) {
  // The calls share one counter. With 3, the first three calls see 3, 2 and 1 and reject; the
  // fourth sees 0 and gets the part.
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
    // The waits grow by 500 ms, so the calls come at 0, 500, 1500 and 3000 ms. After 1400 ms two
    // have failed, and the fourth succeeds.
    await vi.advanceTimersByTimeAsync(1400);
    expect(isThere()).toBe(false);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(isThere()).toBe(true);
    expect(load).toHaveBeenCalledTimes(4);
  });

  it('fails after the given number of tries', async () => {
    // Two retries mean three calls, at 0, 500 and 1500 ms, one short of the call that would
    // succeed.
    const part = firstValueFrom(loadPart(lost(3), 2)).catch(({ message }) => message);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await part).toBe('Lost');
  });
});

describe('a part that a new release has replaced', () => {
  const isLost = () => Promise.reject(new Error('Lost'));
  const message = ({ message }: Error) => message;

  function openPage(isSiteThere = true) {
    const app = TestBed.inject(AppRestartService);
    vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(null, { status: isSiteThere ? 200 : 502 }));
    return { app, restart: vi.spyOn(app, 'restart').mockReturnValue() };
  }

  beforeEach(() => vi.useFakeTimers());

  it('loads the app again, at most once a minute', async () => {
    const { app, restart } = openPage();
    const ask = async () => {
      const answer = firstValueFrom(loadAwaitedPart(isLost, app)).catch(message);
      await vi.advanceTimersByTimeAsync(10_000);
      // A settled answer wins because it stands first. After a restart the answer stays pending,
      // so the text wins.
      return Promise.race([answer, 'nothing yet']);
    };
    expect(await ask()).toBe('nothing yet');
    expect(restart).toHaveBeenCalledOnce();
    expect(await ask()).toBe('Lost');
    expect(restart).toHaveBeenCalledOnce();
    // The first restart comes about 3 s in, after three retries. The loss at 13 s falls within the
    // same minute, the one at 83 s doesn't.
    await vi.advanceTimersByTimeAsync(60_000);
    await ask();
    expect(restart).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['the site doesn’t answer', false, () => {}],
    ['an order is being paid', true, () => remembered.paidBasketID.set('7')],
    ['gift cards are being paid', true, () => remembered.openGiftCardOrder.set(true)],
  ])('only fails while %s', async (_case, isSiteThere, begin) => {
    const { app, restart } = openPage(isSiteThere);
    begin();
    const answer = firstValueFrom(loadAwaitedPart(isLost, app)).catch(message);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await answer).toBe('Lost');
    expect(restart).not.toHaveBeenCalled();
  });

  it('does so for a tap, and shows until then that it was noticed', async () => {
    const { restart } = openPage();
    const progress = TestBed.inject(ProgressService);
    progress.download(isLost);
    expect(progress.isUnderWay()).toBe(true);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(restart).toHaveBeenCalledOnce();
  });

  it('does so for dialogs if two in a row are lost', async () => {
    vi.useRealTimers();
    const { restart } = openPage();
    const dialogs = TestBed.inject(DialogService);
    // The service gets a promise that is already running, so it has no function to call again.
    const open = () => dialogs.open(isLost());
    await expect(open()).rejects.toThrow('Lost');
    expect(restart).not.toHaveBeenCalled();
    open();
    await vi.waitFor(() => expect(restart).toHaveBeenCalledOnce());
  });
});
