import { Mode } from './settled-mode';

/** The guest orders at a kiosk or a table, and so for this restaurant. */
export function isAtRestaurant(mode: Mode): boolean {
  return mode === 'kiosk' || mode === 'tableside';
}
