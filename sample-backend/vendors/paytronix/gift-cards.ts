import type { PaytronixItem, PaytronixItemGroup } from '@app/integrations/paytronix/paytronix-sale-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { toCents, toDollars } from '../../shop/money';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { refusedCards } from '../../shop/triggers';

interface Sale {
  totalPrice?: string;
  paymentMethod?: { token: string };
  orderItemGroups: PaytronixItemGroup[];
}

interface CardInquiry {
  cardInfo: { printedCardNumber: string; cardRegCode: string };
}

const pin = '1234';

/** Gift cards with their balances. The ordering vendor accepts them, too. */
export function giftCards(shop: Shop): Hono {
  const app = new Hono();
  const { brand, giftCards: cards } = shop;
  const picture = (name: string) => `/api/${brand.projectKey}/files/${name}.svg`;

  const values = {
    initialPrice: 25,
    priceRangeHigh: 200,
    priceRangeLow: 10,
    priceList: [10, 25, 50, 100],
    customPriceEnabled: true,
  };
  const item: PaytronixItem = {
    code: 900,
    label: `${brand.name} gift card`,
    description: `A meal at ${brand.name}`,
    thumbnailImageUrl: '/card.svg',
    ...values,
    styles: ['logo', 'pattern'].map((name, index) => ({
      code: index + 1,
      label: name === 'logo' ? 'Plain' : 'Festive',
      description: '',
      imageUrl: picture(name),
    })),
  };

  app.get('/card.svg', (c) => c.redirect(picture('logo')));

  app.get('/sale/saleConfig.json', (c) =>
    c.json({
      program: {
        itemConfigs: [item],
        shippingOptions: [
          { label: 'Standard (5 to 7 days)', code: 'standard', price: 4.95 },
          { label: 'Express (2 days)', code: 'express', price: 12 },
        ],
      },
    }),
  );

  app.post('/sale/calculatePrice.json', async (c) => {
    const totalPrice = priceOf(await readBody<Sale>(c)).toFixed(2);
    return c.json({ order: { totalPrice, promotionItemCount: 0, promotionItems: null } });
  });

  app.post('/sale/executeSale.json', async (c) => {
    const sale = await readBody<Sale>(c);
    charge(sale.paymentMethod?.token);
    const saleItems = sale.orderItemGroups
      .flatMap(({ orderItems }) => orderItems)
      .map(({ value, quantity }) => ({
        price: String(value),
        createdCard: Array.from({ length: quantity }, () => createCard(Number(value))),
      }));
    return c.json({ order: { orderNumber: String(shop.newID()), saleGroups: [{ saleItems }] } });
  });

  app.post('/payment/recharge.json', async (c) => {
    const { printedCardNumber, amount, paymentMethod } = await readBody<{
      printedCardNumber: string;
      amount: string;
      paymentMethod: { token: string };
    }>(c);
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
      transactions: [],
    });
  });

  // Moves the money to the member's loyalty card.
  app.post('/balancetransfer/transferBalances.json', async (c) => {
    const { printedCardNumber, fromPrintedCardNumber, fromRegCode } =
      await readBody<Record<string, string>>(c);
    const refuse = (errorCode: string) =>
      c.json({ result: 'failure', errorCode: `balancetransfer.${errorCode}`, errorMessage: '' });
    if (!shop.loyalty.findCard(printedCardNumber)) return refuse('invalid_to_card');
    const cents = balanceOf(fromPrintedCardNumber, fromRegCode);
    if (cents === null) return refuse('invalid_from_card');
    if (!cents) return refuse('no_transferable_balances');
    cards.spend(fromPrintedCardNumber, cents);
    cards.load(printedCardNumber, cents);
    return c.json({ result: 'success' });
  });

  /** Null if there is no such card. */
  function balanceOf(number: string, regCode: string | null): number | null {
    try {
      return cards.balanceCents(number, regCode ?? '');
    } catch {
      return null;
    }
  }

  /** As with all gift cards here, the end of the number says how much money is on it. */
  function createCard(dollars: number) {
    const [whole, cents] = dollars.toFixed(2).split('.');
    const number = `6000${shop.newID()}${cents}${whole.padStart(4, '0')}`;
    return { printedCardNumber: number, regCode: pin };
  }

  return app;
}

function charge(token = ''): void {
  const refusal = refusedCards[token.slice(-4)];
  if (refusal) throw new Refusal(refusal);
}

function priceOf({ orderItemGroups }: Sale): number {
  const items = orderItemGroups.flatMap(({ orderItems }) => orderItems);
  return items.reduce((total, { value, quantity }) => total + Number(value) * quantity, 0);
}
