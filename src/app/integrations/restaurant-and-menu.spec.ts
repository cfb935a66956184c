/*
 * Visits the same two pages under three brands and expects the identical address, phone number and
 * dish price from each, so a vendor's own format must not reach the page.
 */
import { visit } from '@testing/group-pages';
import { startApp } from '@testing/start-app';

it.each(['brinworth', 'brinworth-novadine', 'brinworth-itwercs'])(
  '%s says where a restaurant is, how to call it, and what its dishes cost',
  async (brand) => {
    const app = await startApp({ brand });
    const { find } = await visit(app, '/locations/riverside');
    await find('address', '418 Tannery Street Columbus, OH 43215');
    await find('.contact', '(614) 555-0114');
    await visit(app, '/static-menu');
    await find('li', 'The Brinworth$14.95');
  },
);
