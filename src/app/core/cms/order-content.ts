/*
 * A basket line is matched to content by its trimmed name, an upsell by the slug of its name. A
 * line that has no match is returned as the same object, while an upsell is copied in either case.
 */
import { toSlug } from '@app/core/utility/slug';
import { ContentProduct } from '@app/records/cms/content-product';
import { OrderItem } from '@app/records/order-item';
import { UpsellItem } from '@app/records/upsells';
import { filled, productNamed, productWithSlug, thumbnail } from './content-search';

/** Adds the slug and picture of the brand's product to a line of a basket or order. */
export function withLineContent(item: OrderItem, contents: ContentProduct[]): OrderItem {
  const content = productNamed(contents, item.name.trim());
  if (!content) return item;
  return {
    ...item,
    showAsModal: content.show_as_modal,
    nameSlug: content.name_slug,
    ...filled({ thumbnailImageURL: thumbnail(content.image, 600) }),
  };
}

export function withUpsellContent(item: UpsellItem, contents: ContentProduct[]): UpsellItem {
  // No product and a product without a picture both come to null here.
  const image = productWithSlug(contents, toSlug(item.name))?.image ?? null;
  return { ...item, ...filled({ thumbnailImageURL: thumbnail(image, 600) }) };
}
