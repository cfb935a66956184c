/*
 * Starts the app against a sample backend that fails chosen requests, and checks what the `app`
 * state holds then. The simpler tests await the start and read a snapshot. The nested ones don't
 * await it but poll `configurationFailed` and `vendorSetup`, since they act while the
 * configuration is still missing. `afterEach` then waits for that start, so that it doesn't run on
 * into the next test.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { InitializeAppState, InitializeGoogleMaps, SwitchMenuView } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';

describe('[App] Initialize App State', () => {
  // Two failures of the vendor setup are outlasted by asking again. Features and reCAPTCHA are
  // replaced after a single one, by an empty list and by a switched-off setting. The title shows
  // that the other records arrived.
  it.each([
    [{ call: 'items/vendor_setup', count: 2 }, { vendorSetup: { location_provider: 'olo' } }],
    [{ call: 'items/features', count: 1 }, { features: [] }],
    [{ call: 'items/recaptcha', count: 1 }, { recaptchaConfiguration: { enabled: false, site_key: '' } }],
  ])('starts in spite of %o', async (failure, expected) => {
    await answerNext(failure);

    const { store } = await startApp();

    expect(store.snapshot.app).toMatchObject({ ...expected, mainSettings: { title: 'Brinworth' } });
  });

  it.each([
    ['/', null],
    [
      '/?mode=kiosk&kiosknumber=1',
      expect.objectContaining({ confirmation_page_text_color: expect.any(String) }),
    ],
  ])('at %s the kiosk’s content is %o', async (path, kioskContent) => {
    const { store } = await startApp({ path });

    expect(store.snapshot.app.kioskContent).toEqual(kioskContent);
  });

  it('remembers how the guest wants to see menus', async () => {
    const { store } = await startApp();
    expect(store.snapshot.app.menuView).toBe('card');
    // The action completes only when the choice has been written, so the next start is sure to
    // find it.
    await firstValueFrom(store.dispatch(new SwitchMenuView('list')));
    TestBed.resetTestingModule();

    expect((await startApp()).store.snapshot.app.menuView).toBe('list');
  });

  describe('that has failed', () => {
    const providers = [{ provide: ErrorHandler, useValue: { handleError() {} } }];
    const app = () => TestBed.inject(AppStore).snapshot.app;
    const untilFailed = () => vi.waitFor(() => expect(app().configurationFailed).toBe(true));
    // The vendor setup is patched together with all the other records, so its presence means that
    // the whole start has succeeded.
    const untilStarted = () => vi.waitFor(() => expect(app().vendorSetup).not.toBeNull());
    // Reads the recorded calls, so `fetch` must be a mock by the time this runs.
    const asked = () => vi.mocked(fetch).mock.calls.map(([address]) => String(address));

    let starting: Promise<unknown>;
    const start = () => (starting = startApp({ providers }));
    afterEach(() => starting);

    it('begins again by itself until it succeeds, and says so all the while', async () => {
      hurryTimers();
      // This record isn't asked for again within a start, so the first failure ends the start. The
      // second one meets `whenBack`, which goes on asking.
      await answerNext({ call: 'items/olo_configuration', count: 2 });
      start();
      const states: boolean[] = [];
      TestBed.inject(AppStore)
        .select(({ app }) => app.configurationFailed)
        .subscribe((hasFailed) => states.push(hasFailed));
      await untilFailed();
      expect(app().vendorSetup).toBeNull();

      await untilStarted();
      // The flag stays true when the next start begins. Only a success sets it back to false.
      expect(states).toEqual([false, true, false]);
    });

    it('only asks for one missing record, and seldom', async () => {
      hurryTimers();
      // Two records fail, but `whenBack` asks only for the one that failed last.
      await answerNext({ call: 'items/(branding|banners)', count: 1000 });
      start();
      await untilFailed();

      vi.spyOn(globalThis, 'fetch');
      await new Promise((resolve) => setTimeout(resolve, 30_000));
      expect(new Set(asked()).size).toBe(1);
      // The pauses last at least 1.5, then 3, then 6 seconds each. At the very quickest, requests
      // go out after 1.5, 4.5, 10.5, 16.5, 22.5 and 28.5 seconds, which makes six.
      expect(asked().length).toBeLessThan(7);

      await tellBackend('reset');
      await untilStarted();
    });

    it('begins again at once when the network returns', async () => {
      await answerNext({ call: 'items/olo_configuration' });
      start();
      await untilFailed();
      TestBed.inject(NetworkService).checkNetworkStatus();
      vi.spyOn(globalThis, 'fetch');
      const onLine = vi.spyOn(navigator, 'onLine', 'get');
      for (const isOnline of [false, true]) {
        onLine.mockReturnValue(isOnline);
        window.dispatchEvent(new Event('online'));
        // The first pause of `whenBack` takes at least 1.5 seconds. A request within these 100 ms
        // therefore comes from the network's return and not from the timer.
        await new Promise((resolve) => setTimeout(resolve, 100));
      }
      expect(asked()[0]).toContain('olo_configuration');
      await untilStarted();
    });

    it('joins the request under way when the guest tries again', async () => {
      hurryTimers();
      await answerNext({ call: 'items/olo_configuration' });
      start();
      await untilFailed();
      const goOn = holdUp(/olo_configuration/);
      await untilAsked(/olo_configuration/);

      TestBed.inject(AppStore).dispatch(new InitializeAppState('desktop'));
      // Leaves time for a second request to go out, if the new start were to send its own.
      await new Promise((resolve) => setTimeout(resolve, 1000));
      goOn();
      await untilStarted();
      expect(asked().filter((address) => /olo_configuration/.test(address))).toHaveLength(1);
    });
  });

  it('asks for lost maps again', async () => {
    const load = vi.fn().mockRejectedValueOnce(new Error('Lost')).mockResolvedValue(undefined);
    const { store } = await startApp({ providers: [{ provide: ScriptLoaderService, useValue: { load } }] });
    // Timers are faked only after the start, which needs real ones.
    vi.useFakeTimers();
    environment.platformMapsScript = '/maps.js';
    (window as unknown as { googleMapsReady(): void }).googleMapsReady();

    await firstValueFrom(store.dispatch(new InitializeGoogleMaps(null)));
    // The dispatch completes in spite of the failed download. The next try is due after five
    // seconds.
    expect(store.snapshot.app.googleMapsLoaded).toBe(false);
    await vi.advanceTimersByTimeAsync(5000);
    // The environment is shared, so the script's address must not stay for other tests.
    environment.platformMapsScript = '';
    expect(store.snapshot.app.googleMapsLoaded).toBe(true);
  });
});
