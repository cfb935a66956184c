/*
 * Turns the app's records into the objects that the tag manager receives. Two factories take the
 * circumstances of an event and return the same set of builders, one for each format, so that the
 * service can pick a format and call it without knowing which it is. Both share the helpers at the
 * end, which settle the location's ID, the total of an added item and the sums of an order.
 * Nothing is sent or stored here: the builders only return new objects. Amounts come in as cents
 * and go out as dollars.
 */
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { Reward } from '@app/records/reward';

/** The circumstances that every event reports. */
export interface EventContext {
  /**
   * Null while no location is known; the events then have an undefined `location_id`.
   */
  location: Location | null;
  /**
   * Reported with each order line, and in the newer format also with the purchase itself.
   */
  currency: string;
  /**
   * Goes only into the event for adding to the cart.
   */
  is_upsell: boolean;
  /** The platform that the order came from. */
  affiliation: string;
}

/**
 * Both formats implement this, so a new event needs a builder in each of them.
 */
export interface EcommerceEvents {
  categoryView(products: Product[]): object;
  productClick(product: Product): object;
  productPage(product: Product): object;
  addToCart(item: OrderItem): object;
  removeFromCart(item: OrderItem): object;
  rewardListView(rewards: Reward[]): object;
  rewardSelect(reward: Reward, index: number): object;
  /**
   * An empty list is fine and gives an event without products.
   */
  checkoutStart(items: OrderItem[]): object;
  purchase(order: Order): object;
}

/** The events in the format of Universal Analytics. */
export function universalAnalytics(context: EventContext): EcommerceEvents {
  const { currency, is_upsell, affiliation } = context;
  const location_id = locationID(context.location);
  // `totalCents` is for the whole line, while the trackers expect the price of one: 2198 cents for
  // a quantity of 2 become 10.99. The quantity must not be zero.
  const line = ({ productID, name, totalCents, quantity }: OrderItem) => ({
    id: productID,
    name,
    variant: name,
    price: dollars(totalCents / quantity),
    currency,
    quantity,
  });
  const impression = ({ productID, name }: Product) => ({ id: productID, name });
  // `map` hands over the place in the list, so the first reward of a list is at `checkout_0`.
  const promotion = ({ rewardID, name }: Reward, index: number) => ({
    id: String(rewardID),
    name,
    position: `checkout_${index}`,
  });

  return {
    categoryView: (products) => ({
      event: 'viewItemList',
      ecommerce: { impressions: products.map(impression), location_id },
    }),
    productClick: (product) => ({
      event: 'productClick',
      ecommerce: { products: [impression(product)], location_id },
    }),
    productPage: (product) => ({
      event: 'viewItem',
      ecommerce: {
        detail: {
          products: [{ ...impression(product), variant: product.name, position: 0 }],
          location_id,
        },
      },
    }),
    // An item being added needs `withTotal` first, because `line` divides by the quantity. Items
    // that are in the basket already have their full total, and would be counted too high with it.
    addToCart: (item) => ({
      event: 'addToCart',
      ecommerce: { add: { products: [line(withTotal(item))], is_upsell }, location_id },
    }),
    removeFromCart: (item) => ({
      event: 'removeFromCart',
      ecommerce: { remove: { products: [line(item)] }, location_id },
    }),
    rewardListView: (rewards) => ({
      event: 'viewPromotion',
      ecommerce: { promoView: { promotions: rewards.map(promotion) }, location_id },
    }),
    rewardSelect: (reward, index) => ({
      event: 'promotionClick',
      ecommerce: { promoClick: { promotions: [promotion(reward, index)] }, location_id },
    }),
    checkoutStart: (items) => ({
      event: 'beginCheckout',
      ecommerce: {
        checkout: { actionField: { step: 1, option: 'Begin Checkout' }, products: items.map(line) },
        location_id,
      },
    }),
    purchase: (order) => {
      // What remains in `sums` is tax, shipping and coupon, under the names that both formats use.
      // A field added to `purchaseFigures` would therefore appear in both purchase events.
      const { id, total, ...sums } = purchaseFigures(order);
      return {
        event: 'purchase',
        ecommerce: {
          purchase: {
            actionField: { id, affiliation, revenue: total, ...sums },
            products: order.items.map(line),
          },
          location_id,
        },
      };
    },
  };
}

/** The events in the format of Google Analytics 4. */
export function googleAnalytics4(context: EventContext): EcommerceEvents {
  const { currency, is_upsell, affiliation } = context;
  // The first option stands for the variant, or the dish's own name if it has no options. A burger
  // with Cheddar and Pickles has the variant Cheddar, and both as modifiers.
  const line = ({ productID, name, totalCents, quantity, options }: OrderItem) => ({
    item_name: name,
    item_id: productID,
    item_variant: options[0]?.name ?? name,
    price: dollars(totalCents / quantity),
    currency,
    quantity,
    item_modifiers: options.map((option) => option.name),
  });
  // `index` counts from 0 in a list; events about a single product pass 0 themselves.
  const listed = ({ productID, name }: Product, index: number) => ({
    item_name: name,
    item_id: productID,
    item_variant: name,
    quantity: 1,
    index,
  });
  // The location here is the place on the page. The restaurant's ID is added beside the items, by
  // `event`.
  const promotion = ({ rewardID, name }: Reward, index: number) => ({
    item_name: name,
    item_id: rewardID,
    promotion_name: name,
    promotion_id: rewardID,
    creative_name: name,
    creative_slot: String(index),
    location_id: 'checkout',
    index,
  });
  // The ID comes after the spread, so it would replace a `location_id` in `ecommerce`.
  const event = (name: string, ecommerce: object) => ({
    event: name,
    ecommerce: { ...ecommerce, location_id: locationID(context.location) },
  });

  return {
    categoryView: (products) => event('view_item_list', { items: products.map(listed) }),
    productClick: (product) => event('select_item', { items: [listed(product, 0)] }),
    productPage: (product) => event('view_item', { items: [listed(product, 0)] }),
    addToCart: (item) => event('add_to_cart', { items: [line(withTotal(item))], is_upsell }),
    removeFromCart: (item) => event('remove_from_cart', { items: [line(item)] }),
    rewardListView: (rewards) => event('view_promotion', { items: rewards.map(promotion) }),
    rewardSelect: (reward, index) => event('select_promotion', { items: [promotion(reward, index)] }),
    checkoutStart: (items) => event('begin_checkout', { items: items.map(line) }),
    purchase: (order) => {
      const { id, total, ...sums } = purchaseFigures(order);
      const items = order.items.map(line);
      // `value` is the order's total with tax and delivery, not the sum of the items.
      return event('purchase', { transaction_id: id, affiliation, currency, value: total, ...sums, items });
    },
  };
}

/** This event is the same in both formats. */
export function menuView(location: Location) {
  // Missing optional parts become empty texts. The state is passed on as it is.
  const { address1, address2, city, zipCode, state, country, crossStreet } = location.address;
  return {
    event: 'menuView',
    vendor: {
      id: locationID(location),
      address: {
        streetAddress: address1,
        streetAddress2: address2 ?? '',
        city,
        state,
        postalCode: zipCode,
        country: country ?? '',
        crossStreet: crossStreet ?? '',
      },
    },
  };
}

function locationID(location: Location | null): string | undefined {
  // With `||` an empty reference also falls back to the ID, which `??` would let through.
  return location?.externalRef || location?.locationID;
}

/** What is only being added has the price of one as its total, without the options. */
function withTotal(item: OrderItem): OrderItem {
  // The sum starts at the item's own price: 999 + 50 × 2 + 0 × 1 = 1099 cents for one.
  const unitCents = item.options.reduce(
    (cents, { addedCents, quantity }) => cents + addedCents * quantity,
    item.totalCents,
  );
  // Multiplied so that `line` can divide again: 1099 × 2 = 2198 for two. The copy leaves the
  // caller's item unchanged.
  return { ...item, totalCents: unitCents * item.quantity };
}

/**
 * Works out the sums that both purchase events report. The number that the guest sees goes before
 * the internal ID, a missing delivery fee counts as 0, and no coupon is an empty text.
 */
function purchaseFigures(order: Order) {
  return {
    id: order.customerFacingID || order.orderID,
    total: order.totalCents / 100,
    tax: order.taxCents / 100,
    shipping: (order.deliveryFee?.feeCents ?? 0) / 100,
    coupon: order.appliedCouponCode ?? '',
  };
}

function dollars(cents: number): number {
  // A line's total may not divide evenly, so it is rounded to whole cents first: 1000 cents for 3
  // are 333.33 each, which gives 3.33.
  return Math.round(cents) / 100;
}
