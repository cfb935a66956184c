/*
 * Answers the requests around paying for a basket: the ways to pay, the balance of a gift card, a
 * check before the checkout, and the payment itself. Both submit routes turn their body into a
 * list of charges in cents and hand it to one inner function. That function checks the basket,
 * takes the payment and only then makes and places the order, so a refusal thrown on the way
 * leaves no order behind.
 */
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Basket } from '../../shop/basket';
import { checkBasket } from '../../shop/check-basket';
import { toCents, toDollars } from '../../shop/money';
import { newOrder } from '../../shop/order';
import { priceBasket } from '../../shop/pricing';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { hurriedGuest } from '../../shop/triggers';
import { billingSchemes } from './billing-schemes';
import { toOloOrder } from './olo-order';
import { type Charge, pay, type Payment } from './payment';
import { checkAnswers } from './questions';
import { saveCards } from './saved-cards';

interface Buyer {
  usertype: 'user' | 'guest';
  authtoken?: string | null;
  firstname?: string;
  lastname?: string;
  emailaddress?: string;
  contactnumber?: string;
}

export function basketPayment(shop: Shop): Hono {
  const app = new Hono();

  app.get('/:id/billingschemes', (c) =>
    c.json({ billingschemes: billingSchemes(shop.basket(c.req.param('id')), c.req.header('X-Olo-Mode')) }),
  );

  app.post('/:id/billingschemes/:scheme/retrievebalance', async (c) => {
    const { cardnumber, pin } = await readBody<{ cardnumber?: string | null; pin?: string | null }>(c);
    const cents = shop.giftCards.balanceCents(cardnumber ?? '', pin ?? '');
    return c.json({
      balance: toDollars(cents),
      message: cents ? null : 'There is no money left on this gift card.',
    });
  });

  app.post('/:id/validate', (c) => {
    const basket = shop.openBasket(c.req.param('id'));
    checkBasket(basket);
    return c.json({ basketid: basket.id });
  });

  app.post('/:id/submit', async (c) => {
    // Reading the body is the only wait in this handler. With it done first, everything from
    // opening the basket to placing the order runs without a break.
    const body = await readBody<Buyer & Payment>(c);
    const basket = shop.openBasket(c.req.param('id'));
    return c.json(submit(basket, body, [{ payment: body, cents: priceBasket(basket).total }]));
  });

  app.post('/:id/submit/multiplepayments', async (c) => {
    const body = await readBody<Buyer & { billingaccounts: Payment[] }>(c);
    const basket = shop.openBasket(c.req.param('id'));
    if (basket.restaurant.lacks?.includes('split payments')) {
      throw new Refusal('Please pay for your order at once.');
    }
    // Cents are added instead of dollars, because sums of fractions such as 0.1 + 0.2 aren't exact
    // in floating point. A payment without an amount counts as 0 and is refused below.
    const charges = body.billingaccounts.map((payment) => ({ payment, cents: toCents(payment.amount ?? 0) }));
    const sum = charges.reduce((total, { cents }) => total + cents, 0);
    // Each payment must be above zero. Otherwise 15 and -5 dollars would pass for a total of 10.
    if (sum !== priceBasket(basket).total || charges.some(({ cents }) => cents <= 0)) {
      throw new Refusal("The payments don't add up to the total of your order.");
    }
    return c.json(submit(basket, body, charges));
  });

  /** This must stay synchronous, so that no second request can pay in between. */
  function submit(basket: Basket, buyer: Buyer, charges: Charge[]) {
    const account = buyer.usertype === 'user' ? shop.account(buyer.authtoken) : null;
    checkBasket(basket);
    checkAnswers(basket);
    if (!account) {
      checkGuest(buyer);
    }
    pay(charges, basket, account, shop.giftCards);

    const order = newOrder(basket, (buyer.firstname ?? account?.firstName) === hurriedGuest);
    shop.place(order, account);
    // Guests have no account to keep cards in, and a member's cards are only saved once the order
    // is placed.
    if (account) {
      saveCards(account, charges, () => shop.newID());
    }
    return toOloOrder(order);
  }

  return app;
}

function checkGuest({ firstname, lastname, emailaddress, contactnumber }: Buyer): void {
  // Empty strings count as missing here, too.
  if (!firstname || !lastname || !emailaddress?.includes('@') || !contactnumber) {
    throw new Refusal('Please tell us your name, e-mail address and phone number.');
  }
}
