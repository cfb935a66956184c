import { Banner } from '@app/records/cms/banner';
import { User } from '@app/records/user';

export interface VisibleBanner extends Banner {
  /** Its place among all of the brand's banners. */
  index: number;
}

/** A banner is nothing but its picture. */
export function withPicture(banners: Banner[] | null): VisibleBanner[] {
  return (banners ?? []).map((banner, index) => ({ ...banner, index })).filter(({ image }) => image);
}

/** The banners for this guest or member in one section of the page. */
export function visibleBanners(
  banners: Banner[] | null,
  section: Banner['section'],
  { isGuest }: Pick<User, 'isGuest'>,
): VisibleBanner[] {
  const audiences = ['both', isGuest ? 'guests' : 'signedin'];
  return withPicture(banners).filter(
    (banner) => banner.section === section && audiences.includes(banner.display_to),
  );
}
