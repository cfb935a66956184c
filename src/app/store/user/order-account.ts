import { Injectable, inject } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { EMPTY, Observable, concat, filter, ignoreElements, of, switchMap, take } from 'rxjs';

/** The member's account at the vendor that keeps the orders and cards. */
@Injectable({ providedIn: 'root' })
export class OrderAccount {
  private readonly userService = inject(UserService);

  /**
   * By what that vendor knows the member. Members of a loyalty vendor have an account there that is linked to theirs,
   * and until it is there this waits; `link` can see to it.
   */
  getID(
    provider: OrderProvider,
    userID: string | null,
    link: () => Observable<unknown> = () => EMPTY,
  ): Observable<string | null> {
    const { oloAuthToken$ } = provider;
    if (!oloAuthToken$) return of(userID);

    const linkedToken$ = oloAuthToken$.pipe(filter((token) => token !== null));
    return this.userService.getService().pipe(
      switchMap((users) => {
        if (users?.hasOrderingAccounts) return of(userID);
        return oloAuthToken$.pipe(
          take(1),
          switchMap((token) => (token ? of(token) : concat(link().pipe(ignoreElements()), linkedToken$))),
          take(1),
        );
      }),
    );
  }
}
