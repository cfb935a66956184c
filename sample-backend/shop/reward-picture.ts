import type { Brand, RewardFacts } from '../brand';
import { brandIDOf } from './menu';

/** The path of the reward's picture below the platform's API. */
export function rewardPicture({ projectKey, menu }: Brand, { picture, products }: RewardFacts): string {
  const product = menu.flatMap((section) => section.products).find((each) => brandIDOf(each) === products[0]);
  return `/${projectKey}/files/${picture ?? product?.picture ?? 'default'}.svg`;
}
