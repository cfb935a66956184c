/*
 * Checks that simultaneous calls share one look-up, and that a later visit needs none.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { KeyService } from './key.service';

describe('KeyService', () => {
  afterEach(() => vi.restoreAllMocks());

  const getProjectKey = () => firstValueFrom(TestBed.inject(KeyService).getProjectKey());

  it('looks the project key up once and stores it for later visits', async () => {
    const request = vi.spyOn(globalThis, 'fetch');

    expect(await Promise.all([getProjectKey(), getProjectKey()])).toEqual(['brinworth', 'brinworth']);
    // The next injection creates a new KeyService with nothing found yet, so its key has to come
    // from storage.
    TestBed.resetTestingModule();
    expect(await getProjectKey()).toBe('brinworth');

    expect(request).toHaveBeenCalledOnce();
  });
});
