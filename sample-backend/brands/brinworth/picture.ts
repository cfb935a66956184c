/*
 * Binds picturesOf to this brand, so callers pass only a picture's name.
 */
import { picturesOf } from '../content';

export const picture = picturesOf('brinworth');
