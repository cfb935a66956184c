import { Injectable, inject } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { isProvider } from '@app/integrations/records/providers/vendor-providers';
import { EMPTY, Observable, concat, filter, ignoreElements, of, switchMap, take } from 'rxjs';

/** Olo knows the members of these vendors by their own ids. */
const orderingVendors = ['olo', 'punchh-olo', 'novadine'];

/** The member's account at the vendor that keeps the orders and cards. */
@Injectable({ providedIn: 'root' })
export class OrderAccount {
  private readonly userService = inject(UserService);

  /**
   * By what that vendor knows the member. Members of a loyalty vendor have an Olo account linked to theirs,
   * and until it is there this waits; `link` can see to it.
   */
  getID(
    provider: OrderProvider,
    userID: string | null,
    link: () => Observable<unknown> = () => EMPTY,
  ): Observable<string | null> {
    if (!isProvider(provider, 'olo')) return of(userID);

    const linkedToken$ = provider.oloAuthToken$.pipe(filter((token) => token !== null));
    return this.userService.getService().pipe(
      switchMap((users) => {
        if (users && orderingVendors.includes(users.key)) return of(userID);
        return provider.oloAuthToken$.pipe(
          take(1),
          switchMap((token) => (token ? of(token) : concat(link().pipe(ignoreElements()), linkedToken$))),
          take(1),
        );
      }),
    );
  }
}
