/*
 * Trades a loyalty vendor's token for one of Olo's and stores that in the session. linkSignIns
 * listens for sign-ins and sends them through completeSSOLogin, which stores the vendor's token
 * before it links; completeSSOLoginObservable links without storing it. Both look for the
 * provider's name in the brand's settings and fall back to the mapping.
 */
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { UserService } from '@app/core/providers/user.service';
import { remembered } from '@app/core/storage/remembered';
import { SSOLogin } from '@app/records/sso-login';
import { EMPTY, Observable, catchError, distinctUntilChanged, map, of, switchMap, throwError } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloMappingService } from './olo-mapping.service';
import { OloSessionService } from './olo-session.service';
import { OloBrand } from './olo-user-records';

/** Links members of loyalty vendors to an account at Olo, so that they order as members there. */
@Injectable({ providedIn: 'root' })
export class OloSSOService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly session = inject(OloSessionService);
  private readonly userService = inject(UserService);

  /** Several callers ask for the same sign-in at once, so they share one request. */
  readonly completeSSOLogin = cached(
    (sso: SSOLogin): Observable<string> =>
      this.api.getBrandLevelSettings().pipe(
        map((brand) => onlyLoginProvider(brand) ?? this.mapping.ssoLoginProviderName(sso.provider)),
        switchMap((name) =>
          this.session.storeAccessToken(sso.token).pipe(switchMap(() => this.link(name, sso.token))),
        ),
      ),
    { maxCount: 0 },
  );

  /**
   * Takes the brand's first external provider even if there are others, whereas completeSSOLogin
   * does so only if it is the sole one.
   */
  readonly completeSSOLoginObservable = (sso: SSOLogin): Observable<string> =>
    this.api.getBrandLevelSettings().pipe(
      map((brand) => externalLoginProvider(brand) ?? this.mapping.ssoLoginProviderName(sso.provider)),
      switchMap((name) => this.link(name, sso.token)),
    );

  /** Links each new sign-in once, even if the one before failed. A sign-out ends a link that is under way. */
  linkSignIns(): void {
    this.userService
      .ask((provider) =>
        provider.getSSOLoginSubject().pipe(
          distinctUntilChanged((previous, next) => previous?.token === next?.token),
          switchMap((sso) => {
            // A sign-out has to get as far as this switchMap, because its arrival is what cancels
            // the link under way.
            if (!sso?.token) return EMPTY;
            // Some vendors hand out a separate token for Olo, which then replaces the member's own
            // in the sign-in.
            const accepted$ = provider.getOloSSOToken
              ? provider
                  .getOloSSOToken(sso.token)
                  .pipe(map((answer) => ({ ...sso, token: answer.access_token })))
              : of(sso);
            // The failure is caught in here, so the outer stream lives on and the next sign-in is
            // still linked.
            return accepted$.pipe(
              switchMap((accepted) => this.completeSSOLogin(accepted)),
              catchError(() => EMPTY),
            );
          }),
        ),
      )
      .subscribe({ error: () => {} });
  }

  /**
   * Any failure of the request becomes the mapping's one sign-in error. A failure to store the
   * token keeps its own, as it comes after catchError.
   */
  private link(provider: string, token: string): Observable<string> {
    return this.api.createOrGetSSOLinkedOLO(provider, token, remembered.oloBasketID.get()).pipe(
      catchError(() => throwError(this.mapping.ssoLoginError)),
      switchMap(({ authtoken }) => this.session.storeAuthToken(authtoken)),
    );
  }
}

function externalLoginProvider({ loginproviders }: OloBrand): string | undefined {
  return loginproviders?.find(({ type }) => type === 'external')?.provider;
}

/**
 * With two providers this is undefined even if one is external, so the mapped name is used.
 */
function onlyLoginProvider(brand: OloBrand): string | undefined {
  return brand.loginproviders?.length === 1 ? externalLoginProvider(brand) : undefined;
}
