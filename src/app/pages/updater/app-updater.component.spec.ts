import { TestBed } from '@angular/core/testing';
import { UpdaterPlugin, updaterPlugin } from '@app/core/platform/live-update.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { SplashScreenService } from '@app/core/platform/splash-screen.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { Store, provideStore } from '@ngxs/store';
import { AppUpdaterComponent } from './app-updater.component';
import { OnboardingSlidesComponent } from './onboarding-slides.component';

const url = 'https://updates.example/1.2.0.zip';
const latest = { version: '1.2.0', url, checksum: 'b5bb9d', sessionKey: 'k7' };

/** Runs the updater on a phone, and answers what happened there. */
async function run(plugin: Partial<UpdaterPlugin> = {}, onboardingSlides: object[] = []) {
  const calls: unknown[] = [];
  const noted = (name: string) => async () => void calls.push(name);
  // By default the phone runs 1.3.0 while 1.2.0 is published, so an update takes place. A test
  // replaces single methods, and a replaced one notes nothing unless it does so itself.
  const updater: UpdaterPlugin = {
    current: async () => ({ bundle: { version: '1.3.0' } }),
    getLatest: async () => latest,
    download: async (bundle) => {
      calls.push(bundle);
      return { id: 'new' };
    },
    set: async ({ id }) => void calls.push(`switched to ${id}`),
    notifyAppReady: noted('confirmed'),
    ...plugin,
  };
  // The splash screen is noted from the app's side: hiding it is 'shown', showing it is 'hidden'.
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
      { provide: updaterPlugin, useValue: () => updater },
      { provide: SplashScreenService, useValue: { hide: noted('shown'), show: noted('hidden') } },
      {
        provide: SheetService,
        useValue: {
          close: async (sheet: unknown) => void calls.push(sheet === AppUpdaterComponent && 'closed'),
          open: async (content: unknown, { on }: { on: { closed(): void } }) => {
            calls.push(content);
            // The slides count as closed as soon as they open, so the updater goes on without a
            // guest.
            on.closed();
          },
        },
      },
    ],
  });
  TestBed.inject(Store).reset({ app: { onboardingSlides } });
  // Only setTimeout is faked, to skip the second that the component waits before it starts.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const { componentRef } = TestBed.createComponent(AppUpdaterComponent);
  componentRef.setInput('letIn', () => calls.push('let in'));
  await vi.advanceTimersByTimeAsync(1000);
  // The tests use real pauses afterwards, which would never end with the faked timer.
  vi.useRealTimers();
  return calls;
}

it('switches to the published version, also when that is the older one', async () => {
  const calls = await run();
  // Neither 'confirmed' nor 'closed' may follow, since the app restarts and the cover stays until
  // then.
  await vi.waitFor(() => expect(calls).toEqual(['shown', latest, 'hidden', 'switched to new']));
});

// The third value is set only if the download succeeded. Then the splash screen has been put up
// for the switch and must be taken away again.
it.each<[string, Partial<UpdaterPlugin>, loaded?: object]>([
  ['runs already', { current: async () => ({ bundle: { version: '1.2.0' } }) }],
  ['can’t be looked up', { getLatest: () => Promise.reject(new Error('offline')) }],
  ['came over an open connection', { getLatest: async () => ({ ...latest, url: 'http://updates.example' }) }],
  ['isn’t kept', { download: async () => null }],
  ['can’t be switched to', { set: () => Promise.reject(new Error('broken')) }, latest],
])('lets the guest in when the published version %s', async (_, plugin, loaded) => {
  const calls = await run(plugin);
  const expected = ['shown', ...(loaded ? [loaded, 'hidden', 'shown'] : []), 'confirmed', 'closed', 'let in'];
  await vi.waitFor(() => expect(calls).toEqual(expected));
});

it.each([
  ['introduces the app to new guests', null, [{}], [OnboardingSlidesComponent]],
  ['leaves that to brands with something to say', null, [], []],
  ['spares those who know it', 'true', [{}], []],
])('%s', async (_, seenOnboarding, slides, opened) => {
  // The web version of Capacitor's Preferences puts this prefix before its keys in localStorage.
  localStorage.setItem('CapacitorStorage.seenOnboarding', seenOnboarding ?? '');
  const calls = await run({ getLatest: () => Promise.reject(new Error('offline')) }, slides);
  await vi.waitFor(() => expect(calls).toContain('closed'));
  // Gives a surplus call time to arrive, which the comparison might otherwise miss.
  await new Promise((resolve) => setTimeout(resolve, 50));
  await vi.waitFor(() => expect(calls.slice(calls.indexOf('closed') + 1)).toEqual([...opened, 'let in']));
  // The slides are only shown once.
  expect(localStorage.getItem('CapacitorStorage.seenOnboarding')).toBe(
    opened.length ? 'true' : (seenOnboarding ?? ''),
  );
});
