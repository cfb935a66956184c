/*
 * Checks that `DirectusService` remembers only records that were found, and that a table without
 * its own vendor setup gets the web site's. Requests go through Angular's `HttpClient`, and
 * `answerNext` sets the answers that differ from the usual ones.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ModeService } from '@app/core/mode/mode.service';
import { answerNext } from '@testing/answer-next';
import { firstValueFrom } from 'rxjs';
import { DirectusService } from './directus.service';

describe('DirectusService', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient()] }));

  it('reads a record again until it was found, and then never again', async () => {
    const getBranding = () => firstValueFrom(TestBed.inject(DirectusService).getBranding());
    // The first read uses up the 503 and the second the null. Neither may be remembered, so the
    // third read still has to reach the CMS, and the fourth must return the very same object.
    await answerNext({ call: 'items/branding', status: 503 });
    await answerNext({ call: 'items/branding', status: 200, body: { data: null } });

    await expect(getBranding()).rejects.toMatchObject({ status: 503 });
    expect(await getBranding()).toBeNull();
    const branding = await getBranding();
    expect(branding).toHaveProperty('main_logo');
    expect(await getBranding()).toBe(branding);
  });

  it('serves a table the ordinary web site when the brand has none for tables', async () => {
    sessionStorage.setItem('mode', 'tableside');
    await answerNext({
      call: 'items/tableside_vendor_setup',
      status: 200,
      body: { data: { menu_provider: 'none' } },
    });

    const setup = await firstValueFrom(TestBed.inject(DirectusService).getVendorSetup());

    // 'olo' comes from the ordinary setup, as the one for tables says 'none'.
    expect(setup?.menu_provider).toBe('olo');
    expect(TestBed.inject(ModeService).mode).toBe('desktop');
  });
});
