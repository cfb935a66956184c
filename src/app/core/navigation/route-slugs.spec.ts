import { Router, RoutesRecognized } from '@angular/router';
import { startApp } from '@testing/start-app';
import { PageKey, pageSlug, routeSlugs } from './route-slugs';

/** The addresses of these pages end with an id. */
const aboutOne: PageKey[] = ['cart', 'confirmation', 'joinGroupOrder', 'updateGroupOrder'];
/** Only brands that have written these pages themselves have them. */
const ofBrand: PageKey[] = ['account', 'privacyPolicy', 'termsAndConditions'];

it('has a page for every address', async () => {
  const router = (await startApp()).inject(Router);
  // Looks at the route that was found, before its guards run.
  const found: string[] = [];
  router.events.subscribe((event) => {
    if (!(event instanceof RoutesRecognized)) return;
    let route = event.state.root;
    while (route.firstChild) route = route.firstChild;
    // Any address of one part could be that of a brand's own page.
    if (route.routeConfig?.path !== ':custom') found.push(event.urlAfterRedirects);
  });

  const pages = (Object.keys(routeSlugs) as PageKey[]).filter((page) => !ofBrand.includes(page));
  const addresses = pages.map((page) => (aboutOne.includes(page) ? pageSlug(page, '7') : pageSlug(page)));
  for (const address of addresses) await router.navigateByUrl(address);

  expect(found).toEqual(expect.arrayContaining(addresses));
});
