/*
 * Checks that a member who signs in to the phone app ends up at `/welcome`, and that the mobile
 * home page adds no entry to the browser's history.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PlatformService } from '@app/core/platform/platform.service';
import { SignIn } from '@app/actions/user.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { MobileMainComponent } from './mobile-main.component';

it('gives its place to the page that greets members, so that Back can leave the phone app', async () => {
  const app = await startApp({
    providers: [{ provide: PlatformService, useValue: { name: 'android', isNative: true } }],
  });
  const router = app.inject(Router);
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  // Taken once the sign-in has settled, so that its own entries don't count.
  const { length } = history;

  await TestBed.createComponent(MobileMainComponent).whenStable();

  await vi.waitFor(() => expect(router.url).toBe('/welcome'));
  expect(history).toHaveLength(length);
});
