/*
 * Follows a page whose code can't be fetched through the router's error handler. One long test
 * shares a clock, a history and a count of restarts, so each step builds on the one before: reload
 * once the site answers, show the lost page if that fails within a minute, keep Back working, and
 * give up when the guest moves on.
 */
import { BrowserPlatformLocation, PlatformLocation } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet, provideRouter, withNavigationErrorHandler } from '@angular/router';
import { PageService } from '@app/core/navigation/page.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Store, provideStore } from '@ngxs/store';
import { loadPageAnew } from './load-page-anew';
import { LostPageComponent } from './lost-page.component';

@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class RouterOutletFrame {}

afterEach(() => vi.restoreAllMocks());

it('loads the app again at a page whose code got lost, once the site answers', async () => {
  vi.useFakeTimers();
  const restart = vi.fn();
  const askSite = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  const lost = { path: 'menu', loadComponent: () => Promise.reject(new TypeError('Failed to fetch')) };
  // The real browser location is provided because the checks below read `location` and `history`
  // themselves.
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      { provide: PlatformLocation, useExisting: BrowserPlatformLocation },
      provideRouter(
        [lost, { path: 'not-loaded', component: LostPageComponent }, { path: '**', children: [] }],
        withNavigationErrorHandler(loadPageAnew),
      ),
      { provide: AppRestartService, useValue: { restart } },
      { provide: PageService, useValue: { initialization: () => {} } },
    ],
  });
  // The handler waits for `vendorSetup` before it asks the site, so without this state no restart
  // would ever come.
  TestBed.inject(Store).reset({ app: { vendorSetup: {} } });
  const open = (url: string) =>
    TestBed.inject(Router)
      .navigateByUrl(url)
      .catch(() => {});

  await open('/menu');
  // The site is asked every three seconds from the start, here at 0, 3, 6 and 9 seconds, and fails
  // each time. The next attempt, at 12 seconds, falls into the 3 seconds that follow the recovery.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(restart).not.toHaveBeenCalled();

  askSite.mockResolvedValue(new Response());
  await vi.advanceTimersByTimeAsync(3000);
  expect(restart).toHaveBeenCalledOnce();
  expect(location.pathname).toBe('/menu');

  // If loading fails again, the cause isn't a lost connection. The guest is told so, and can try again there.
  const frame = TestBed.createComponent(RouterOutletFrame);
  await open('/menu');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(restart).toHaveBeenCalledOnce();
  expect(frame.nativeElement.textContent).toContain("We couldn't load this page");
  // The address stays that of the wanted page although the lost page is shown. The state is null
  // because that page clears the router's note, so a reload tries the menu again.
  expect([location.pathname, history.state]).toEqual(['/menu', null]);

  // Back leads to the page from which the guest came.
  await vi.advanceTimersByTimeAsync(60_000);
  await open('/about');
  const pages = history.length;
  await open('/menu');
  await vi.advanceTimersByTimeAsync(3000);
  expect(restart).toHaveBeenCalledTimes(2);
  // The failed navigation leaves no entry of its own. The handler adds exactly one, on top of
  // '/about'.
  expect([location.pathname, history.length]).toEqual(['/menu', pages + 1]);

  // The guest has gone on to another page, and must not be brought back.
  await vi.advanceTimersByTimeAsync(60_000);
  askSite.mockRejectedValue(new TypeError('Failed to fetch'));
  await open('/menu');
  await open('/locations');
  // Reaching '/locations' has already ended the asking, so an answer that comes now must not
  // restart anything.
  askSite.mockResolvedValue(new Response());
  await vi.advanceTimersByTimeAsync(10_000);
  expect(restart).toHaveBeenCalledTimes(2);
});
