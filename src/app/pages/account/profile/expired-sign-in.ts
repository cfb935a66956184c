import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { UserService } from '@app/core/providers/user.service';
import { UserProvider } from '@app/records/providers/user-provider';
import { refusalOf } from '@app/records/refusal';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';
import { allTabsIdle } from '@app/store/order/all-tabs-idle';
import { injectPaymentEnd } from '@app/store/order/payment-end';
import { Actions, getActionTypeFromInstance } from '@ngxs/store';
import { Observable, catchError, exhaustMap, filter, map, of, switchMap, take } from 'rxjs';

/**
 * If the vendor has ended the member's session, the app starts anew with the sign-in, which leads back to the page.
 * Each vendor refuses such a session in its own way, so after any refusal it is asked who is signed in, as at each
 * start.
 */
export function followExpiredSignIn(): void {
  const page = inject(DestroyRef);
  const router = inject(Router);
  const store = inject(AppStore);
  const users = inject(UserService);
  const tokens = inject(TokenManagerService);
  const app = inject(AppRestartService);
  const paymentEnd = injectPaymentEnd();
  const isMember = () => !store.snapshot.user.user?.isGuest;

  inject(Actions)
    .pipe(
      // Some refuse with a status that elsewhere means a server in trouble.
      filter(({ error }) => !!error && (isVendorsRefusal(error) || !!refusalOf(error))),
      // Changes of the basket see to it by themselves (`member-session.ts`).
      filter(({ action }) => !!getActionTypeFromInstance(action)?.startsWith('[User]')),
      takeUntilDestroyed(),
      // Pages send several requests at once, which are refused together.
      exhaustMap(() =>
        // The question may already remove the tokens with which somebody pays.
        paymentEnd().pipe(
          switchMap(allTabsIdle),
          filter(() => !page.destroyed && isMember()),
          switchMap(() => users.ask(isNobodySignedIn)),
          filter((isNobody) => isNobody && isMember()),
          switchMap(() => tokens.clearProviderTokens()),
        ),
      ),
      take(1),
    )
    .subscribe(() => {
      // Starting anew could cut off a payment on the page that is open now.
      if (page.destroyed) {
        store.dispatch(new InitializeUser());
        return;
      }
      const query = new URLSearchParams({ returnUrl: router.url, expired: 'true' });
      app.restartAt(`${pageSlug('login')}?${query}`);
    });
}

function isNobodySignedIn(provider: UserProvider): Observable<boolean> {
  if (provider.forgetsMembers) return of(false);
  return provider.getLoggedInUserInfo().pipe(
    map((user) => !user || user.isGuest),
    catchError((refusal) => of(isVendorsRefusal(refusal))),
  );
}
