import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { NewAccount } from '@app/records/new-account';
import { User } from '@app/records/user';
import { Observable, catchError, map, of, throwError } from 'rxjs';
import { vendorProvider } from '../vendor-provider';
import { PunchhAPIService } from './punchh-api.service';
import { PunchhMappingService } from './punchh-mapping.service';

/** For brands that only collect members for Punchh. Nobody signs in here. */
@Injectable({ providedIn: 'root' })
export class PunchhProviderService extends vendorProvider('punchh', () => {
  const api = inject(PunchhAPIService);
  const mapping = inject(PunchhMappingService);
  /** Of the last guest who wanted to join and got no answer. The account may exist. */
  let unansweredEmail: string | null = null;

  return {
    onlyCreatesAccounts: true,

    isOauthEnabled: api.isOauthEnabled,

    createAccount: ({ email, firstName, lastName, password }: NewAccount): Observable<User> =>
      api.createUser({ email, first_name: firstName, last_name: lastName, password }).pipe(
        map((member) => mapping.toUser(member, [])),
        catchError((failure) => {
          if (isUnanswered(failure)) unansweredEmail = email;
          else if (email === unansweredEmail && isTaken(failure)) return of({ userID: null, isGuest: false });
          return throwError(() => mapping.createAccountError(failure));
        }),
      ),

    /** Punchh refuses this request of a guest, which is no reason to begin the visit anew. */
    getLoggedInUserInfo: (): Observable<null> =>
      api.getUserInfo('').pipe(
        map(() => null),
        catchError(() => of(null)),
      ),

    connectWithFacebook: () => throwError(() => new Error('Not implemented')),
  };
}) {}

/** There is an account with this e-mail address. */
function isTaken({ error: answer }: HttpErrorResponse): boolean {
  return /taken/i.test(String(answer?.errors?.email));
}
