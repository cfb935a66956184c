/*
 * Checks that the vendor named in the vendor setup is the one handed out. The providers are really
 * downloaded, so their own dependencies, such as the HTTP client, must be there.
 */
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { Store, provideStore } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { CustomerTrackingService } from './customer-tracking.service';

it.each([['flybuy'], ['radar'], ['none']])('tracks with %s', async (name) => {
  TestBed.configureTestingModule({ providers: [provideStore([]), provideHttpClient()] });
  TestBed.inject(Store).reset({ app: { vendorSetup: { customer_tracking_provider: name } } });

  const tracker = await firstValueFrom(TestBed.inject(CustomerTrackingService).getService());
  // No tracker counts as "none", so one comparison covers all three cases.
  expect(tracker?.key ?? 'none').toBe(name);
});
