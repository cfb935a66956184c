/*
 * Recharges gift cards, shows their balances and moves their money to loyalty cards, all on the
 * shop's one store of cards. Each route asks balanceCents before it shows or moves anything, since
 * that call also checks the card. Amounts are cents inside and dollars in requests and answers.
 */
import type { PaytronixCardHistory } from '@app/integrations/paytronix/paytronix-sale-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { toCents, toDollars } from '../../shop/money';
import type { Shop } from '../../shop/shop';
import { charge } from './gift-card-sales';

interface CardInquiry {
  cardInfo: { printedCardNumber: string; cardRegCode: string };
}

/** Gift cards with their balances. The ordering vendor accepts them, too. */
export function giftCards(shop: Shop): Hono {
  const app = new Hono();
  const { giftCards: cards } = shop;

  app.post('/payment/recharge.json', async (c) => {
    const { printedCardNumber, amount, paymentMethod } = await readBody<{
      printedCardNumber: string;
      amount: string;
      paymentMethod: { token: string };
    }>(c);
    // Refuses a number that it doesn't know, before anything is charged.
    cards.balanceCents(printedCardNumber, '');
    // Throws if the payment is refused, so the money is loaded only afterwards.
    charge(paymentMethod.token);
    cards.load(printedCardNumber, toCents(Number(amount)));
    return c.json({});
  });

  app.post('/transaction/balanceInquiry.json', async (c) => {
    const { cardInfo } = await readBody<CardInquiry>(c);
    const cents = cards.balanceCents(cardInfo.printedCardNumber, cardInfo.cardRegCode);
    return c.json({ svCurrentBalance: toDollars(cents) });
  });

  app.post('/transaction/transactionHistory.json', async (c) => {
    const { printedCardNumber, cardRegCode } = (await readBody<CardInquiry>(c)).cardInfo;
    const cents = cards.balanceCents(printedCardNumber, cardRegCode);
    return c.json({
      svCurrentBalance: toDollars(cents),
      maskedCardNumber: `xxxxxxxxxxxx${printedCardNumber.slice(-4)}`,
      transactions: transactions(cards.spentOn(printedCardNumber)),
    });
  });

  // Moves the money to the member's loyalty card.
  app.post('/balancetransfer/transferBalances.json', async (c) => {
    const { printedCardNumber, fromPrintedCardNumber, fromRegCode } =
      await readBody<Record<string, string>>(c);
    // Problems with a transfer are answered with a code of their own instead of being thrown, for
    // example balancetransfer.invalid_to_card.
    const refuse = (errorCode: string) => c.json({ errorCode: `balancetransfer.${errorCode}` });
    if (!shop.loyalty.findCard(printedCardNumber)) return refuse('invalid_to_card');
    const cents = balanceOf(fromPrintedCardNumber, fromRegCode);
    // Null means an unknown card and 0 an empty one. This test must come before the next, which
    // would take null for an empty card.
    if (cents === null) return refuse('invalid_from_card');
    if (!cents) return refuse('no_transferable_balances');
    // Moves the whole balance. The money is taken first, so that nothing is loaded if taking it
    // fails.
    cards.spend(fromPrintedCardNumber, cents);
    cards.load(printedCardNumber, cents);
    return c.json({ result: 'Success' });
  });

  /** Null if there is no such card. */
  function balanceOf(number: string, regCode: string | null): number | null {
    try {
      return cards.balanceCents(number, regCode ?? '');
    } catch {
      return null;
    }
  }

  /** Looking at the card counts as a transaction, too. */
  function transactions(spentCents: number): PaytronixCardHistory['transactions'] {
    // The brand needs at least one restaurant, as its name is read below.
    const [restaurant] = shop.brand.restaurants;
    // ISO times are in UTC, hence the fixed +0000. Cutting after 19 characters drops the
    // milliseconds and the Z.
    const transaction = {
      transactionID: 1,
      transactionDatetime: `${new Date().toISOString().slice(0, 19).replace('T', ' ')} +0000`,
      storeName: restaurant.name,
      posTransactionNumber: '',
      transactionType: 'Balance Inquiry',
      walletDetails: [],
    };
    // Stands for everything that was spent, in one sum: 1250 cents become one payment of 12.5. It
    // is left out if nothing was spent.
    const payment = {
      ...transaction,
      transactionID: 2,
      posTransactionNumber: '1042',
      transactionType: 'Redeem',
      walletDetails: [{ redeemed: toDollars(spentCents) }],
    };
    return spentCents > 0 ? [transaction, payment] : [transaction];
  }

  return app;
}
