/*
 * Checks the address of the hosted site and the way from the phone app to it and back. A fake
 * plugin stands in for the phone's browser and keeps the app's listeners, so the tests play the
 * browser's part by calling them. openRestaurants() prepares all this, with a guest or a member,
 * and leaves '/welcome' behind in the history.
 */
import { RouterTestingHarness } from '@angular/router/testing';
import { Router } from '@angular/router';
import { ToastService } from '@app/core/messages/toast.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { themeableBrowserPlugin } from '@app/core/platform/themeable-browser-plugin';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hostedSiteAddress } from './hosted-site-address';

// The slash in the token has to become %2F, or it would split the path. The login part is missing
// without a token, and also for a site whose name contains "corvella".
it.each([
  ['order.example/east', 'm1.a/b', 'https://order.example/east/login/paytronix/m1.a%2Fb?next=/'],
  ['order.example', null, 'https://order.example?next=/'],
  ['order.corvella.example', 'm1.ab', 'https://order.corvella.example?next=/'],
])('the site %s opens for the token %s', (site, token, address) => {
  expect(hostedSiteAddress(site, 'paytronix', token)).toBe(address);
});

/** Opens the restaurants in the phone app of a brand whose orders are taken on the vendor's own site. */
async function openRestaurants({ member, trouble }: { member?: string; trouble?: string } = {}) {
  const events: Record<string, () => void> = {};
  const plugin = {
    open: vi.fn(async (_options: { url: string }) => {}),
    close: vi.fn(async () => {}),
    // HostedSiteBrowser registers its listeners before it opens the site, so once open has been
    // called, they are all here.
    addListener: async (event: string, listener: () => void) => (events[event] = listener),
  };
  const app = await startApp({
    brand: 'solmasa-hosted',
    providers: [
      { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
      { provide: themeableBrowserPlugin, useValue: () => plugin },
    ],
  });
  // Comes before any trouble is queued, so that the failures can't hit this sign-in.
  if (member) await run(app, new SignIn(member, 'sample-password'));
  await app.settled();
  const router = app.inject(Router);
  await RouterTestingHarness.create('/welcome');
  // Without this, the router wouldn't follow history.back().
  router.setUpLocationChangeListener();
  // Four failures, because linkMember() tries once and then retries three times. With three, the
  // last attempt would get through.
  for (const _attempt of trouble ? [1, 2, 3, 4] : []) await answerNext({ call: trouble!, status: 503 });
  await router.navigateByUrl('/locations');
  return {
    events,
    plugin,
    toasts: () => app.inject(ToastService).toasts(),
    expectToLandOn: (url: string) => vi.waitFor(() => expect(router.url).toBe(url)),
  };
}

// "behind" is where the app waits while the site is open. A guest is led to the rewards and so
// ends at the sign-in, while a member gets the welcome page.
it.each([
  ['a guest', undefined, /hosted-site\?next=\/$/, '/user/login?returnUrl=%2Fprofile%2Frewards', '/welcome'],
  [
    'a member',
    'ana@example.com',
    /hosted-site\/login\/paytronix\/m\d+\.[\w-]+\?next=\/$/,
    '/welcome',
    '/welcome',
  ],
])('takes %s to the site and back', async (_who, member, site, behind, home) => {
  const { events, plugin, expectToLandOn } = await openRestaurants({ member });
  await vi.waitFor(() => expect(plugin.open).toHaveBeenCalledOnce());
  expect(plugin.open.mock.calls[0][0].url).toMatch(site);
  events['loadstart']();
  await expectToLandOn(behind);
  events['closePressed']();
  await expectToLandOn(home);
  // The app moves first and closes the browser afterwards, so this may need another moment after
  // the landing.
  await vi.waitFor(() => expect(plugin.close).toHaveBeenCalledOnce());
});

it('leads back to the page before the site, and not into the site again', async () => {
  const { events, plugin, expectToLandOn } = await openRestaurants();
  await vi.waitFor(() => expect(plugin.open).toHaveBeenCalledOnce());
  events['loadstart']();
  await expectToLandOn('/user/login?returnUrl=%2Fprofile%2Frewards');
  // By now the sign-in has replaced '/locations' in the history, so a single step back reaches
  // '/welcome'.
  history.back();
  await expectToLandOn('/welcome');
});

it('goes back and says so if the member can’t be signed in there', async () => {
  const { plugin, toasts, expectToLandOn } = await openRestaurants({
    member: 'ana@example.com',
    trouble: 'users/getorcreate',
  });
  await vi.waitFor(() =>
    expect(toasts()).toMatchObject([{ textOrTpl: expect.stringContaining('Online ordering') }]),
  );
  await expectToLandOn('/welcome');
  // The error comes before there is an address, so the browser is never asked.
  expect(plugin.open).not.toHaveBeenCalled();
});
