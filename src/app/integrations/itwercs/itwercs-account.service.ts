/*
 * Creates a guest at itwercs and keeps the resulting user in `remembered.itwercsUser`, from where
 * getUserInfo answers later without a request. The concept has to be fetched first, because it is
 * sent along with the new guest.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { NewAccount } from '@app/records/new-account';
import { User } from '@app/records/user';
import { Observable, defer, filter, map, of, switchMap, tap } from 'rxjs';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsMappingService } from './itwercs-mapping.service';

/** Guests can sign up with itwercs, but not sign in. */
@Injectable({ providedIn: 'root' })
export class ItwercsAccountService {
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);

  /** Completes without an answer if itwercs doesn't accept the guest. */
  readonly createAccount = (account: NewAccount): Observable<User> =>
    this.api.getConcept().pipe(
      switchMap((concept) => {
        // Kept in a variable because the guest is needed twice: for the request, and with the
        // answered Id to build the user.
        const guest = this.mapping.accountToGuest(account);
        return this.api.createGuest(guest, concept).pipe(
          filter(({ Status }) => Status === 'Success'),
          map(({ Id }) => this.mapping.createGuestToUser(guest, Id)),
          tap((user) => remembered.itwercsUser.set(user)),
        );
      }),
    );

  /**
   * The stored user is read at each subscription, not when the method is called.
   */
  readonly getUserInfo = (): Observable<User | null> => defer(() => of(remembered.itwercsUser.get()));
}
