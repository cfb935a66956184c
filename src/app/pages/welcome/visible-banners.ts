import { Banner } from '@app/records/cms/banner';
import { User } from '@app/records/user';

export interface VisibleBanner extends Banner {
  /** Its place among all of the brand's banners. */
  index: number;
}

/** The banners for this guest or member in one section of the page. */
export function visibleBanners(
  banners: Banner[] | null,
  section: Banner['section'],
  { isGuest }: Pick<User, 'isGuest'>,
): VisibleBanner[] {
  const audiences = ['both', isGuest ? 'guests' : 'signedin'];
  return (banners ?? [])
    .map((banner, index) => ({ ...banner, index }))
    .filter((banner) => banner.section === section && audiences.includes(banner.display_to));
}
