/*
 * Waits for the first sign-in that carries a token and passes it on once. For Paytronix it first
 * exchanges the member's token for one made for Olo.
 */
import { UserProvider } from '@app/integrations/records/providers/user-provider';
import { isProvider } from '@app/integrations/records/providers/vendor-providers';
import { SSOLogin } from '@app/integrations/records/sso-login';
import { Observable, filter, map, switchMap, take } from 'rxjs';

/** The member's sign-in at the loyalty vendor, with a token that Olo accepts. */
export function ssoSignInForOlo(provider: UserProvider): Observable<SSOLogin> {
  const signIn$ = provider.getSSOLoginSubject().pipe(
    filter((sso): sso is SSOLogin => !!sso?.token),
    take(1),
  );
  if (!isProvider(provider, 'paytronix')) return signIn$;

  // The stored access token goes first; the sign-in's own token is used if none is stored.
  return signIn$.pipe(
    switchMap((sso) =>
      provider.getAuthToken().pipe(
        switchMap((stored) => provider.getOloSSOToken(stored?.access_token ?? sso.token)),
        map(({ access_token }) => ({ ...sso, token: access_token })),
      ),
    ),
  );
}
