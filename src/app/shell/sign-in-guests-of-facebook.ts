import { Injector, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { loadPart } from '@app/core/network/load-part';
import { filter, switchMap } from 'rxjs';

/** Guests who come from Facebook are signed in at once, which `AuthService` does as soon as it exists. */
export function signInGuestsOfFacebook(): void {
  const injector = inject(Injector);
  inject(AppStore)
    .whenSet(({ app }) => app.mainSettings)
    .pipe(
      filter(({ fb_app_id }) => !!fb_app_id && document.referrer.includes('facebook')),
      switchMap(() => loadPart(() => import('@app/pages/account/sign-in/auth.service'))),
    )
    .subscribe(({ AuthService }) => injector.get(AuthService));
}
