import { inject } from '@angular/core';
import { CanActivateFn, Params } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map, of, switchMap } from 'rxjs';
import { requestedSlug } from './requested-slug';

/**
 * Lets only members in, except to the brand's own pages that are open to everyone. Guests are sent to sign in
 * and then return.
 */
export const AuthGuard: CanActivateFn = (_route, { url }) => {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  const isMember = store.whenSet(({ user }) => user.user).pipe(map(({ isGuest }) => !isGuest));

  return store
    .whenSet(({ app }) => app.customPages)
    .pipe(
      map((pages) => pages.some((page) => page.slug === requestedSlug(url) && !page.require_login)),
      switchMap((isPublic) => (isPublic ? of(true) : isMember)),
      map(
        (isAllowed) => isAllowed || navigation.refuse(() => navigation.navigateToLoginPage(...toSignIn(url))),
      ),
    );
};

/**
 * Answers the page to return to, and the answer of a vendor's sign-in page if the guest comes from there. An empty
 * code means that nobody was signed in; our own sign-in page then doesn't send the guest there again.
 */
function toSignIn(url: string): [returnUrl: string, answer?: Params] {
  const query = new URLSearchParams(url.split('#')[0].split('?')[1]);
  // This vendor's integration has already tried the code.
  if (query.has('oauth')) return [`/${requestedSlug(url)}`, { code: '' }];
  return query.has('oauth_vendor')
    ? [`/${requestedSlug(url)}`, { code: query.get('code') ?? '', state: query.get('state') }]
    : [url];
}
