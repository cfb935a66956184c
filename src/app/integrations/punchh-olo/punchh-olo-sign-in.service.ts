/*
 * Turns each proof of who a member is into Punchh tokens and passes them to enter, which links the
 * Olo account and then stores them. Sign-ins that a caller starts answer Olo's token and map a
 * failed link for that caller. Those that begin with the address run by themselves through arrive,
 * which reports failures to the error handler and keeps the result in arrival$ for others to wait
 * on. followArrivals has to be called to start them.
 */
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { remembered } from '@app/core/storage/remembered';
import { UtilityService } from '@app/core/utility/utility.service';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import {
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  defer,
  distinctUntilChanged,
  filter,
  forkJoin,
  map,
  merge,
  of,
  shareReplay,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { OloMappingService } from '../olo/olo-mapping.service';
import { PunchhAPIService } from '../punchh/punchh-api.service';
import { PunchhMappingService } from '../punchh/punchh-mapping.service';
import { PunchhOloSessionService, PunchhTokens } from './punchh-olo-session.service';

/** All ways in which members sign in at Punchh. Each answers Olo's token, with which the member orders. */
@Injectable({ providedIn: 'root' })
export class PunchhOloSignInService {
  private readonly punchh = inject(PunchhAPIService);
  private readonly mapping = inject(PunchhMappingService);
  private readonly oloMapping = inject(OloMappingService);
  private readonly session = inject(PunchhOloSessionService);
  private readonly utility = inject(UtilityService);
  private readonly navigation = inject(NavigationService);
  private readonly route = inject(ActivatedRoute);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly store = inject(AppStore);

  /** The sign-in that began with the opened address. It never fails. */
  private arrival$: Observable<unknown> = of(null);

  /**
   * The order of the operators matters: punchhFailures stands before the switchMap and maps what
   * Punchh refuses, while a failed link inside it becomes the Olo error and is not mapped a second
   * time.
   */
  readonly logIn = (email: string, password: string): Observable<string> =>
    this.punchh.logIn(email, password).pipe(
      this.punchhFailures(),
      switchMap(({ authentication_token: member, access_token: access }) =>
        this.enter({ member, access }).pipe(this.oloFailures()),
      ),
    );

  /**
   * The member token sits under user and the access token under token here, unlike in the flat
   * answer of logIn.
   */
  readonly logInWithToken = (securityToken: string): Observable<string> =>
    this.punchh
      .loginWithSSOToken(securityToken)
      .pipe(
        switchMap(({ user, token: { access_token: access } }) =>
          this.enter({ member: user.authentication_token, access }).pipe(this.oloFailures()),
        ),
      );

  /**
   * Asks both Punchh APIs at once, since the mobile one gives a token of its own. forkJoin fails
   * as soon as one of them does, so half a sign-in stores nothing. The access token goes to Olo
   * through the second argument of enter; as it is not among the tokens, store removes an earlier
   * one from the device.
   */
  readonly logInWithFacebook = (email: string, facebookToken: string, facebookUserID: string) =>
    forkJoin([
      this.punchh.connectWithFacebook(email, facebookToken, facebookUserID),
      this.punchh.mobileConnectWithFacebook(facebookToken),
    ]).pipe(
      this.punchhFailures(),
      switchMap(([{ authentication_token: member, access_token: access }, mobile]) =>
        this.enter({ member, mobile: mobile.access_token.token }, access || member).pipe(this.oloFailures()),
      ),
    );

  /** Apple tells names and e-mail address only once, so the device remembers them for the next sign-in. */
  readonly logInWithApple = ({ response }: AppleSignInResponse): Observable<string> =>
    this.session.getApplePerson(response.user).pipe(
      switchMap((known) => {
        // Each field falls back by itself: if Apple sends the user id and nothing else, the name
        // and e-mail address kept for that same id are used. An empty string counts as missing,
        // too.
        const person = {
          first_name: response.givenName || known?.first_name || null,
          last_name: response.familyName || known?.last_name || null,
          email: response.email || known?.email || null,
          external_source_id: response.user,
        };
        // The person is stored beside the request and not after it, so a sign-in that Punchh
        // refuses does not lose what Apple told. of(null) is needed without an e-mail address,
        // because forkJoin gives no result if one of its sources completes empty.
        return forkJoin([
          this.punchh.mobileSignInWithApple({
            ...person,
            authorization_code: response.authorizationCode,
            gender: null,
            external_source: 'Apple',
          }),
          person.email ? this.session.storeApplePerson(person) : of(null),
        ]);
      }),
      switchMap(([{ access_token }]) =>
        this.punchh
          .getUserInfoByAccessToken(access_token.token)
          .pipe(
            switchMap(({ authentication_token: member, access_token: access }) =>
              this.enter({ member, access, mobile: access_token.token }).pipe(this.oloFailures()),
            ),
          ),
      ),
    );

  /** Stores the tokens once Olo knows the member, too. */
  enter(tokens: PunchhTokens, tokenForOlo = tokens.access || tokens.member): Observable<string> {
    // By default Olo gets the access token, or the member token if there is no access token.
    // Without either this throws at once; the callers in this class run it within a switchMap,
    // which turns the throw into a failed stream.
    if (!tokenForOlo) throw new Error('Punchh answered without a token.');
    // If the link fails, the Punchh tokens on the device stay as they were.
    return this.session
      .linkOlo(tokenForOlo)
      .pipe(switchMap((oloToken) => this.session.store(tokens).pipe(map(() => oloToken))));
  }

  /** Waits for a sign-in that began with the opened address. */
  readonly whenArrived = (): Observable<unknown> => defer(() => this.arrival$);

  /** Signs in who comes back from Punchh's own sign-in page, or from a partner's site. */
  followArrivals(): void {
    // The redirect address given to Punchh contains oauth=1, which tells a return from the sign-in
    // page from other addresses with a code.
    const [code, jwt, isReturn] = ['code', 'jwt', 'oauth'].map((name) =>
      this.utility.getQueryStringParam(name),
    );
    // Anybody could send a link with a code of their own.
    const hasLeft = remembered.hasLeftToSignIn.get();
    // Cleared at every start, used or not, so one departure covers one return. Reloading the page
    // with the old code starts no second exchange.
    remembered.hasLeftToSignIn.clear();
    if (code && jwt && isReturn && hasLeft) {
      this.arrive(this.exchange(code, jwt).pipe(tap(() => this.navigation.navigateToPreviousOrdersPage())));
    }

    const opened = this.utility.getQueryStringParam('security_token');
    // of(opened) starts the sign-in without waiting for the router. When the router delivers the
    // same token, distinctUntilChanged drops it. As the filter comes first, token A, then no
    // token, then A again signs in once, while A and then B signs in twice.
    merge(of(opened), this.route.queryParams.pipe(map((params) => params['security_token'])))
      .pipe(
        filter((token): token is string => !!token),
        distinctUntilChanged(),
      )
      .subscribe((token) => {
        remembered.isThirdPartyWrapped.set(true);
        this.arrive(
          this.takeOver(token).pipe(
            // If the link was followed while the app was running, the visit has begun without this member.
            tap(() => token !== opened && this.store.dispatch(new InitializeUser())),
          ),
        );
      });
  }

  private arrive(signIn$: Observable<unknown>): void {
    // The failure is reported and then becomes a value, so those who wait go on. shareReplay gives
    // them the one result without sending the requests again.
    this.arrival$ = signIn$.pipe(
      catchError((failure) => of(this.errorHandler.handleError(failure))),
      shareReplay(1),
    );
    // Starts the sign-in even if nobody waits for it.
    this.arrival$.subscribe();
  }

  /**
   * Each step needs the one before: the code buys the access token, and that finds the member
   * token. enter gets no mobile token, so store keeps the access token in its place.
   */
  private exchange(code: string, jwt: string): Observable<string> {
    return this.session.storeOauthAnswer(code, jwt).pipe(
      switchMap(() => this.punchh.getOauthToken(code)),
      switchMap(({ access_token: access }) =>
        this.punchh
          .getUserInfoByAccessToken(access)
          .pipe(switchMap(({ authentication_token: member }) => this.enter({ member, access }))),
      ),
    );
  }

  /**
   * Maps no failures, since arrive hands them to the error handler as they are.
   */
  private takeOver(securityToken: string): Observable<string> {
    return this.punchh
      .createAccessTokenForSSO(securityToken)
      .pipe(
        switchMap(({ user: { authentication_token: member, access_token: access } }) =>
          this.enter({ member, access }),
        ),
      );
  }

  private punchhFailures<T>(): MonoTypeOperatorFunction<T> {
    return catchError((failure) => throwError(() => this.mapping.loginError(failure)));
  }

  private oloFailures<T>(): MonoTypeOperatorFunction<T> {
    return catchError(() => throwError(this.oloMapping.ssoLoginError));
  }
}
