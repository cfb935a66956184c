/*
 * Takes payments and turns a paid basket into an order. The post checks the basket and the amount,
 * then charges a saved gift card or judges the card, and places the order at once if nothing
 * speaks against it. The app gets only a token, under which the outcome waits in `pending`.
 * Entries that can't be right are thrown as refusals, while a declined payment is an outcome like
 * any other.
 */
import type { NovadinePaymentMethod } from '@app/integrations/novadine/novadine-order-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Account } from '../../shop/account';
import { brandOf, isCardNumber } from '../../shop/card-number';
import { checkBasket } from '../../shop/check-basket';
import { newOrder } from '../../shop/order';
import { priceBasket } from '../../shop/pricing';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { hurriedGuest, refusedCards } from '../../shop/triggers';
import { type Customers, sessionOf } from './customers';

interface Payment {
  pay_proc_id: number;
  payment_cents: number;
  cc_account_id?: number;
  security_code?: string;
  card_number?: string;
  expiration_month?: string;
  expiration_year?: string;
  first_name?: string;
  should_save?: boolean;
}

/**
 * The same for everyone. The customer's saved cards are added to these for each request.
 */
const methods: NovadinePaymentMethod[] = [
  { pay_proc_id: 1, name: 'Cash', schema: 'cash', is_credit_card: false },
  ...[
    { pay_proc_id: 2, name: 'Visa', match_re: '^4' },
    { pay_proc_id: 3, name: 'Mastercard', match_re: '^5' },
    { pay_proc_id: 4, name: 'Amex', match_re: '^3[47]' },
    { pay_proc_id: 5, name: 'Discover', match_re: '^6' },
  ].map((card) => ({ ...card, schema: 'credit_card', is_credit_card: true })),
  { pay_proc_id: 7, name: 'Gift', schema: 'GIFT_CARD', is_credit_card: false },
  { pay_proc_id: 8, name: 'House Account', schema: null, is_credit_card: false },
];

/** The bank needs a moment for every payment, so the app asks for its outcome. */
export function payments(shop: Shop, customers: Customers): Hono {
  const app = new Hono();
  // Outcomes by token. They stay after being read, so asking again gives the same answer.
  const pending = new Map<string, { isAskedFor: boolean; errors?: string[] }>();

  app.get('/payment/:token', (c) => {
    const payment = pending.get(c.req.param('token'));
    if (!payment) throw new Refusal('There is no such payment.');
    // The first question is always answered with 40 percent, though the outcome is already
    // settled. Later ones get the outcome, whose errors are undefined if the payment went through.
    if (!payment.isAskedFor) {
      payment.isAskedFor = true;
      return c.json({ pendingPayment: { percentComplete: 40 }, errors: [] });
    }
    return c.json({ pendingPayment: null, errors: payment.errors });
  });

  app.get('/:id/payment-methods', (c) => {
    const cards = customers.current(c)?.account?.cards ?? [];
    // Saved credit cards share the number 6, which no entry of `methods` has. The payment names
    // the card by its cc_account_id.
    const saved = cards.map(({ id, brand, type }) => ({
      pay_proc_id: type === 'giftcard' ? 7 : 6,
      name: brand,
      schema: type === 'giftcard' ? 'GIFT_CARD' : 'credit_card',
      is_credit_card: type === 'creditcard',
      cc_account_id: id,
    }));
    return c.json([...methods, ...saved]);
  });

  app.post('/:id/payment', async (c) => {
    const payment = await readBody<Payment>(c);
    const basket = shop.openBasket(c.req.param('id'));
    // Nothing is awaited from here on, so no other request can come between the price check and
    // the placing of the order.
    const account = customers.current(c)?.account ?? null;
    checkBasket(basket);
    // The app must have shown the present total. If it sends 2500 and the basket now costs 2600,
    // nothing is charged and there is no token.
    if (payment.payment_cents !== priceBasket(basket).total) {
      return c.json({ error: 'The price of your order has changed.' });
    }
    // Without a cc_account_id the number is NaN, which equals no id, so the payment is treated as
    // a card.
    const giftCard = account?.cards.find(
      ({ id, type }) => type === 'giftcard' && id === Number(payment.cc_account_id),
    );
    // Only one of the two runs. `spend` takes the money right away, so it comes after all other
    // checks.
    const problem = giftCard
      ? spend(shop, giftCard.number, payment.payment_cents)
      : refusalOf(payment, account);
    if (!problem) {
      const firstName = payment.first_name ?? account?.firstName;
      // The order is placed before the app asks for the outcome. A declined payment skips this
      // block and leaves the basket open for another try.
      shop.place(newOrder(basket, firstName === hurriedGuest), account);
      customers.unsaved.add(basket.id);
      customers.releaseGuests(sessionOf(c));
      if (account && payment.should_save) saveCard(shop, account, payment);
    }
    const token = crypto.randomUUID();
    pending.set(token, { isAskedFor: false, errors: problem ? ['Declined', problem] : undefined });
    return c.json({ pending_payment: { token, pay_proc_id: payment.pay_proc_id } });
  });

  return app;
}

/** Answers the reason if there isn't enough on the gift card. */
function spend({ giftCards }: Shop, number: string, cents: number): string | undefined {
  // A balance equal to the amount is enough.
  if (giftCards.balanceCents(number, '') < cents) return 'There is not enough left on this gift card.';
  giftCards.spend(number, cents);
  return undefined;
}

/** Throws if the entries can't be right. Answers the reason if the bank refuses the card. */
function refusalOf(payment: Payment, account: Account | null): string | undefined {
  // With nothing to pay, no card is needed and the checks below are skipped.
  if (!payment.payment_cents) return undefined;
  if (payment.pay_proc_id === 1) throw new Refusal('Please pay with a card.');
  if (!/^\d{3,4}$/.test(payment.security_code ?? '')) throw new Refusal('Please check the security code.');

  const { cc_account_id, card_number = '', expiration_month, expiration_year } = payment;
  if (cc_account_id) {
    const saved = account?.cards.find(({ id }) => id === Number(cc_account_id));
    if (!saved) throw new Refusal('This card is not saved any more.');
    // Saved cards keep only their last four digits, so refused cards are looked up by these. A
    // card that isn't listed gives undefined, which means accepted.
    return refusedCards[saved.number.slice(-4)];
  }
  if (!isCardNumber(card_number)) throw new Refusal('Please check the card number.');
  // Takes two or four digits: "27" and "2027" both give 2027.
  const year = 2000 + (Number(expiration_year) % 100);
  // Date.UTC counts months from 0, so the printed month leads to the start of the next one: 12 of
  // 2027 becomes 1 January 2028, and the card is good through December. The negated comparison
  // also refuses NaN from unreadable entries.
  if (!(Date.UTC(year, Number(expiration_month)) > Date.now())) throw new Refusal('This card has expired.');
  return refusedCards[card_number.slice(-4)];
}

function saveCard(shop: Shop, account: Account, payment: Payment): void {
  const { card_number = '', expiration_month, expiration_year } = payment;
  // Month "3" and year "27" are stored as "2027-03". The first card saved becomes the default, as
  // the list is still empty when this is evaluated.
  account.cards.push({
    id: shop.newID(),
    type: 'creditcard',
    brand: brandOf(card_number),
    number: card_number.slice(-4),
    expiration: `${2000 + (Number(expiration_year) % 100)}-${String(expiration_month).padStart(2, '0')}`,
    isDefault: !account.cards.length,
  });
}
