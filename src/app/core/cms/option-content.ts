import { toSlug } from '@app/core/utility/slug';
import { ContentIngredient } from '@app/records/cms/content-ingredient';
import { ContentModifierGroup } from '@app/records/cms/content-modifier-group';
import { Option, OptionGroup, OptionGroupDisplayType } from '@app/records/product';
import { ingredientWithSlug, modifierGroupWithID, named, thumbnail } from './content-search';
import { halfAndHalfOptions, isHalfAndHalfParent } from './half-and-half';

/** Adds the brand's content to an option group and all groups under it. */
export function getOptionGroupWithImages(
  group: OptionGroup,
  ingredients: ContentIngredient[],
  modifierGroups: ContentModifierGroup[],
): OptionGroup {
  const options = named(group.options);
  const shown = withHalves({ ...group, options, ...displayOf(group, modifierGroups) });
  const isAsked = shown.minRequired > 0 || (shown.maxAllowed === 1 && shown.options.length > 1);
  return {
    ...shown,
    options: shown.options.map((option) => ({
      ...withIngredient(option, ingredients, isAsked),
      optionGroups: option.optionGroups.map((child) =>
        getOptionGroupWithImages(child, ingredients, modifierGroups),
      ),
    })),
  };
}

function displayOf(
  { brandOptionGroupID: id, displayType: ownType }: OptionGroup,
  modifierGroups: ContentModifierGroup[],
): Partial<OptionGroup> {
  const content = id && modifierGroupWithID(modifierGroups, id);
  // The places of a topping can have the id of the group that the topping itself is in.
  if (!content || ownType === 'half-and-half') return {};
  return {
    displayType: displayType(content.group_type, content.use_ingredient_images),
    tablesideDisplayType: displayType(content.tableside_group_type, content.use_tableside_images),
    showPricing: !!content.show_pricing,
    hideOnEdit: content.hide_on_edit,
  };
}

function displayType(groupType: string | null, useImages: boolean): OptionGroupDisplayType {
  if (groupType === 'button-group') return 'button-group';
  return useImages ? 'images' : 'simple';
}

function withHalves(group: OptionGroup): OptionGroup {
  if (!isHalfAndHalfParent(group) || group.optionGroupID.includes('-combined')) return group;
  const options = halfAndHalfOptions(group);
  return options ? { ...group, displayType: 'images', options } : group;
}

function withIngredient(option: Option, ingredients: ContentIngredient[], isAsked: boolean): Option {
  const content = ingredientWithSlug(ingredients, toSlug(option.name));
  if (!content) return { ...option, isInverted: false };

  const { image, invert_choice } = content;
  // Where guests have to choose, or choose one of several, "No bun" is a choice like any other. Shown as "bun", it
  // would already be taken.
  const isInverted = !!invert_choice && !isAsked;
  return {
    ...option,
    isInverted,
    ...(isInverted && {
      name: option.name.replace(/\b(no|none|without) /gi, ''),
      orderName: option.name,
    }),
    ...(image && {
      standardImageURL: image.data.full_url,
      thumbnailImageURL: thumbnail(image, 400) ?? '',
    }),
  };
}
