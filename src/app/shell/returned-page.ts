import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { filter, fromEvent, merge } from 'rxjs';

/**
 * The Back button can bring a whole page back from the browser's cache, with everything that was typed there.
 * At a kiosk or table that may be another guest's card, so the page is hidden when it is left, and loads anew
 * when it returns.
 */
export function loadReturnedPageAnew(): void {
  const mode = inject(ModeService);
  const app = inject(AppRestartService);
  const turn = (name: string) => fromEvent<PageTransitionEvent>(window, name);
  merge(turn('pagehide'), turn('pageshow'))
    .pipe(
      filter(({ persisted }) => persisted && isAtRestaurant(mode.mode)),
      takeUntilDestroyed(),
    )
    .subscribe(({ type }) => {
      if (type === 'pageshow') app.restart();
      else document.body.style.display = 'none';
    });
}
