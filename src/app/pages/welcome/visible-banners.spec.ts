/*
 * Checks that `visibleBanners` filters by section, audience and picture.
 */
import { Banner } from '@app/records/cms/banner';
import { visibleBanners } from './visible-banners';

it('shows each banner with a picture to its audience, and keeps its place among all', () => {
  const audiences = ['guests', 'signedin', 'both', 'nobody'] as Banner['display_to'][];
  const image = { data: { full_url: 'picture' } };
  const slide: Banner = { section: 'carousel', display_to: 'both', image, image_link: null };
  const cards = audiences.map((display_to): Banner => ({ ...slide, section: 'card', display_to }));
  // Places: 0 is the slide, 1 to 4 are the cards for guests, signed-in members, both and nobody,
  // and 5 is a card for both without a picture.
  const banners = [slide, ...cards, { ...cards[2], image: null }];
  const places = (isGuest: boolean) => visibleBanners(banners, 'card', { isGuest }).map(({ index }) => index);

  expect(places(true)).toEqual([1, 3]);
  expect(places(false)).toEqual([2, 3]);
  expect(visibleBanners(null, 'card', { isGuest: true })).toEqual([]);
});
