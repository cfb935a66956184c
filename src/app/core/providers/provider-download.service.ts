import { Injectable, Injector, Type, inject } from '@angular/core';
import { isSiteThere } from '@app/core/network/is-site-there';
import { NetworkService } from '@app/core/network/network.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Kept } from '@app/core/storage/kept';
import { remembered } from '@app/core/storage/remembered';
import { Observable, defer, delay, filter, map, retry, shareReplay, switchMap, take, tap } from 'rxjs';

/** Downloads the vendors' code. */
@Injectable({ providedIn: 'root' })
export class ProviderDownloadService {
  private readonly injector = inject(Injector);
  private readonly network = inject(NetworkService);
  private readonly app = inject(AppRestartService);

  /**
   * The first call starts the download; later ones get the provider at once. A lost file isn't a failure of
   * the vendor, so callers wait until it has arrived.
   */
  download<P>(key: string, load: () => Promise<Type<P>>): Observable<P> {
    const restarted = remembered.hasRestartedFor(key);
    return defer(load).pipe(
      retry({ delay: (_error, attempt) => this.prepareAttempt(attempt, restarted) }),
      tap(() => restarted.clear()),
      map((type) => this.injector.get(type)),
      shareReplay(1),
    );
  }

  private prepareAttempt(attempt: number, restarted: Kept<boolean>): Observable<unknown> {
    return this.network.networkStatus$.pipe(
      filter((isOnline) => isOnline),
      take(1),
      delay(1000 * Math.min(attempt, 30)),
      switchMap(async () => {
        if (attempt === 1 || restarted.get() || !(await isSiteThere())) return;
        // A new release has replaced the files of this one, so the app has to be loaded again.
        restarted.set(true);
        this.app.restart();
      }),
    );
  }
}
