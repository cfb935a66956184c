import { toSlug } from '@app/core/utility/slug';
import { ContentCategory } from '@app/records/cms/content-category';
import { ContentProduct } from '@app/records/cms/content-product';
import { TextFields } from '@app/records/cms/text-fields';
import { Category, Menu } from '@app/records/menu';
import { categoryNamed, categoryWithSlug, filled, named, thumbnail } from './content-search';
import { withMenuProductContent } from './product-content';

/** The brand's content for menus. */
export interface MenuContent {
  categories: ContentCategory[];
  products: ContentProduct[];
  texts: TextFields | null;
}

/**
 * Adds the brand's content to a vendor's menu. The categories get the brand's order only if
 * `useCategoryOrder` is set.
 */
export function withMenuContent(menu: Menu, content: MenuContent, useCategoryOrder: boolean): Menu {
  return {
    ...menu,
    categories: withAlcoholMarks(
      withOwnSlugs(
        named(menu.categories)
          .map(withNamedProducts)
          .map((category) => withCategoryContent(category, content, useCategoryOrder)),
      ),
    ),
    singleUseProducts:
      menu.singleUseProducts && withSingleUseContent(withNamedProducts(menu.singleUseProducts), content),
  };
}

function withNamedProducts(category: Category): Category {
  return { ...category, products: named(category.products) };
}

/** Of several categories with the same slug, the first one keeps it, and the others are opened by their ids. */
function withOwnSlugs(categories: Category[]): Category[] {
  const slugs = categories.map(({ nameSlug }) => nameSlug);
  return categories.map((category, index) =>
    slugs.indexOf(category.nameSlug) < index ? { ...category, nameSlug: null } : category,
  );
}

/** What is alcohol in one category is alcohol in all. */
function withAlcoholMarks(categories: Category[]): Category[] {
  const alcohol = categories.flatMap(({ products }) => products.filter(({ isAlcohol }) => isAlcohol));
  const ids = new Set(alcohol.map(({ productID }) => productID));
  return categories.map((category) => ({
    ...category,
    products: category.products.map((product) => ({ ...product, isAlcohol: ids.has(product.productID) })),
  }));
}

function withCategoryContent(category: Category, content: MenuContent, useCategoryOrder: boolean): Category {
  const match = contentOf(category, content.categories);
  const merged = withBasics(category, content, match);
  if (!match) return merged;
  return {
    ...merged,
    ...filled({
      badge_text: match.badge_text,
      badge_color: match.badge_color,
      badge_text_color: match.badge_text_color,
      thumbnailImageURL: thumbnail(match.image, 600) ?? match.image?.data.full_url,
    }),
    show_category_banner: match.show_category_banner,
    ...(useCategoryOrder && { categoryOrder: match.category_order ?? null }),
  };
}

/**
 * The category with cutlery, napkins and the like. The vendor's name for it is seldom fit for guests, so it
 * gets its own.
 */
function withSingleUseContent(vendorCategory: Category, content: MenuContent): Category {
  const category = {
    ...vendorCategory,
    ...filled({
      name: content.texts?.single_use_category_title,
      description: content.texts?.single_use_category_description,
    }),
  };
  const match = contentOf(category, content.categories);
  const { products, ...merged } = withBasics(category, content, match);
  return {
    ...merged,
    ...filled({
      standardImageURL: match?.image?.data.full_url,
      thumbnailImageURL: match && thumbnail(match.image, 600),
    }),
    products: products.map((product, index) => ({
      ...product,
      loyaltyPOSIDs: category.products[index].loyaltyPOSIDs,
    })),
  };
}

function withBasics(category: Category, { products }: MenuContent, match?: ContentCategory): Category {
  return {
    ...category,
    ...(match && { nameSlug: match.name_slug, isHidden: category.isHidden || match.hide_category }),
    ...filled({ seoDescription: match?.seo_description, hideFromGuests: match?.hide_from_guests }),
    products: category.products.map((product) => ({
      ...withMenuProductContent(product, products),
      isAlcohol: product.isAlcohol || !!match?.is_alcohol,
    })),
  };
}

/** Found by name. The picture and rules come from the first category with the same slug. */
function contentOf({ name }: Category, contents: ContentCategory[]): ContentCategory | undefined {
  const match = categoryNamed(contents, name.trim());
  const first = match && categoryWithSlug(contents, toSlug(name));
  return (
    first && {
      ...match,
      image: first.image,
      hide_from_guests: first.hide_from_guests,
      is_alcohol: first.is_alcohol,
    }
  );
}
