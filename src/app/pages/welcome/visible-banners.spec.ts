import { Banner } from '@app/records/cms/banner';
import { visibleBanners } from './visible-banners';

it('shows each banner to its audience, and keeps its place among all', () => {
  const audiences = ['guests', 'signedin', 'both', 'nobody'] as Banner['display_to'][];
  const slide = { section: 'carousel', display_to: 'both' } as Banner;
  const banners = [slide, ...audiences.map((display_to) => ({ section: 'card', display_to }) as Banner)];
  const places = (isGuest: boolean) => visibleBanners(banners, 'card', { isGuest }).map(({ index }) => index);

  expect(places(true)).toEqual([1, 3]);
  expect(places(false)).toEqual([2, 3]);
  expect(visibleBanners(null, 'card', { isGuest: true })).toEqual([]);
});
