/*
 * Checks that signing out ends even while the preparation it waits for is still pending.
 */
import { TestBed } from '@angular/core/testing';
import { FacebookLoginService } from './facebook-login.service';
import { ScriptLoaderService } from './script-loader.service';

it('lets members sign out though Facebook doesn’t answer', async () => {
  vi.useFakeTimers();
  const scripts = { load: () => new Promise(() => {}) };
  TestBed.configureTestingModule({ providers: [{ provide: ScriptLoaderService, useValue: scripts }] });
  const facebook = TestBed.inject(FacebookLoginService);
  facebook.prepare('1');
  const signOut = facebook.logOut();
  // The limit of 3000 ms starts inside `logOut()`, so the clock may move only after that call.
  await vi.advanceTimersByTimeAsync(3000);
  await expect(signOut).resolves.toBeUndefined();
  vi.useRealTimers();
});
