/*
 * Checks how Olo's menu records become the app's categories, products and option groups. Small
 * base records are spread into each case with a few fields changed, and only the fields in
 * question are compared. Many cases are about limits, which Olo sends as text, and about the
 * choice of pictures, which depends on the shape wanted and on the window's width.
 */
import { OptionGroup, Product } from '@app/records/product';
import { restaurantMenuToMenu, toCategory, toOptionGroup, toProduct } from './olo-menu-mapping';
import { OloCategory, OloOption, OloOptionGroup, OloProduct } from './olo-menu-records';

/**
 * Has two pictures, of which the marketplace one must be picked although it stands second.
 */
const pizza: OloProduct = {
  id: 11,
  chainproductid: 900,
  name: 'Pizza',
  description: 'From the wood oven',
  cost: 12.29,
  availability: { now: true },
  alcoholstatus: 'None',
  unavailablehandoffmodes: [],
  imagefilename: 'pizza.jpg',
  images: [
    { groupname: 'responsive-large', filename: 'large.jpg' },
    { groupname: 'marketplace-product', filename: 'pizza.jpg' },
  ],
};

const pizzas: OloCategory = {
  id: 5,
  name: 'Pizzas',
  description: null,
  products: [pizza],
  images: [
    { groupname: 'responsive-large', filename: 'wide.jpg' },
    { groupname: 'mobile-webapp-customize', filename: 'narrow.jpg' },
  ],
};

const basil: OloOption = {
  id: 31,
  chainoptionid: 931,
  name: 'Basil & Oil',
  cost: 0.29,
  isdefault: false,
  children: false,
};

const toppings: OloOptionGroup = {
  id: 21,
  chainmodifierid: 921,
  description: 'Toppings',
  explanationtext: null,
  mandatory: false,
};

describe('toProduct', () => {
  // In floating point 0.29 * 100 is 28.999999999999996, so the expected 29 shows that cents are
  // rounded and not cut off. An empty least quantity must give 1. The last case still has its list
  // of images, so null shows that a missing imagefilename alone rules the picture out.
  it.each<[string, Partial<OloProduct>, Partial<Product>]>([
    ['prices in cents', { cost: 0.29 }, { priceCents: 29, globalID: '900', minQuantity: 1 }],
    ['a least quantity', { minimumquantity: '6' }, { minQuantity: 6 }],
    ['no least quantity', { minimumquantity: '' }, { minQuantity: 1 }],
    ['a meal with a drink', { alcoholstatus: 'FoodAndAlcohol' }, { isAlcohol: true }],
    ['a picture', {}, { standardImageURL: '/img/pizza.jpg', isAlcohol: false }],
    ['no picture of its own', { imagefilename: null }, { standardImageURL: null }],
  ])('%s', (_case, product, expected) => {
    expect(toProduct({ ...pizza, ...product }, '1', '5', '/img/')).toMatchObject(expected);
  });
});

describe('toOptionGroup', () => {
  // mandatorySelection tells whether Olo sent a minselects text, not whether a choice is needed.
  // It is therefore false for the mandatory group with null, and true for '0', which is a
  // non-empty string.
  it.each<[string, Partial<OloOptionGroup>, Partial<OptionGroup>]>([
    [
      'a mandatory group takes exactly one choice, whatever its limits say',
      { mandatory: true, minselects: null, maxselects: '3' },
      { minRequired: 1, maxAllowed: 1, mandatorySelection: false },
    ],
    ['no limits', {}, { minRequired: 0, maxAllowed: 0, mandatorySelection: false, incrementValue: 0 }],
    [
      'up to three',
      { minselects: '0', maxselects: '3' },
      { minRequired: 0, maxAllowed: 3, mandatorySelection: true },
    ],
    [
      'a dozen in sixes',
      { minaggregatequantity: '12', maxaggregatequantity: '12', choicequantityincrement: '6' },
      { minTotalQuantity: 12, maxTotalQuantity: 12, incrementValue: 6 },
    ],
  ])('%s', (_case, group, expected) => {
    expect(toOptionGroup({ ...toppings, ...group }, null)).toMatchObject(expected);
  });

  it('keeps halves and what opens under an option', () => {
    // This marks the option as belonging to one half. The metadata has to come through unchanged.
    const left = [{ key: 'half-and-half', value: 'left' }];
    const cheese = { ...toppings, id: 22, description: 'Which cheese?', options: [basil] };
    const group = { ...toppings, options: [{ ...basil, metadata: left, modifiers: [cheese] }] };

    // In 'Basil & Oil' both spaces become hyphens before the ampersand is removed, hence the
    // double hyphen in the slug. The picture is null although a path is given, as the option has
    // no images. The inner basil has no modifiers, and its empty list ends the nesting.
    expect(toOptionGroup(group, '/img/').options).toMatchObject([
      {
        nameSlug: 'basil--oil',
        addedCents: 29,
        metadata: left,
        standardImageURL: null,
        optionGroups: [
          { optionGroupID: '22', nameSlug: 'which-cheese', options: [{ optionID: '31', optionGroups: [] }] },
        ],
      },
    ]);
  });
});

describe('menus', () => {
  // The two widths lie on either side of the breakpoint: 991 still counts as narrow and 992 as
  // wide.
  it.each([
    [991, '/img/narrow.jpg'],
    [992, '/img/wide.jpg'],
  ])('have category pictures for a window of %i pixels', (width, standardImageURL) => {
    vi.stubGlobal('innerWidth', width);
    expect(toCategory(pizzas, '1', '/img/')).toMatchObject({ standardImageURL });
    // The stubbed width would otherwise stay for the next test, which reaches toCategory through
    // restaurantMenuToMenu.
    vi.unstubAllGlobals();
  });

  it('gather the single-use items under the brand’s title', () => {
    // Two categories with different ids show that the first one's wins: the napkins come from 8
    // but are expected under 7.
    const cutlery = { ...pizzas, id: 7, name: 'Cutlery', products: [{ ...pizza, id: 71 }] };
    const napkins = { ...pizzas, id: 8, name: 'Napkins', products: [{ ...pizza, id: 81 }] };
    const menu = { categories: [pizzas], singleusecategories: [cutlery, napkins] };

    expect(restaurantMenuToMenu('1', menu, 'Extras').singleUseProducts).toMatchObject({
      categoryID: '7',
      name: 'Extras',
      products: [
        { productID: '71', categoryID: '7' },
        { productID: '81', categoryID: '7' },
      ],
    });
    // Without single-use categories the result is null and not an empty category.
    expect(restaurantMenuToMenu('1', { categories: [] }).singleUseProducts).toBeNull();
  });
});
