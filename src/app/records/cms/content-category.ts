import { FileRecord } from './file-record';

/** The brand's content for the vendor's category of the same name. */
export interface ContentCategory {
  id: number;
  name: string;
  name_slug: string | null;
  description: string | null;
  seo_description: string | null;
  image: FileRecord | null;
  category_order: number | null;
  hide_category: boolean;
  /** Only members see the category. */
  hide_from_guests: boolean;
  is_alcohol: boolean;
  show_category_banner: boolean;
  badge_text: string | null;
  badge_color: string | null;
  badge_text_color: string | null;
  show_on_homepage: boolean;
  home_page_menu_sort: number | null;
}
