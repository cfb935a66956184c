/** An identifier carried as the vendor sent it: compared for equality and sent back unchanged. */
export type VendorID = string | number;
