import { Injectable, inject } from '@angular/core';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { isRefused } from '@app/integrations/records/refusal';
import { ProviderError } from '@app/integrations/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';
import { failAfter } from '@app/store/fail-after';
import { OloLink } from '@app/store/user/olo-link';
import { Observable, catchError, defaultIfEmpty, map, of, switchMap, tap, throwError, timeout } from 'rxjs';

/** Members whose session the ordering vendor has ended. */
@Injectable({ providedIn: 'root' })
export class MemberSession {
  private readonly store = inject(AppStore);
  private readonly link = inject(OloLink);
  private readonly tokens = inject(TokenManagerService);

  /** When the request is refused for the session's end, it is repeated with a new one, if the loyalty vendor opens one. */
  keepFor<T>(request: Observable<T>): Observable<T> {
    return request.pipe(
      catchError((refusal) => {
        if (!isRefused(refusal, 'signed-out')) throw refusal;
        return this.renew().pipe(switchMap((isRenewed) => (isRenewed ? request : throwError(() => refusal))));
      }),
      catchError((failure) => (isRefused(failure, 'signed-out') ? this.end() : throwError(() => failure))),
    );
  }

  private renew(): Observable<boolean> {
    return this.link.renew().pipe(
      // A member who is signed out there, too, gives no answer.
      timeout(10_000),
      map(() => true),
      catchError(() => of(false)),
      defaultIfEmpty(false),
    );
  }

  /** The visit goes on as a guest's, with the basket: signing out would clear that. */
  private end(): Observable<never> {
    const asGuest$ = this.tokens
      .clearProviderTokens()
      .pipe(tap(() => this.store.dispatch(new InitializeUser())));
    return failAfter(
      asGuest$,
      new ProviderError('Your sign-in has expired. Please sign in again. Your order is still here.'),
    );
  }
}
