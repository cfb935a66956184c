import { inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';

/** Keeps the token with which Google sends guests here, for their next order. It is valid for thirty days. */
export function keepReferralToken(): void {
  const preferences = inject(PreferencesService);
  const token = new URLSearchParams(location.search).get('rwg_token');
  if (!token) return;

  const expiration = new Date();
  expiration.setHours(0, 0, 0, 0);
  expiration.setDate(expiration.getDate() + 30);
  preferences.set(PreferencesKey.GOOGLE_RWG_TOKEN, token);
  preferences.set(PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION, expiration.toISOString());
}
