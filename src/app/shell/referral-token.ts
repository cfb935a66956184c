import { inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';

/**
 * Keeps the token with which Google sends guests here, for their next order. It is valid for thirty days. It
 * leaves the address before the page opens, so that neither trackers nor shared links pass it on.
 */
export function keepReferralToken(): void {
  const preferences = inject(PreferencesService);
  const token = new URLSearchParams(location.search).get('rwg_token');
  if (!token) return;
  const address = location.href.replace(/([?&])rwg_token=[^&#]*(&?)/, (_, start, next) => next && start);
  history.replaceState(history.state, '', address);

  const expiration = new Date();
  expiration.setHours(0, 0, 0, 0);
  expiration.setDate(expiration.getDate() + 30);
  preferences.set(PreferencesKey.GOOGLE_RWG_TOKEN, token);
  preferences.set(PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION, expiration.toISOString());
}
