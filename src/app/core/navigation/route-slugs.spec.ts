import { Router, RoutesRecognized } from '@angular/router';
import { startApp } from '@testing/start-app';
import { PageKey, pageSlug, routeSlugs } from './route-slugs';

/** These pages are about one thing, whose id ends the address. */
const aboutOne: PageKey[] = ['cart', 'joinGroupOrder', 'updateGroupOrder'];

it('leads to a page with every address', async () => {
  const router = (await startApp()).inject(Router);
  // Before the guards have their say.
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
