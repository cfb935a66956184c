/*
 * Checks both directions of the line mapping with one basket line. The line is mapped once, when
 * the module loads, and both groups of tests read that same result, so they must not change it.
 */
import { basketProductToOrderItem, orderItemToAddProductsBody } from './olo-line-mapping';

/**
 * The burger below has this option twice, in quantities 1 and 2, with the onions between them. One
 * entry with 1 + 2 = 3 is expected, in the first one's place.
 */
const cheese = { optionid: 31, name: 'Extra cheese', indent: 0, cost: 0.75 };
const line = basketProductToOrderItem(
  {
    id: 500,
    productId: 11,
    name: 'Burger',
    quantity: 2,
    totalcost: 18.5,
    recipient: 'Ana',
    specialinstructions: null,
    choices: [
      { ...cheese, quantity: 1 },
      { ...cheese, optionid: 32, name: 'Onions', quantity: 1 },
      { ...cheese, quantity: 2 },
    ],
  },
  null,
  null,
);

describe('lines of a basket', () => {
  it('have one entry for each option', () => {
    expect(line).toMatchObject({
      productID: '11',
      totalCents: 1850,
      options: [
        { optionID: '31', addedCents: 75, quantity: 3 },
        { optionID: '32', quantity: 1 },
      ],
    });
  });

  it.each([
    ['are changed by their own id', line, 5, { productid: 500, quantity: 5 }],
    ['are added by their product', { ...line, orderItemID: null }, undefined, { productid: 11, quantity: 2 }],
  ])('%s', (_case, item, quantity, expected) => {
    // An undefined quantity triggers the parameter's default, so the second case sends the line's
    // own 2.
    const { products } = orderItemToAddProductsBody(item, quantity);
    const choices = [
      { choiceid: 31, quantity: 3, customfields: [] },
      { choiceid: 32, quantity: 1, customfields: [] },
    ];
    expect(products).toEqual([
      { ...expected, choices, specialinstructions: null, recipient: 'Ana', customdata: null },
    ]);
  });
});
