/*
 * Turns the categories of the CMS into a menu without products, in the form that the menu block
 * also gets from a restaurant.
 */
import { thumbnail } from '@app/core/cms/content-search';
import { ContentCategory } from '@app/records/cms/content-category';
import { Category, Menu } from '@app/records/menu';

/** The categories that the brand shows on its home page, for guests who haven't chosen a restaurant. */
export function homepageMenu(categories: ContentCategory[]): Menu {
  // A missing sort number or 0 keeps a category out, which is why the sort below may rely on the
  // number: 3, 0 and 1 become 1, 3.
  const shown = categories
    .filter(({ show_on_homepage, home_page_menu_sort }) => show_on_homepage && home_page_menu_sort)
    .sort((one, other) => one.home_page_menu_sort! - other.home_page_menu_sort!);
  return { menuID: '', singleUseProducts: null, categories: shown.map(contentCategoryToCategory) };
}

function contentCategoryToCategory(category: ContentCategory): Category {
  const { id, name, description, name_slug, hide_category, hide_from_guests, seo_description, image } =
    category;
  // The product list is empty here, yet the category is marked as having available products.
  return {
    categoryID: `${id}`,
    name,
    description,
    nameSlug: name_slug,
    isHidden: hide_category,
    hideFromGuests: hide_from_guests,
    seoDescription: seo_description,
    products: [],
    hasAvailableProducts: true,
    standardImageURL: image?.data?.full_url,
    thumbnailImageURL: thumbnail(image, 600),
  };
}
