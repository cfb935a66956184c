/*
 * Lists and changes what lowers the price of a basket: any number of a member's rewards and at
 * most one coupon. `applyCode` and `removeCoupon` change the basket they are given, while the
 * other two functions only read it.
 */
import type { NovadineCoupon, NovadineDiscount } from '@app/integrations/novadine/novadine-order-records';
import type { Basket } from '../../shop/basket';
import { checkRewards, findCoupon } from '../../shop/coupon';
import { priceBasket } from '../../shop/pricing';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import type { Customer } from './customers';

/** The basket's rewards, and then its coupon. */
export function couponsOf(shop: Shop, basket: Basket, { account }: Customer): NovadineCoupon[] {
  const { rewards, coupon } = basket;
  const { discounts } = priceBasket(basket);
  const member = account && shop.loyalty.of(account);
  // The order has to be that of `discounts`, because the values are matched by position. With two
  // rewards and a coupon, `discounts[2]` belongs to the coupon.
  const applied = [
    ...rewards.map(({ id, name, description }) => ({
      coupon_id: id,
      clu: member ? shop.loyalty.codeOf(member, id) : String(id),
      is_loyalty: true,
      name,
      description,
    })),
    ...(coupon
      ? [
          {
            coupon_id: coupon.code,
            clu: coupon.code,
            is_loyalty: false,
            name: coupon.code,
            description: null,
          },
        ]
      : []),
  ];
  return applied.map((each, position) => ({
    ...each,
    value: discounts[position].cents,
    order_item_coupon_id: each.coupon_id,
  }));
}

export function availableDiscounts(
  shop: Shop,
  { rewards }: Basket,
  { account }: Customer,
): NovadineDiscount[] {
  if (!account) return [];
  const member = shop.loyalty.of(account);
  // A reward in the basket stays on the list even if the member has none left. `includes` compares
  // objects, so the basket has to hold the brand's own.
  return shop.brand.rewards
    .filter((reward) => shop.loyalty.countOf(member, reward.id) > 0 || rewards.includes(reward))
    .map(({ id, name, description }) => ({
      discount_code: shop.loyalty.codeOf(member, id),
      name,
      description,
    }));
}

/** The code can be that of a coupon or of a member's reward. */
export function applyCode(shop: Shop, basket: Basket, code: string): void {
  const { reward, isSpent } = shop.loyalty.findCoupon(code) ?? {};
  if (!reward) {
    // A new coupon replaces the former one. If `findCoupon` throws, the former one stays.
    basket.coupon = findCoupon(basket, code, () => undefined);
    return;
  }
  if (isSpent?.()) throw new Refusal('This reward is not yours any more.');
  // Both checks come before the change, so a refused reward leaves the basket as it was. The `Set`
  // keeps a reward from being added twice.
  checkRewards(basket, [reward]);
  basket.rewards = [...new Set([...basket.rewards, reward])];
}

export function removeCoupon(basket: Basket, id: string): void {
  // The id is that of a reward or the code of the coupon, as `couponsOf` lists them. An unknown
  // one changes nothing.
  basket.rewards = basket.rewards.filter((reward) => String(reward.id) !== id);
  if (basket.coupon?.code === id) basket.coupon = null;
}
