import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ModeService } from '@app/core/mode/mode.service';
import { environment } from '@environments/environment';
import { firstValueFrom } from 'rxjs';
import { DirectusService } from './directus.service';

describe('DirectusService', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient()] }));

  /** Makes the CMS answer its next matching read like this. */
  const answerNext = (call: string, status: number, body: object) =>
    fetch(`${environment.domainAPI}/test/fail`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ call, status, body }),
    });

  it('reads a record again until it was found, and then never again', async () => {
    const getBranding = () => firstValueFrom(TestBed.inject(DirectusService).getBranding());
    await answerNext('items/branding', 503, {});
    await answerNext('items/branding', 200, { data: null });

    await expect(getBranding()).rejects.toMatchObject({ status: 503 });
    expect(await getBranding()).toBeNull();
    const branding = await getBranding();
    expect(branding).toHaveProperty('main_logo');
    expect(await getBranding()).toBe(branding);
  });

  it('serves a table the ordinary web site when the brand has none for tables', async () => {
    sessionStorage.setItem('mode', 'tableside');
    await answerNext('items/tableside_vendor_setup', 200, { data: { menu_provider: 'none' } });

    const setup = await firstValueFrom(TestBed.inject(DirectusService).getVendorSetup());

    expect(setup?.menu_provider).toBe('olo');
    expect(TestBed.inject(ModeService).mode).toBe('desktop');
  });
});
