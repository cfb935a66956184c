/*
 * Lays content over a product that is found by its trimmed name. The product itself isn't changed:
 * without a match it is returned as it is, otherwise the result is a new object in which the
 * content is spread last and so wins over the vendor's fields. The full and the menu variant share
 * the helpers for pictures and configurations.
 */
import { ContentProduct } from '@app/records/cms/content-product';
import { Product, ProductConfiguration } from '@app/records/product';
import { filled, productNamed, thumbnail } from './content-search';

/** Adds the brand's content to a vendor's product. Options get theirs elsewhere. */
export function withProductContent(product: Product, contents: ContentProduct[]): Product {
  const content = productNamed(contents, product.name.trim());
  if (!content) return product;
  // With `??` a `show_as_modal` of false still counts, and only null or undefined leaves the
  // vendor's value. Nutrition values are merged only into a product that already has
  // `nutritionInfo`; without it, the content's calories aren't shown either.
  return {
    ...product,
    ...filled({
      nameSlug: content.name_slug,
      seoDescription: content.seo_description,
      allergenInfo: content.allergen_items,
      badge_text: content.badge_text,
      badge_text_color: content.badge_text_color,
      badge_color: content.badge_color,
      useIngredientImages: content.use_ingredient_images,
      loyaltyPOSIDs: content.loyalty_pos_ids,
      hideFromGuests: content.hide_from_guests,
      configurations: configurations(content),
    }),
    ...pictures(content),
    showAsModal: content.show_as_modal ?? product.showAsModal,
    nutritionInfo: product.nutritionInfo && {
      ...product.nutritionInfo,
      ...filled({
        calories: content.calories,
        carbohydrateGrams: content.carbohydrates,
        cholesterolGrams: content.cholesterol,
        dietaryFiberGrams: content.dietary_fiber,
        totalFatGrams: content.grams_of_fat,
        proteinGrams: content.protein,
        saturatedFatGrams: content.saturated_fats,
        servingSize: content.serving_size,
        sodiumGrams: content.sodium,
        sugarGrams: content.sugars,
        transFatGrams: content.trans_fats,
      }),
    },
  };
}

/** Does the same for a product in a menu, which has fewer fields. */
export function withMenuProductContent(product: Product, contents: ContentProduct[]): Product {
  const content = productNamed(contents, product.name.trim());
  if (!content) return product;
  // The slug and the loyalty IDs stand outside `filled`, so they replace the vendor's values
  // whatever the content holds.
  return {
    ...product,
    nameSlug: content.name_slug,
    loyaltyPOSIDs: content.loyalty_pos_ids,
    ...filled({
      allergenInfo: content.allergen_items,
      ingredientGroups: content.ingredient_groups,
      hideFromGuests: content.hide_from_guests,
      configurations: configurations(content),
    }),
    ...pictures(content),
  };
}

function pictures({ image }: ContentProduct): Partial<Product> {
  return filled({ standardImageURL: image?.data.full_url, thumbnailImageURL: thumbnail(image, 600) });
}

function configurations(content: ContentProduct): ProductConfiguration[] {
  // A configuration needs both a name and at least one ID. With a first name but an empty ID list,
  // and a complete second pair, only the second remains; with neither complete the list is empty.
  return [
    { name: content.config_1_name, ids: content.config_1_ids },
    { name: content.config_2_name, ids: content.config_2_ids },
  ].filter((row): row is ProductConfiguration => !!row.name && !!row.ids?.length);
}
