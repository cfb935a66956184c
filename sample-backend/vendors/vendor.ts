import type { Hono } from 'hono';
import type { PinPad } from '../pin-pad/pin-pad';
import type { Shop } from '../shop/shop';

/**
 * A stand-in for a vendor: it answers the vendor's own addresses with the vendor's own records. What is behind them,
 * from menus to members, is the brand's shop, which all its vendors share.
 * The card reader stands beside the kiosk.
 */
export type Vendor = (shop: Shop, pad: PinPad) => Hono;
