import type { Hono } from 'hono';
import type { PinPad } from '../pin-pad/pin-pad';
import type { Shop } from '../shop/shop';

/**
 * A stand-in for a vendor. It serves the vendor's own addresses with the vendor's own records. The data
 * behind them, from menus to members, is in the brand's shop, which all its vendors share. The card reader
 * belongs to the kiosk.
 */
export type Vendor = (shop: Shop, pad: PinPad) => Hono;
