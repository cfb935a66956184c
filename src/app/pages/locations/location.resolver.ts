import { Injectable, inject, signal } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { SetLocationByID, SetLocationBySlug } from '@app/actions/location.actions';
import { Observable, catchError, map, of, tap } from 'rxjs';

/** Puts the restaurant of an address into the store. If there is none to show, the guest is told so. */
@Injectable({ providedIn: 'root' })
export class LocationResolver {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);

  /** The last restaurant couldn't be read, but it may exist. */
  readonly isOutOfReach = signal(false);

  /** `name` is the restaurant's slug or id. */
  resolve(name: string): Observable<Location | null> {
    const isSlug = isNaN(Number(name));
    return this.store.dispatch(isSlug ? new SetLocationBySlug(name) : new SetLocationByID(name)).pipe(
      map(({ location }) => location.selectedLocation),
      tap((location) => {
        this.isOutOfReach.set(false);
        if (!location || location.isHidden) this.navigation.navigateTo404Page();
      }),
      catchError((failure) => {
        this.isOutOfReach.set(!isVendorsRefusal(failure));
        if (!this.isOutOfReach()) this.navigation.navigateTo404Page();
        return of(failure);
      }),
    );
  }
}
