import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { firstValueFrom } from 'rxjs';
import { OloAPIService } from './olo-api.service';

const { GOOGLE_RWG_TOKEN: tokenKey, GOOGLE_RWG_TOKEN_EXPIRATION: expirationKey } = PreferencesKey;

/** Guests who come from a search engine's order button bring a token. It is added to their first order. */
@Injectable({ providedIn: 'root' })
export class OloReferralService {
  private readonly api = inject(OloAPIService);
  private readonly preferences = inject(PreferencesService);

  /** Nobody waits for this, and the order goes on if it fails. */
  addTo(basketID: string): void {
    this.add(basketID).catch(() => {});
  }

  private async add(basketID: string): Promise<void> {
    const expiration = await this.preferences.get(expirationKey);
    const token = await this.preferences.get(tokenKey);
    if (!token || !expiration || new Date(expiration) < new Date()) return;

    await firstValueFrom(this.api.addReferralToBasket(basketID, [{ source: tokenKey, token }]));
    await Promise.all([tokenKey, expirationKey].map((key) => this.preferences.remove(key)));
  }
}
