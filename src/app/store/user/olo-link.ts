import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { UserService } from '@app/core/providers/user.service';
import { UserProvider } from '@app/integrations/records/providers/user-provider';
import { SSOLogin } from '@app/integrations/records/sso-login';
import { EMPTY, Observable, filter, map, switchMap, take } from 'rxjs';

/** Members of a loyalty vendor order from Olo with an account that is linked to theirs. */
@Injectable({ providedIn: 'root' })
export class OloLink {
  private readonly userService = inject(UserService);
  private readonly orderService = inject(OrderService);

  /** Links the accounts once more; where nothing is to be linked, it completes without an answer. */
  renew(): Observable<unknown> {
    return this.orderService.ask((provider) =>
      provider.completeSSOLogin
        ? this.userService.ask(signInForOlo).pipe(switchMap((sso) => provider.completeSSOLogin!(sso)))
        : EMPTY,
    );
  }
}

/** The member's sign-in at the loyalty vendor, with a token that Olo accepts. */
function signInForOlo(provider: UserProvider): Observable<SSOLogin> {
  const signIn$ = provider.getSSOLoginSubject().pipe(
    filter((sso): sso is SSOLogin => !!sso?.token),
    take(1),
  );
  if (!provider.getOloSSOToken) return signIn$;

  return signIn$.pipe(
    switchMap((sso) =>
      provider.getAuthToken().pipe(
        switchMap((stored) => provider.getOloSSOToken!(stored?.access_token ?? sso.token)),
        map(({ access_token }) => ({ ...sso, token: access_token })),
      ),
    ),
  );
}
