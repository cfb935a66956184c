/*
 * Offers gift cards, works out their price and sells them. The price request and the sale share
 * priceOf, so both come to the same sum, which is kept in cents and turned into dollars for the
 * answer. A sale runs in a fixed order: check the values and the total, charge, write the mails,
 * then make the card numbers. A refusal on the way therefore leaves neither mails nor cards
 * behind.
 */
import type { PaytronixItem, PaytronixItemGroup } from '@app/integrations/paytronix/paytronix-sale-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { toCents, toDollars } from '../../shop/money';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { bonusFrom, giftCardWithFee, refusedCards, refusedGiftCard } from '../../shop/triggers';
import { nullIfEmpty } from '../unless-empty';
import { giftCardPicture } from './gift-card-picture';

interface Sale {
  programType: string;
  shippingOptionCode: string | null;
  totalPrice: string;
  billingContact: { email: string };
  paymentMethod?: { token: string };
  orderItemGroups: PaytronixItemGroup[];
}

const pin = '1234';
/**
 * The program type of mailed cards. Every other type is treated as e-mailed.
 */
const mailed = 'GIFT_CARD';
const shippingOptions = [
  { label: 'Standard (5 to 7 days)', code: 'standard', price: 4.95 },
  { label: 'Express (2 days)', code: 'express', price: 12 },
];
const values = {
  initialPrice: 25,
  priceRangeHigh: 500,
  priceRangeLow: 10,
  priceList: [10, 12.5, 25, 50, 100, 200],
  customPriceEnabled: true,
};

/** Sells e-mailed and mailed cards. The e-mails lie in the brand's mailbox. */
export function giftCardSales(shop: Shop): Hono {
  const app = new Hono();
  const { brand } = shop;
  const title = `${brand.name} gift card`;
  const address = `/api/${brand.projectKey}/custom/orvanta/vendor/paytronix`;
  // Cut from the start of the menu, so that dishes[i] is the picture of menu[i]. The styles of the
  // e-mailed card rely on this when they take the names from the menu.
  const dishes = brand.menu.map(({ picture }) => picture).slice(0, 5);

  const plastic: PaytronixItem = {
    code: 901,
    label: title,
    description: title,
    thumbnailImageUrl: `/gift-card/${dishes[0]}.svg`,
    ...values,
  };
  // Shares texts and prices with the plastic card, but has its own code and a choice of pictures.
  // The codes of the styles count from 1.
  const eGift: PaytronixItem = {
    ...plastic,
    code: 900,
    styles: dishes.map((dish, index) => ({
      code: index + 1,
      label: brand.menu[index].name,
      description: `${title} with ${brand.menu[index].name.toLowerCase()}`,
      imageUrl: `${address}/gift-card/${dish}.svg`,
    })),
  };

  // The name is joined to the pictures' folder as it is, so the pattern admits only letters,
  // digits, underscores and hyphens before .svg, and no slash.
  app.get('/gift-card/:picture{[\\w-]+\\.svg}', async (c) =>
    c.body(await giftCardPicture(brand, c.req.param('picture')), 200, { 'Content-Type': 'image/svg+xml' }),
  );

  app.get('/sale/saleConfig.json', (c) =>
    c.json({
      program:
        c.req.query('programType') === mailed
          ? { itemConfigs: [plastic], shippingOptions }
          : { itemConfigs: [eGift] },
    }),
  );

  app.post('/sale/calculatePrice.json', async (c) => {
    const cents = priceOf(await readBody<Sale>(c));
    const thanks = { promotionLabel: 'On the house', price: '0.00', quantity: 1 };
    // One bonus for each full bonusFrom dollars, two at most. A total of 2.5 times bonusFrom gives
    // both, and a total below bonusFrom gives none.
    const bonuses = [
      {
        ...thanks,
        imageUrl: `/gift-card/${dishes[1]}.svg`,
        itemLabel: 'Bonus card',
        description: 'A $10 card for you, with our thanks',
      },
      { ...thanks, itemLabel: 'Tote bag', description: 'It comes by mail' },
    ].slice(0, Math.floor(toDollars(cents) / bonusFrom));
    return c.json({
      order: {
        totalPrice: toDollars(cents).toFixed(2),
        promotionItemCount: bonuses.length,
        promotionItems: nullIfEmpty(bonuses),
      },
    });
  });

  app.post('/sale/executeSale.json', async (c) => {
    const sale = await readBody<Sale>(c);
    const items = itemsOf(sale);
    if (items.some(({ value }) => Number(value) === refusedGiftCard)) {
      throw new Refusal(`We have no gift cards of $${refusedGiftCard}.`);
    }
    // A missing or unknown option costs nothing, which is what e-mailed cards need.
    const shipping = shippingOptions.find(({ code }) => code === sale.shippingOptionCode)?.price ?? 0;
    // Compared in whole cents, as sums of dollars with fractions may not be exact. A $25 card
    // without a fee, sent by standard mail, needs 2500 + 495 = 2995, so '29.95' passes. The price
    // request leaves shipping out, so the client has to add it.
    if (toCents(Number(sale.totalPrice)) !== priceOf(sale) + toCents(shipping)) {
      throw new Refusal('The price of these cards has changed.');
    }
    // Throws for a refused payment card, so it must stay ahead of the mails and the new cards.
    charge(sale.paymentMethod?.token);
    tell(sale);

    const saleItems = items.map(({ value, quantity }) => ({
      price: String(value),
      // Mailed cards get their numbers when they are printed.
      createdCard:
        sale.programType === mailed ? [] : Array.from({ length: quantity }, () => createCard(Number(value))),
    }));
    return c.json({ order: { orderNumber: String(shop.newID()), saleGroups: [{ saleItems }] } });
  });

  // The payer gets a mail for every sale, the recipients only for e-mailed cards. New mails go to
  // the front of the mailbox.
  function tell({ billingContact, totalPrice, programType, orderItemGroups }: Sale): void {
    const link = '/gift-cards/check-balance';
    shop.mails.unshift({ to: billingContact.email, subject: `Your gift cards: $${totalPrice} paid`, link });
    if (programType === mailed) return;
    for (const { recipient, personalizedFrom, orderItems, deliveryDate } of orderItemGroups) {
      // The text is about the first item of the group, so a group must have at least one.
      const [{ quantity, value }] = orderItems;
      const day = deliveryDate ? ` on ${deliveryDate}` : '';
      shop.mails.unshift({
        to: recipient!.email,
        subject: `${personalizedFrom} gives you ${quantity} x $${Number(value).toFixed(2)}${day}`,
        link,
      });
    }
  }

  /** As with all gift cards here, the end of the number says how much money is on it. */
  function createCard(dollars: number) {
    // With 12.5 dollars and the ID 77, the parts are '12' and '50', and the number is 6000 77 50
    // 0012 without the spaces. The last six digits are the cents and then the dollars, which have
    // to fit into four digits.
    const [whole, cents] = dollars.toFixed(2).split('.');
    const number = `6000${shop.newID()}${cents}${whole.padStart(4, '0')}`;
    return { printedCardNumber: number, regCode: pin };
  }

  return app;
}

/**
 * Goes by the last four characters of the token. It books nothing: it either throws or lets the
 * caller go on.
 */
export function charge(token = ''): void {
  const refusal = refusedCards[token.slice(-4)];
  if (refusal) throw new Refusal(refusal);
}

const itemsOf = ({ orderItemGroups }: Sale) => orderItemGroups.flatMap(({ orderItems }) => orderItems);

/** In cents. */
function priceOf(sale: Sale): number {
  // The fee is added to each card, so two such cards cost it twice. Values arrive as text and must
  // be numbers before this comparison.
  const price = (value: number) => (value === giftCardWithFee.value ? value + giftCardWithFee.fee : value);
  return itemsOf(sale).reduce(
    (total, { value, quantity }) => total + toCents(price(Number(value))) * quantity,
    0,
  );
}
