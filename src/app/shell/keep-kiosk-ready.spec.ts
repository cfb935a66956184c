import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { remembered } from '@app/core/storage/remembered';
import { dialogText } from '@testing/dialogs';
import { startApp } from '@testing/start-app';
import { keepKioskReady } from './keep-kiosk-ready';

const path = '/?mode=kiosk&location=101&kiosknumber=1';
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
  app.inject(ApplicationRef).tick();

  await vi.advanceTimersByTimeAsync(60_000);
  const isAsked = address !== expected;
  await vi.waitFor(() => expect(dialogText().includes('Do you need more time?')).toBe(isAsked));
  await vi.advanceTimersByTimeAsync(32_000);
  await vi.waitFor(() => expect(router.url).toBe(expected));
});

it('lets no link lead from a kiosk to another site or tab', async () => {
  const app = await startApp({ path });
  TestBed.runInInjectionContext(keepKioskReady);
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
  expect(isFollowed('<a href="/terms-and-conditions" target="_blank"><b>Terms</b></a>')).toBe(false);
  expect(isFollowed('<a href="/menu/riverside"><b>Menu</b></a>')).toBe(true);
  expect(isFollowed('<a href="javascript:emitDynamicMenuLink()"><b>Order</b></a>')).toBe(true);

  const open = vi.spyOn(window, 'open');
  app.inject(InAppBrowserService).open('https://apps.example.com');
  expect(open).not.toHaveBeenCalled();
});
