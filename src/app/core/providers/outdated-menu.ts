import { Injectable } from '@angular/core';
import { mayBeGone } from '@app/core/messages/vendor-failure';
import { MonoTypeOperatorFunction, Subject, tap } from 'rxjs';

/**
 * Emits when a restaurant has refused something as its menu showed it. Who remembers menus and products then
 * forgets them.
 */
@Injectable({ providedIn: 'root' })
export class OutdatedMenu extends Subject<void> {
  /** Emits if the request is refused. */
  onRefusal<T>(): MonoTypeOperatorFunction<T> {
    return tap({ error: (failure) => mayBeGone(failure) && this.next() });
  }
}
