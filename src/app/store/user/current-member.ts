import { Injectable, inject } from '@angular/core';
import { ProviderSelector } from '@app/core/providers/provider-selector';
import { UserService } from '@app/core/providers/user.service';
import { Domain, Domains } from '@app/core/providers/vendor';
import { AppStore } from '@app/actions/app-store';
import { Observable, Subject, filter, pairwise, switchMap, takeUntil } from 'rxjs';

/** Sends requests for the current user. If a member signs out meanwhile, the answers are dropped. */
@Injectable({ providedIn: 'root' })
export class CurrentMember {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly leaving = new Subject<void>();

  readonly left$ = this.leaving.asObservable();
  /** Also emits if the member has signed out in another tab, where the basket stays. */
  readonly gone$ = this.store
    .select(({ user }) => user.user)
    .pipe(
      filter((user) => !!user),
      pairwise(),
      filter(
        ([before, now]) => !before.isGuest && !this.userService.isNamed(this.userService.nameOf(before), now),
      ),
    );

  /**
   * Asks the provider for the current user. Completes without an answer if the brand has no such provider.
   */
  ask<D extends Domain, T>(
    selector: ProviderSelector<D>,
    request: (provider: Domains[D], userID: string | null) => Observable<T>,
  ): Observable<T> {
    return this.store
      .whenSet(({ user }) => user.user)
      .pipe(
        switchMap(({ userID }) => selector.ask((provider) => request(provider, userID))),
        takeUntil(this.left$),
      );
  }

  leave(): void {
    this.leaving.next();
  }
}
