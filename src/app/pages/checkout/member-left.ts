import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppStore } from '@app/actions/app-store';
import { Observable, filter, map, pairwise } from 'rxjs';

/**
 * Emits when the member is no longer signed in, although the basket stays: another tab has signed out, or the
 * sign-in has expired. The next person must not use what the member has typed or chosen.
 */
export function memberLeft(): Observable<void> {
  return inject(AppStore)
    .select(({ user }) => user.user?.isGuest === false)
    .pipe(
      pairwise(),
      filter(([wasMember, isMember]) => wasMember && !isMember),
      map(() => undefined),
      takeUntilDestroyed(),
    );
}
