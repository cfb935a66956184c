import { Injectable, Injector, Type, inject } from '@angular/core';
import { isSiteThere } from '@app/core/network/is-site-there';
import { NetworkService } from '@app/core/network/network.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Kept } from '@app/core/storage/kept';
import { remembered } from '@app/core/storage/remembered';
import { Observable, defer, delay, filter, map, retry, shareReplay, switchMap, take, tap } from 'rxjs';

/** Downloads the code of vendors. */
@Injectable({ providedIn: 'root' })
export class ProviderDownloadService {
  private readonly injector = inject(Injector);
  private readonly network = inject(NetworkService);
  private readonly app = inject(AppRestartService);

  /**
   * Begins when it is first asked for; once the provider is there, it is answered at once. A lost download is no
   * failure of the vendor, so whoever asks waits until it has arrived.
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
        // A new release has taken the place of the files that this one is made of.
        restarted.set(true);
        this.app.restart();
      }),
    );
  }
}
