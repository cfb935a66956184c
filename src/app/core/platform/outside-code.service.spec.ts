/*
 * Starts the whole app with trackers that throw on use, then signs in, starts an order and adds a
 * product. The guest's actions must succeed, while the replaced `ErrorHandler` collects what the
 * trackers threw.
 */
import { ErrorHandler } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { MainSettings } from '@app/records/cms/main-settings';
import { SignIn } from '@app/actions/user.actions';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

it('lets members sign in and order while every tracker fails, and reports each fault once', async () => {
  const fail = (name: string) => () => {
    throw new Error(`${name} failed`);
  };
  // Has no `InAppMessages`, so adding a trigger fails with the TypeError expected below.
  vi.stubGlobal('plugins', { OneSignal: { User: { addTags: fail('OneSignal') } } });
  vi.stubGlobal('dataLayer', { push: fail('The tag manager') });
  vi.stubGlobal('ga', fail('Google Analytics'));
  vi.stubGlobal('fbq', fail('The pixel'));
  vi.stubGlobal('Radar', { setUserId: fail('Radar') });
  // A set tells errors apart by identity. `fail` throws a new object each time, so a message
  // appears once below only if repeated faults are reported as the same object.
  const faults = new Set<Error>();
  const handleError = (fault: Error) => faults.add(fault);
  const app = await startApp({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
  const settings = { gtm_key: 'GTM-1', ga_ua: 'UA-1', fb_pixel: 'F-1' } as MainSettings;
  app.inject(AnalyticsService).initializeAnalytics(settings);

  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await startOrder(app);
  await addProduct(app);

  await app.settled();
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: false });
  expect([...faults].map(({ message }) => message).sort()).toEqual([
    "Cannot read properties of undefined (reading 'addTrigger')",
    'Google Analytics failed',
    'OneSignal failed',
    'Radar failed',
    'The pixel failed',
    'The tag manager failed',
  ]);
});
