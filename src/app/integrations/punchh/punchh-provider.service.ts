import { Injectable, inject } from '@angular/core';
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

  return {
    onlyCreatesAccounts: true,

    isOauthEnabled: api.isOauthEnabled,

    createAccount: ({ email, firstName, lastName, password }: NewAccount): Observable<User> =>
      api.createUser({ email, first_name: firstName, last_name: lastName, password }).pipe(
        catchError((failure) => throwError(() => mapping.createAccountError(failure))),
        map((member) => mapping.toUser(member, [])),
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
