import type { Brand } from '../brand';
import type { Collections } from './collections';

interface OtherVendors {
  /** Added to the project key, and so to the address. */
  key: string;
  /** Added to the name that the start prints. */
  title: string;
  vendorSetup?: Partial<Collections['vendor_setup']>;
  /** Collections that are different there. Without a record they are []. */
  collections?: { [Name in keyof Collections]?: Collections[Name] | [] };
}

/** The same brand on a site of its own, with other vendors or other settings. */
export function withVendors(brand: Brand, { key, title, vendorSetup, collections }: OtherVendors): Brand {
  const projectKey = `${brand.projectKey}-${key}`;
  return {
    ...brand,
    projectKey,
    name: `${brand.name} with ${title}`,
    hosts: [`${projectKey}.localhost`],
    collections: {
      ...brand.collections,
      ...(collections as Partial<Collections>),
      vendor_setup: { ...brand.collections.vendor_setup, ...vendorSetup },
      tableside_vendor_setup: { ...brand.collections.tableside_vendor_setup, ...vendorSetup },
    },
  };
}
