/** An id as the vendor sent it. Only compare it and send it back unchanged. */
export type VendorID = string | number;
