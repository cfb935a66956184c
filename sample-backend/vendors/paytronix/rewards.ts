/*
 * Serves one brand's rewards for points: a list with prices, the price of a chosen reward, and its
 * purchase. The reward's id goes out as the item code, and both POST routes read that code back
 * through find. Only the purchase needs a member, whom it looks up by the printed card number.
 */
import type { PaytronixItem, PaytronixItemGroup } from '@app/integrations/paytronix/paytronix-sale-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { Refusal } from '../../shop/refusal';
import { rewardPicture } from '../../shop/reward-picture';
import type { Shop } from '../../shop/shop';

interface Sale {
  printedCardNumber: string;
  orderItemGroups: PaytronixItemGroup[];
}

/** Rewards for points. */
export function rewards(shop: Shop): Hono {
  const app = new Hono();
  const { brand, loyalty } = shop;

  app.get('/sale/saleConfigForAccount.json', (c) => {
    const itemConfigs = brand.rewards.map((reward): PaytronixItem => ({
      code: reward.id,
      label: reward.name,
      description: reward.description,
      price: String(reward.points),
      imageUrl: rewardPicture(brand, reward),
      onCardRewardWalletCode: reward.id,
      styles: null,
    }));
    return c.json({ program: { itemConfigs } });
  });

  const find = ({ orderItemGroups }: Sale) => {
    // Only the first item of the first group counts. An order without items gives
    // Number(undefined), which is NaN and equals no id, so it is refused like an unknown code.
    const code = Number(orderItemGroups[0]?.orderItems[0]?.code);
    const reward = brand.rewards.find(({ id }) => id === code);
    if (!reward) throw new Refusal('This reward does not exist any more.');
    return reward;
  };

  app.post('/sale/calculatePriceForAccount.json', async (c) =>
    c.json({ order: { totalPrice: String(find(await readBody<Sale>(c)).points) } }),
  );

  app.post('/sale/executeSaleForAccount.json', async (c) => {
    const sale = await readBody<Sale>(c);
    const member = loyalty.findCard(sale.printedCardNumber);
    if (!member) throw new Refusal('Nobody has this card.');
    // find throws before buy is entered, so nothing is bought for an unknown reward.
    loyalty.buy(member, find(sale).id);
    return c.json({ result: 'success' });
  });

  return app;
}
