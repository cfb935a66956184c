import { inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { Observable, map, of } from 'rxjs';
import { ModeService } from './mode.service';

/**
 * Whether the guest orders at a table. Brands can leave out tables, whose guests then get the ordinary site;
 * that is known with the vendor setup.
 */
export function isAtTable(): Observable<boolean> {
  const mode = inject(ModeService);
  if (mode.mode !== 'tableside') return of(false);
  return inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(map(() => mode.mode === 'tableside'));
}
