import type { Brand } from '../brand';
import type { Collections } from './collections';

interface OtherVendors {
  /** Added to the project key, and so to the address. */
  key: string;
  /** Added to the name that the start prints. */
  title: string;
  vendorSetup?: Partial<Collections['vendor_setup']>;
  /** Collections that are different there. */
  collections?: Partial<Collections>;
  /** Collections that are empty there. */
  without?: (keyof Collections)[];
}

/** The same brand on a site of its own, where other vendors serve it. */
export function withVendors(
  brand: Brand,
  { key, title, vendorSetup, collections, without = [] }: OtherVendors,
): Brand {
  const projectKey = `${brand.projectKey}-${key}`;
  return {
    ...brand,
    projectKey,
    name: `${brand.name} with ${title}`,
    hosts: [`${projectKey}.localhost`],
    collections: {
      ...brand.collections,
      ...collections,
      ...Object.fromEntries(without.map((name) => [name, []])),
      vendor_setup: { ...brand.collections.vendor_setup, ...vendorSetup },
      tableside_vendor_setup: { ...brand.collections.tableside_vendor_setup, ...vendorSetup },
    },
  };
}
