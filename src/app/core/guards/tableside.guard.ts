/*
 * Remembers the table number from a link's query and then navigates to the same path without it;
 * other addresses pass unchanged.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { takeOverEntry } from '@app/core/navigation/take-over-entry';
import { remembered } from '@app/core/storage/remembered';

/** Reads the table's number from the address in the table's QR code. */
export const TablesideGuard: CanActivateFn = ({ queryParams }, { url }) => {
  if (queryParams['mode'] === 'tableside' && queryParams['tableNumber']) {
    remembered.tableNumber.set(queryParams['tableNumber']);

    const router = inject(Router);
    const target = router.parseUrl(url.split(/[?#]/)[0]);
    // Until the guards are done, router.url is still the page shown before, whose query is kept
    // except for a table number.
    const { tableNumber: _, ...queryOfShownPage } = router.parseUrl(router.url).queryParams;
    target.queryParams = queryOfShownPage;
    router.navigateByUrl(target, takeOverEntry(router));
  }
  return true;
};
