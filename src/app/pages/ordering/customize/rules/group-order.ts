import { ContentProduct } from '@app/integrations/records/cms/content-product';
import { OptionGroup } from '@app/integrations/records/product';

/** The groups that the brand has put in an order come first. */
export function inBrandOrder(groups: OptionGroup[], content: ContentProduct | null): OptionGroup[] {
  const first = (content?.sort_modifier_groups ?? []).flatMap(
    ({ modGroupId }) => groups.find(({ optionGroupID }) => optionGroupID === String(modGroupId)) ?? [],
  );
  return [...new Set([...first, ...groups])];
}
