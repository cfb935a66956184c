import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { InitializeGoogleMaps, SwitchMenuView } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';

describe('[App] Initialize App State', () => {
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
    await firstValueFrom(store.dispatch(new SwitchMenuView('list')));
    TestBed.resetTestingModule();

    expect((await startApp()).store.snapshot.app.menuView).toBe('list');
  });

  it('begins again by itself until it succeeds, and says so all the while', async () => {
    hurryTimers();
    await answerNext({ call: 'items/olo_configuration', count: 2 });
    const starting = startApp({ providers: [{ provide: ErrorHandler, useValue: { handleError() {} } }] });
    const states: boolean[] = [];
    const store = TestBed.inject(AppStore);
    store.select(({ app }) => app.configurationFailed).subscribe((hasFailed) => states.push(hasFailed));
    await vi.waitFor(() => expect(states).toEqual([false, true]));
    expect(store.snapshot.app.vendorSetup).toBeNull();

    await starting;
    await vi.waitFor(() => expect(store.snapshot.app.vendorSetup).not.toBeNull());
    expect(states).toEqual([false, true, false]);
  });

  it('asks for lost maps again', async () => {
    const load = vi.fn().mockRejectedValueOnce(new Error('Lost')).mockResolvedValue(undefined);
    const { store } = await startApp({ providers: [{ provide: ScriptLoaderService, useValue: { load } }] });
    vi.useFakeTimers();
    environment.platformMapsScript = '/maps.js';
    (window as unknown as { googleMapsReady(): void }).googleMapsReady();

    await firstValueFrom(store.dispatch(new InitializeGoogleMaps(null)));
    expect(store.snapshot.app.googleMapsLoaded).toBe(false);
    await vi.advanceTimersByTimeAsync(5000);
    environment.platformMapsScript = '';
    expect(store.snapshot.app.googleMapsLoaded).toBe(true);
  });
});
