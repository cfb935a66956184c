import { Domain, Vendor, VendorFacts } from './vendor';

/** Answers questions about the vendors. The app provides it with the table in `integrations/vendors.ts`. */
export class VendorTable {
  constructor(private readonly vendors: Vendor[]) {}

  find(name: string | null | undefined) {
    return this.vendors.find(({ key }) => key === name);
  }

  /** The facts about the vendor with this key. */
  factsOf(name: string | null | undefined): VendorFacts {
    return this.find(name)?.facts ?? {};
  }

  /** The first vendor in the table that supports this domain. */
  firstFor(domain: Domain) {
    return this.vendors.find((candidate) => candidate.serves(domain));
  }

  /** The app needn't look busy during this request. */
  isQuiet(address: string): boolean {
    return this.vendors.some(({ facts }) => facts.quietRequests?.test(address));
  }
}
