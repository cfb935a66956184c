import { FileRecord } from './file-record';

/**
 * A page that the brand writes itself, shown at `/{slug}`. Every brand with members needs
 * "terms-and-conditions" and "privacy-policy": whoever joins agrees to them, also at the checkout.
 */
export interface CustomPage {
  status: 'published' | 'draft';
  /** "home" replaces the home page. */
  slug: string;
  title: string;
  title_color: string | null;
  /** Glyph name of the icon font. */
  icon: string | null;
  /**
   * HTML. It goes from one side of the screen to the other, except in `<section class="container">`. It can
   * contain the live blocks of `shell/home-widgets.ts`, and open a page with `emitCustomLink('/locations')`.
   */
  content: string | null;
  show_header: boolean;
  header_image: FileRecord | null;
  cta_text: string | null;
  cta_link: string | null;
  require_login: boolean;
  show_on_navbar: boolean;
  show_on_side_menu: boolean;
  hide_under_more: boolean;
  /** Entries of the page's menu in the navbar. */
  child_navigation: ChildNavigation[] | null;
  seo_title: string | null;
  seo_description: string | null;
  seo_keywords: string[] | null;
}

export interface ChildNavigation {
  name: string;
  slug: string | null;
  fragment: string | null;
}

/** The brand has written its home page itself. */
export function hasHomePage(pages: CustomPage[] | null): boolean {
  return !!pages?.some(({ slug, status }) => slug === 'home' && status === 'published');
}
