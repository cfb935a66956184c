import { Injectable, inject } from '@angular/core';
import { NewAccount } from '@app/records/new-account';
import { User } from '@app/records/user';
import { Observable, catchError, map, of, throwError } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { PunchhAPIService } from './punchh-api.service';
import { PunchhMappingService } from './punchh-mapping.service';

type Offered =
  'createAccount' | 'onlyCreatesAccounts' | 'getLoggedInUserInfo' | 'isOauthEnabled' | 'connectWithFacebook';

/** For brands that only collect members for Punchh. Nobody signs in here. */
@Injectable({ providedIn: 'root' })
export class PunchhProviderService extends VendorProvider<Offered> {
  readonly key = 'punchh';
  readonly onlyCreatesAccounts = true;

  private readonly api = inject(PunchhAPIService);
  private readonly mapping = inject(PunchhMappingService);

  readonly isOauthEnabled = this.api.isOauthEnabled;

  readonly createAccount = ({ email, firstName, lastName, password }: NewAccount): Observable<User> =>
    this.api.createUser({ email, first_name: firstName, last_name: lastName, password }).pipe(
      catchError((failure) => throwError(() => this.mapping.createAccountError(failure))),
      map((member) => this.mapping.toUser(member, [])),
    );

  /** Punchh refuses this request of a guest, which is no reason to begin the visit anew. */
  readonly getLoggedInUserInfo = (): Observable<null> =>
    this.api.getUserInfo('').pipe(
      map(() => null),
      catchError(() => of(null)),
    );

  readonly connectWithFacebook = () => throwError(() => new Error('Not implemented'));
}
