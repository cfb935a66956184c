import { ContentCategory } from '@app/records/cms/content-category';
import { ContentIngredient } from '@app/records/cms/content-ingredient';
import { ContentModifierGroup } from '@app/records/cms/content-modifier-group';
import { ContentProduct } from '@app/records/cms/content-product';
import { FileRecord } from '@app/records/cms/file-record';
import { toSlug } from '@app/core/utility/slug';

const trim = (name: string) => name.trim();

// The brand's records are matched with the vendor's by a name or slug that both have. If several match, the
// first counts.
export const productNamed = finder<ContentProduct>(({ name }) => name, trim);
export const productWithSlug = finder<ContentProduct>(({ name }) => name, toSlug);
export const categoryNamed = finder<ContentCategory>(({ name }) => name, trim);
export const categoryWithSlug = finder<ContentCategory>(({ name }) => name, toSlug);
export const ingredientWithSlug = finder<ContentIngredient>(({ name }) => name, toSlug);
export const modifierGroupWithID = finder<ContentModifierGroup>(({ chain_group_id }) => chain_group_id);

export function thumbnail(image: FileRecord | null, width: number): string | undefined {
  return image?.data?.thumbnails?.find((version) => version.width === width)?.url;
}

/** Leaves out what the restaurant hasn't named yet, since guests couldn't tell what it is. */
export function named<T extends { name: string | null }>(records: T[]): T[] {
  return records.filter(({ name }) => name?.trim());
}

/** Leaves out empty fields, so that they don't overwrite those of a vendor's record. */
export function filled<T extends object>(fields: T): { [K in keyof T]?: NonNullable<T[K]> } {
  const entries = Object.entries(fields).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return Object.fromEntries(entries) as { [K in keyof T]?: NonNullable<T[K]> };
}

/**
 * Indexes each list only once, since it stays the same for the whole visit and menus look up hundreds of
 * names. Records that the brand hasn't named yet are left out.
 */
function finder<T extends object>(nameOf: (record: T) => string | null, toKey = (name: string) => name) {
  const indexes = new WeakMap<T[], Map<string, T>>();
  return (records: T[], key: string): T | undefined => {
    let index = indexes.get(records);
    if (!index) {
      const named = records.filter(nameOf).reverse();
      index = new Map(named.map((record) => [toKey(nameOf(record)!), record]));
      indexes.set(records, index);
    }
    return index.get(key);
  };
}
