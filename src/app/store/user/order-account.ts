import { Injectable, inject } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { OrderProvider } from '@app/records/providers/order-provider';
import { EMPTY, Observable, concat, filter, ignoreElements, of, switchMap, take } from 'rxjs';

/** The member's account at the vendor that keeps the orders and cards. */
@Injectable({ providedIn: 'root' })
export class OrderAccount {
  private readonly userService = inject(UserService);

  /**
   * The member's id at that vendor. Members of a loyalty vendor have a linked account there; this waits until
   * it exists, and `link` can create it.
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
