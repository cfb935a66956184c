/*
 * Checks three duties of a kiosk between guests: asking on forgotten pages whether somebody is
 * there, stopping links that lead away, and loading the page anew on the next day. The tests start
 * the app at a kiosk address and then run `keepKioskReady` by hand in an injection context. Fake
 * clocks are set up just before that call, so the intervals and dates it creates obey the test
 * while the start of the app runs in real time.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { remembered } from '@app/core/storage/remembered';
import { dialogText } from '@testing/dialogs';
import { startApp } from '@testing/start-app';
import { keepKioskReady } from './keep-kiosk-ready';

const path = '/?mode=kiosk&location=101&kiosknumber=1';
/**
 * The start page to which a kiosk returns carries the mode and the location, but no `kiosknumber`.
 */
const start = '/?mode=kiosk&location=101';

it.each([
  ['/user/login', start],
  ['/404', start],
  // Its code couldn't be loaded.
  ['/not-loaded', start],
  ['/', '/'],
  ['/checkout/confirmation/12', '/checkout/confirmation/12'],
])('shows the next guest of a kiosk, whose last one has left %s, the page %s', async (address, expected) => {
  const app = await startApp({ path });
  remembered.kioskGuest.set('Ana');
  const router = app.inject(Router);
  await router.navigateByUrl(address);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  TestBed.runInInjectionContext(keepKioskReady);
  // The dialog's component is attached to the application by hand, so it is drawn when the
  // application runs its change detection.
  app.inject(ApplicationRef).tick();

  await vi.advanceTimersByTimeAsync(60_000);
  // Pages that watch themselves keep their address, so equal addresses mean that no question may
  // appear. '/user/login' differs from the start page and is asked about,
  // '/checkout/confirmation/12' is not.
  const isAsked = address !== expected;
  await vi.waitFor(() => expect(dialogText().includes('Do you need more time?')).toBe(isAsked));
  await vi.advanceTimersByTimeAsync(32_000);
  await vi.waitFor(() => expect(router.url).toBe(expected));
});

it('lets no link lead from a kiosk to another site or tab', async () => {
  const app = await startApp({ path });
  TestBed.runInInjectionContext(keepKioskReady);
  // Clicks the `b` inside the link, so the link has to be found from its child. The listener on
  // the body runs after the capturing one on the document and can read its verdict. It then
  // cancels the click itself, so that the test page is never left.
  const isFollowed = (html: string) => {
    document.body.innerHTML = `<main>${html}</main>`;
    let isOpen = false;
    const noteAndStop = (click: Event) => {
      isOpen = !click.defaultPrevented;
      click.preventDefault();
    };
    document.body.addEventListener('click', noteAndStop, { once: true });
    document.querySelector<HTMLElement>('b')!.click();
    return isOpen;
  };

  expect(isFollowed('<a href="https://apps.example.com"><b>Get our app</b></a>')).toBe(false);
  expect(isFollowed('<a href="tel:+16145550114"><b>Call us</b></a>')).toBe(false);
  // This address belongs to the same site. The target alone is what stops it.
  expect(isFollowed('<a href="/terms-and-conditions" target="_blank"><b>Terms</b></a>')).toBe(false);
  expect(isFollowed('<a href="/menu/riverside"><b>Menu</b></a>')).toBe(true);
  // A `javascript:` address has an origin unlike the page's, yet it leads nowhere else and has to
  // keep working.
  expect(isFollowed('<a href="javascript:emitDynamicMenuLink()"><b>Order</b></a>')).toBe(true);

  const open = vi.spyOn(window, 'open');
  // Opening an address by code raises no click that the document's listener could stop, so the
  // service has to hold back by itself.
  app.inject(InAppBrowserService).open('https://apps.example.com');
  expect(open).not.toHaveBeenCalled();
});

describe('the next day', () => {
  const day = 24 * 60 * 60_000;
  const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000);

  async function openYesterday(address = '/') {
    const app = await startApp({ path });
    await app.inject(Router).navigateByUrl(address);
    const restart = vi.spyOn(app.inject(AppRestartService), 'restart').mockReturnValue();
    const askSite = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
    // Starts at noon, so the eleven minutes below stay within one day. The checks at minutes 5 and
    // 10 find the same date and restart nothing.
    vi.useFakeTimers({ now: new Date(2027, 0, 1, 12), toFake: ['setInterval', 'clearInterval', 'Date'] });
    TestBed.runInInjectionContext(keepKioskReady);
    await minutes(11);
    expect(restart).not.toHaveBeenCalled();
    // The device was asleep.
    vi.setSystemTime(Date.now() + day);
    return { restart, askSite };
  }

  it('a kiosk loads its page anew, once the site answers and nobody touches it', async () => {
    const { restart, askSite } = await openYesterday();
    askSite.mockRejectedValue(new TypeError('Failed to fetch'));
    await minutes(6);
    askSite.mockResolvedValue(new Response());
    // The check at minute 15 failed because the site didn't answer. The touches at minutes 17, 21
    // and 25 each begin a new wait of five minutes, so no check happens up to minute 29. The next
    // one comes at minute 30, within the last two minutes.
    for (const _ of [1, 2, 3]) {
      document.body.dispatchEvent(new Event('pointerdown', { bubbles: true }));
      await minutes(4);
    }
    expect(restart).not.toHaveBeenCalled();
    await minutes(2);
    expect(restart).toHaveBeenCalledOnce();
  });

  it.each([
    ['somebody orders', '/menu/riverside', () => {}],
    ['a payment is open', '/', () => remembered.openCardSale.set(true)],
  ])('it doesn’t while %s', async (_, address, begin) => {
    const { restart } = await openYesterday(address);
    begin();
    // Two more checks fall into this time, at minutes 15 and 20. The date is a new one at both, so
    // only the open page or the payment holds the restart back.
    await minutes(11);
    expect(restart).not.toHaveBeenCalled();
  });
});
