import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { takeOverEntry } from '@app/core/navigation/take-over-entry';
import { AppStore } from '@app/store/catalogue/app-store';
import { map } from 'rxjs';
import { refuse } from './refuse';

/** Phone apps of some brands show the vendor's own ordering site instead of these pages. */
export const BrowserWrapperGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const router = inject(Router);
  const openWrapper = () => router.navigateByUrl('/browser-wrapper', takeOverEntry(router));
  return store
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(map(() => store.snapshot.app.canRedeem || refuse(openWrapper())));
};
