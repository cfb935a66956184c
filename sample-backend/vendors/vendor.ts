import type { Hono } from 'hono';
import type { Brand } from '../brand';

/**
 * A stand-in for a vendor of one brand. It answers the vendor's own paths and keeps what guests do
 * there (baskets, accounts) in memory, apart from every other brand and server.
 */
export type Vendor = (brand: Brand) => Hono;
