/*
 * Merges small vendor menus with brand contents and checks which side wins for each field. The
 * first group covers whole menus: matching by name and slug, order, alcohol and the single-use
 * category. The second covers single products, where the brand may leave a field untold.
 */
import { ContentCategory } from '@app/records/cms/content-category';
import { ContentProduct } from '@app/records/cms/content-product';
import { TextFields } from '@app/records/cms/text-fields';
import { Category, Menu, categorySlug } from '@app/records/menu';
import { Product } from '@app/records/product';
import { withMenuContent } from './menu-content';
import { withProductContent } from './product-content';

/**
 * Each width yields a thumbnail with a recognisable address: picture('kids', 600) has one at “kids
 * 600”.
 */
const picture = (full_url: string, ...widths: number[]) => ({
  data: { full_url, thumbnails: widths.map((width) => ({ width, url: `${full_url} ${width}` })) },
});
/**
 * The space after this name and the one before its namesake's below check that names match without
 * regard to outer spaces.
 */
const burger = {
  name: 'Burger ',
  isAlcohol: false,
  nutritionInfo: { calories: 700, servingSize: '1' },
} as Product;
const twoSizes = {
  name: ' Burger',
  config_1_name: 'Single',
  config_1_ids: ['1'],
  config_2_name: 'Double',
  config_2_ids: ['2'],
} as ContentProduct;

describe('withMenuContent', () => {
  const merge = (
    { categories = [], singleUseProducts = null }: Partial<Menu>,
    contents: Partial<ContentCategory>[],
    useOrder = false,
  ) =>
    withMenuContent(
      { menuID: '1', categories, singleUseProducts },
      {
        categories: contents as ContentCategory[],
        products: [twoSizes],
        texts: { single_use_category_title: 'Cutlery' } as TextFields,
      },
      useOrder,
    );

  it('takes a category’s texts from its namesake, picture and rules from the first at the same address', () => {
    const categories = [
      { name: 'Kids', badge_text: 'Old', products: [burger] } as Partial<Category> as Category,
    ];
    // Three entries compete. The nameless one must be skipped without an error. “Kid’s” is the
    // first with the slug kids, so it gives the picture, the alcohol mark and hide_from_guests.
    // “Kids ” is the namesake and gives the rest.
    const contents = [
      // The brand has only begun to write this one.
      { name: null as unknown as string },
      {
        name: 'Kid’s',
        image: picture('kids', 600),
        is_alcohol: true,
        hide_from_guests: true,
        badge_text: 'Not this',
      },
      { name: 'Kids ', name_slug: 'kids', hide_category: true, badge_text: '', category_order: 0 },
    ];

    // The namesake's badge text is empty, so the vendor's “Old” stays, and “Not this” is never
    // used. The burger becomes alcohol through its category and gets its two sizes from the
    // brand's product.
    const expected = {
      nameSlug: 'kids',
      isHidden: true,
      badge_text: 'Old',
      thumbnailImageURL: 'kids 600',
      hideFromGuests: true,
      products: [{ isAlcohol: true, configurations: [{ name: 'Single' }, { name: 'Double' }] }],
    };
    expect(merge({ categories }, contents).categories[0]).toMatchObject(expected);
    expect(merge({ categories }, contents).categories[0].categoryOrder).toBeUndefined();
    // An order of 0 is a real position and must not be treated as unset.
    expect(merge({ categories }, contents, true).categories[0].categoryOrder).toBe(0);
  });

  it('gives the address of a name that two categories have to the first', () => {
    const categories = ['1', '2'].map(
      (categoryID) => ({ categoryID, name: 'Drinks', products: [] }) as Partial<Category> as Category,
    );
    const merged = merge({ categories }, [{ name: 'Drinks', name_slug: 'drinks' }]);
    // Both categories are merged with the slug drinks. The second then loses it, so categorySlug
    // falls back to its id, 2.
    expect(merged.categories.map(categorySlug)).toEqual(['drinks', '2']);
  });

  it('knows beer in each of its categories, and no other dish there', () => {
    const products = ['beer', 'fries'].map((productID) => ({ productID, name: productID }) as Product);
    // Only Bar has brand content, and only beer is in both categories. So beer's mark has to
    // travel from Bar to Favorites by its productID, while fries, which Bar lacks, stay unmarked.
    const categories = [
      { name: 'Favorites', products },
      { name: 'Bar', products: products.slice(0, 1) },
    ] as Partial<Category>[] as Category[];
    const [favorites] = merge({ categories }, [{ name: 'Bar', is_alcohol: true }]).categories;
    expect(favorites.products.map(({ isAlcohol }) => isAlcohol)).toEqual([true, false]);
  });

  it('finds the single-use category by the brand’s name for it', () => {
    // The vendor's name has no match in the contents. The brand's title, Cutlery, replaces it
    // before the search, and only so is the picture found.
    const singleUseProducts = { name: 'Single Use', products: [] } as Partial<Category> as Category;
    expect(
      merge({ singleUseProducts }, [{ name: 'Cutlery', image: picture('fork') }]).singleUseProducts,
    ).toMatchObject({ name: 'Cutlery', standardImageURL: 'fork' });
  });
});

describe('withProductContent', () => {
  // Each row holds the brand's product, the vendor's fields that differ from the burger, and the
  // result. Calories of 0 and an empty allergen list count as untold, so the vendor's values stay;
  // for show_as_modal, false is an answer and only null is not.
  it.each<[string, Partial<ContentProduct>, Partial<Product>, object]>([
    ['calories of 0', { calories: 0 }, {}, { nutritionInfo: { calories: 700, servingSize: '1' } }],
    ['its calories', { calories: 650 }, {}, { nutritionInfo: { calories: 650, servingSize: '1' } }],
    ['no allergens', { allergen_items: [] }, { allergenInfo: ['GF'] }, { allergenInfo: ['GF'] }],
    ['that it is no dialog', { show_as_modal: false }, { showAsModal: true }, { showAsModal: false }],
    ['nothing of a dialog', { show_as_modal: null }, { showAsModal: true }, { showAsModal: true }],
    [
      'a picture without a small one',
      { image: picture('new', 400) },
      { standardImageURL: 'old', thumbnailImageURL: 'old' },
      { standardImageURL: 'new', thumbnailImageURL: 'old' },
    ],
    [
      'the configurations that the menu already has',
      twoSizes,
      {
        configurations: [
          { name: 'Single', ids: ['1'] },
          { name: 'Double', ids: ['2'] },
        ],
      },
      { configurations: [{ name: 'Single' }, { name: 'Double' }] },
    ],
  ])('the brand tells %s', (_case, content, product, expected) => {
    // The name comes first so that a row with its own, such as twoSizes, can override it.
    const contents = [{ name: 'Burger', ...content } as ContentProduct];
    expect(withProductContent({ ...burger, ...product }, contents)).toMatchObject(expected);
  });
});
