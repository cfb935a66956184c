import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { User } from '@app/records/user';
import { EMPTY, Observable, defer, of, switchMap, tap } from 'rxjs';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsMappingService } from './itwercs-mapping.service';

/** Guests can sign up with itwercs, but not sign in. */
@Injectable({ providedIn: 'root' })
export class ItwercsAccountService {
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);
  /** Of the last guest who wanted to join and got no answer. The account may exist. */
  private unansweredEmail: string | null = null;

  /** Completes without an answer if itwercs doesn't accept the guest. */
  readonly createAccount = (account: NewAccount): Observable<User> =>
    this.api.getConcept().pipe(
      switchMap((concept) => {
        const guest = this.mapping.accountToGuest(account);
        return this.api.createGuest(guest, concept).pipe(
          tap({ error: (failure) => isUnanswered(failure) && (this.unansweredEmail = account.email) }),
          switchMap(({ Status, Id }) => {
            if (Status !== 'Success') {
              if (account.email !== this.unansweredEmail) return EMPTY;
              const message = 'You may have joined already. Please continue as a guest.';
              throw markRefusal(new ProviderError(message), { kind: 'joined' });
            }
            const user = this.mapping.createGuestToUser(guest, Id);
            remembered.itwercsUser.set(user);
            return of(user);
          }),
        );
      }),
    );

  readonly getUserInfo = (): Observable<User | null> => defer(() => of(remembered.itwercsUser.get()));
}
