import { Injectable, inject } from '@angular/core';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { UserService } from '@app/core/providers/user.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { isRefused } from '@app/records/refusal';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';
import { failAfter } from '@app/store/fail-after';
import { OloLink } from '@app/store/user/olo-link';
import { Observable, catchError, defer, map, of, switchMap, take, tap, throwError } from 'rxjs';
import { Visit } from './open-order';

/** Handles sessions that the ordering vendor has ended. */
@Injectable({ providedIn: 'root' })
export class MemberSession {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly link = inject(OloLink);
  private readonly tokens = inject(TokenManagerService);
  private readonly preferences = inject(PreferencesService);

  /** If the session can't be renewed, the member is told so. */
  keepFor<T>(request: Observable<T>): Observable<T> {
    return this.link
      .keepFor(request)
      .pipe(
        catchError((failure) => (isRefused(failure, 'signed-out') ? this.end() : throwError(() => failure))),
      );
  }

  /**
   * For new baskets. If Olo has ended the member's token, it starts the basket as a guest's, and a new token
   * makes it the member's again. Without one, the page no longer says that somebody is signed in.
   */
  keepForStart<T>({ vendor, user }: Visit, start: Observable<T>): Observable<T> {
    const { oloAuthToken$ } = vendor;
    if (user.isGuest || !oloAuthToken$) return this.keepFor(start);
    return this.keepFor(start).pipe(
      switchMap((basket) =>
        oloAuthToken$.pipe(
          take(1),
          switchMap((token) => (token ? of(true) : this.link.tryRenew())),
          tap((isMember) => isMember || this.store.dispatch(new InitializeUser())),
          map(() => basket),
        ),
      ),
    );
  }

  /**
   * The member goes on as a guest. This isn't a sign-out, since that would clear the basket. If somebody else
   * has signed in in another tab meanwhile, the tokens are that member's, and stay.
   */
  private end(): Observable<never> {
    const asGuest$ = defer(() => this.preferences.get(PreferencesKey.MEMBER)).pipe(
      switchMap((member) =>
        this.userService.isNamed(member, this.store.snapshot.user.user!)
          ? this.tokens.clearProviderTokens()
          : of(undefined),
      ),
      tap(() => this.store.dispatch(new InitializeUser())),
    );
    const order = this.store.snapshot.order.order ? ' Your order is still here.' : '';
    return failAfter(asGuest$, new ProviderError(`Your sign-in has expired. Please sign in again.${order}`));
  }
}
