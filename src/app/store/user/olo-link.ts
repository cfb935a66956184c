import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { UserService } from '@app/core/providers/user.service';
import { UserProvider } from '@app/records/providers/user-provider';
import { isRefused } from '@app/records/refusal';
import { SSOLogin } from '@app/records/sso-login';
import {
  EMPTY,
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  defaultIfEmpty,
  filter,
  identity,
  map,
  of,
  switchMap,
  take,
  throwError,
  timeout,
} from 'rxjs';

/** Links a loyalty vendor's member to an account at Olo, with which the member orders there. */
@Injectable({ providedIn: 'root' })
export class OloLink {
  private readonly userService = inject(UserService);
  private readonly orderService = inject(OrderService);

  /**
   * If the request is refused because Olo has ended the member's token, it is repeated with a new one, provided
   * that the loyalty vendor opens one.
   */
  keepFor<T>(request: Observable<T>): Observable<T> {
    return request.pipe(
      catchError((refusal) => {
        if (!isRefused(refusal, 'signed-out')) throw refusal;
        return this.tryRenew().pipe(
          switchMap((isRenewed) => (isRenewed ? request : throwError(() => refusal))),
        );
      }),
    );
  }

  /** Answers whether the member has a new token. */
  tryRenew(): Observable<boolean> {
    // If the member is signed out there as well, no sign-in comes.
    return this.renew(timeout(10_000)).pipe(
      map((token) => token !== null),
      catchError(() => of(false)),
      defaultIfEmpty(false),
    );
  }

  /**
   * Links the accounts once more. Completes without an answer if there is nothing to link. `limit` may end the
   * wait for a sign-in at the loyalty vendor.
   */
  renew(limit: MonoTypeOperatorFunction<SSOLogin> = identity): Observable<unknown> {
    return this.orderService.ask((provider) => {
      if (provider.renewSession) return provider.renewSession();
      return provider.completeSSOLogin
        ? this.userService
            .ask((users) => signInForOlo(users, limit))
            .pipe(switchMap((sso) => provider.completeSSOLogin!(sso)))
        : EMPTY;
    });
  }
}

/**
 * Signs the member in at the loyalty vendor, with a token that Olo accepts. The announced one may have expired
 * since.
 */
function signInForOlo(
  provider: UserProvider,
  limit: MonoTypeOperatorFunction<SSOLogin>,
): Observable<SSOLogin> {
  return provider.getSSOLoginSubject().pipe(
    filter((sso): sso is SSOLogin => !!sso?.token),
    take(1),
    limit,
    switchMap((sso) =>
      provider.getAuthToken().pipe(
        map((stored) => stored?.access_token ?? sso.token),
        switchMap((token) => provider.getOloSSOToken?.(token) ?? of({ access_token: token })),
        map(({ access_token }) => ({ ...sso, token: access_token })),
      ),
    ),
  );
}
