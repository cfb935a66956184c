import { inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { UtilityService } from '@app/core/utility/utility.service';
import { ProviderError } from '@app/records/provider-error';
import { query } from '../vendor-path';

const scope = 'user_read user_write account_read account_write';

/**
 * The address to which Paytronix sends the guest back. The code is only valid together with exactly this
 * address.
 */
export function oauthReturnAddress(): string {
  return `${location.origin}/profile?oauth_vendor=paytronix`;
}

/** Opens Paytronix's sign-in page. */
export function injectOauthRedirect(): () => void {
  const directus = inject(DirectusService);
  const utility = inject(UtilityService);
  return () =>
    directus.getPaytronixSettings().subscribe({
      next: (settings) => {
        if (!settings?.oauth_base_url) return;
        const state = crypto.getRandomValues(new Uint32Array(4)).join('');
        remembered.oauthState.set(state);
        const login = query({
          response_type: 'code',
          redirect_uri: oauthReturnAddress(),
          client_id: settings.merchant_id,
          scope,
          state,
        });
        utility.redirectTo(`${settings.oauth_base_url}/guest/accountlogin${login}`);
      },
      error: () => {},
    });
}

/**
 * Anybody could send a link with a code of their own, so the guest must have left for the sign-in page in
 * this visit.
 */
export function checkOauthState(state: string | null | undefined): void {
  const expected = remembered.oauthState.get();
  remembered.oauthState.clear();
  if (!expected || state !== expected) throw new ProviderError('Please sign in once more.');
}
