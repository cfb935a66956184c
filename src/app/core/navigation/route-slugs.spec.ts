import { Router, RoutesRecognized } from '@angular/router';
import { startApp } from '@testing/start-app';
import { PageKey, pageSlug, routeSlugs } from './route-slugs';

/** The addresses of these pages end with an id. */
const aboutOne: PageKey[] = ['cart', 'joinGroupOrder', 'updateGroupOrder'];

it('has a page for every address', async () => {
  const router = (await startApp()).inject(Router);
  // Looks at the route that was found, before its guards run.
  const found: string[] = [];
  router.events.subscribe((event) => {
    if (event instanceof RoutesRecognized) found.push(event.urlAfterRedirects);
  });

  const addresses = (Object.keys(routeSlugs) as PageKey[]).map((page) =>
    aboutOne.includes(page) ? pageSlug(page, '7') : pageSlug(page),
  );
  for (const address of addresses) await router.navigateByUrl(address);

  expect(found).toEqual(expect.arrayContaining(addresses));
});
