/*
 * Answers requests for what belongs to a member: saved cards, past orders and rewards. The token
 * in the path leads to the account, and a card is only ever looked up within that account.
 * Removing a card or choosing the default changes the account itself, so later requests see it.
 */
import { type Context, Hono } from 'hono';
import { findCard } from '../../shop/account';
import { toDollars } from '../../shop/money';
import type { Shop } from '../../shop/shop';
import { unlessEmpty } from '../unless-empty';
import { billingSchemes } from './billing-schemes';
import { toOloOrder } from './olo-order';
import { toOloReward } from './olo-reward';
import { toOloBillingAccount } from './olo-user';

/** The cards, past orders and rewards in members' accounts. */
export function userBelongings(shop: Shop): Hono {
  const app = new Hono();
  const accountOf = (c: Context) => shop.account(c.req.param('token'));
  const cardOf = (c: Context) => findCard(accountOf(c), c.req.param('id'));

  app.get('/:token/billingaccounts', (c) => {
    const basketID = c.req.query('basket');
    // Without a basket this stays empty, and the filter below then lets every card through. With
    // one, only cards whose type the basket's billing schemes accept are listed.
    const types = basketID && billingSchemes(shop.basket(basketID)).map(({ type }) => type);
    const cards = accountOf(c).cards.filter(({ type }) => !types || types.includes(type));
    return c.json({ billingaccounts: cards.map(toOloBillingAccount) });
  });

  app.delete('/:token/billingaccounts/:id', (c) => {
    const account = accountOf(c);
    const removed = cardOf(c);
    // Compares the objects themselves, which works because `removed` is looked up in the same
    // account.
    account.cards = account.cards.filter((card) => card !== removed);
    return c.json({});
  });

  app.get('/:token/billingaccounts/storedvalue/:id', (c) => {
    // No pin is kept with a saved card, so none is passed on.
    const cents = shop.giftCards.balanceCents(cardOf(c).number, '');
    return c.json({ balance: toDollars(cents), message: null });
  });

  app.put('/:token/creditcards/:id', (c) => {
    const chosen = cardOf(c);
    // Sets the flag on every card, not just the chosen one, so that two can't be the default at
    // once.
    accountOf(c).cards.forEach((card) => (card.isDefault = card === chosen));
    return c.json({});
  });

  app.get('/:token/recentorders', (c) => c.json({ orders: accountOf(c).orders.map(toOloOrder) }));

  app.get('/:token/qualifyingrewards', (c) => {
    const { rewards } = shop.brand;
    const member = shop.loyalty.find(accountOf(c));
    // Members of the loyalty program see only rewards of which they hold at least one. For others,
    // all of the brand's rewards are listed.
    const held = member ? rewards.filter(({ id }) => shop.loyalty.countOf(member, id) > 0) : rewards;
    // Undefined without a loyalty membership, which makes `toOloReward` fall back to its default
    // number.
    const membershipID = member && Number(member.cardNumber);
    const rewardsHeld = held.map((reward) => toOloReward(shop.brand, reward, membershipID));
    return c.json({ rewards: unlessEmpty(rewardsHeld) });
  });

  return app;
}
