import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withNavigationErrorHandler } from '@angular/router';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Store, provideStore } from '@ngxs/store';
import { loadPageAnew } from './load-page-anew';

afterEach(() => vi.restoreAllMocks());

it('loads the app again at a page whose code got lost, once the site answers', async () => {
  vi.useFakeTimers();
  const restart = vi.fn();
  const askSite = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  const lost = { path: 'menu', loadComponent: () => Promise.reject(new TypeError('Failed to fetch')) };
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      provideRouter([lost, { path: '**', children: [] }], withNavigationErrorHandler(loadPageAnew)),
      { provide: AppRestartService, useValue: { restart } },
    ],
  });
  TestBed.inject(Store).reset({ app: { vendorSetup: {} } });
  const open = (url: string) =>
    TestBed.inject(Router)
      .navigateByUrl(url)
      .catch(() => {});

  await open('/menu');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(restart).not.toHaveBeenCalled();

  askSite.mockResolvedValue(new Response());
  await vi.advanceTimersByTimeAsync(3000);
  expect(restart).toHaveBeenCalledOnce();
  expect(location.pathname).toBe('/menu');

  // If loading fails again, the cause isn't a lost connection.
  await open('/menu');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(restart).toHaveBeenCalledOnce();

  // The guest has gone on to another page, and must not be brought back.
  await vi.advanceTimersByTimeAsync(60_000);
  askSite.mockRejectedValue(new TypeError('Failed to fetch'));
  await open('/menu');
  await open('/about');
  askSite.mockResolvedValue(new Response());
  await vi.advanceTimersByTimeAsync(10_000);
  expect(restart).toHaveBeenCalledOnce();
});
