import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { text } from '@app/core/storage/kept';
import { remembered } from '@app/core/storage/remembered';
import { BehaviorSubject, Observable, defer, distinctUntilChanged, map, of, switchMap, tap } from 'rxjs';

/** Keeps the member's tokens on the device, and the ids of the basket and the order for the visit. */
@Injectable({ providedIn: 'root' })
export class OloSessionService {
  private readonly preferences = inject(PreferencesService);
  private readonly latestAuthToken = new BehaviorSubject<string | null>(null);

  /**
   * The token that was last read or stored. Each new subscriber makes it be read again, because a sign-out
   * removes it without telling this service.
   */
  readonly oloAuthToken$ = defer(() => this.getAuthToken()).pipe(
    switchMap(() => this.latestAuthToken),
    distinctUntilChanged(),
  );

  getAuthToken(): Observable<string | null> {
    return defer(() => this.preferences.get(PreferencesKey.OLO_AUTH_TOKEN)).pipe(
      map((token) => (token && token !== 'null' ? token : null)),
      tap((token) => this.latestAuthToken.next(token)),
    );
  }

  /**
   * The token for a new basket. While a member's vendor is down, the tokens stay, but the page shows a guest, and
   * whoever orders there does so as a guest.
   */
  getTokenFor(userID: string | null): Observable<string | null> {
    return !userID && remembered.hasStartedOver.get() ? of(null) : this.getAuthToken();
  }

  /** Answers null if nobody is signed in with Olo. */
  asMember<T>(request: (authToken: string) => Observable<T>): Observable<T | null> {
    return this.getAuthToken().pipe(switchMap((token) => (token ? request(token) : of(null))));
  }

  /** Answers the token when it is stored. */
  storeAuthToken(token: string): Observable<string> {
    return defer(() => this.preferences.set(PreferencesKey.OLO_AUTH_TOKEN, token)).pipe(
      map(() => token),
      tap(() => this.latestAuthToken.next(token)),
    );
  }

  /** The loyalty vendor's token to which the Olo account is linked. */
  storeAccessToken(token: string): Observable<void> {
    return defer(() => this.preferences.set(PreferencesKey.OLO_ACCESS_TOKEN, token));
  }

  /** Also removes copies in the local storage. */
  removeTokens(): Observable<unknown> {
    const keys = [PreferencesKey.OLO_AUTH_TOKEN, PreferencesKey.OLO_ACCESS_TOKEN];
    return defer(() => {
      keys.forEach((key) => text('device', key).clear());
      return Promise.all(keys.map((key) => this.preferences.remove(key)));
    });
  }

  /**
   * The order is placed, so there is no basket any more. The confirmation page reads the order by this id.
   */
  storePlacedOrder(id: string): void {
    remembered.oloBasketID.set('');
    remembered.placedOrderID.set(id);
  }
}
