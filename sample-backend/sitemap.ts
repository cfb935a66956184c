/*
 * Builds the XML sitemap of a brand from its published custom pages and its restaurants, each of
 * which adds two pages.
 */
import type { Brand } from './brand';

/** The brand's pages for search engines. */
export function sitemap({ restaurants, collections }: Brand, origin: string): string {
  // `home` is left out because the list below starts with `/`. Pages behind a login aren't listed.
  const ownPages = collections.custom_pages.filter(
    ({ slug, status, require_login }) =>
      status === 'published' && !require_login && !['home', 'contact-form'].includes(slug),
  );
  const pages = [
    '/',
    ...ownPages.map(({ slug }) => `/${slug}`),
    '/locations',
    ...restaurants.flatMap(({ slug }) => [`/locations/${slug}`, `/menu/${slug}`]),
  ];
  const urls = pages.map((page) => `  <url><loc>${origin}${page}</loc></url>`);
  return [
    '<?xml version="1.0" encoding="UTF-8"?>',
    '<urlset xmlns="http://www.sitemaps.org/schemas/sitemap/0.9">',
    ...urls,
    '</urlset>',
  ].join('\n');
}
