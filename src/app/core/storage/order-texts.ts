import { remembered } from './remembered';

const baskets = [
  remembered.oloBasketID,
  remembered.novadineOrderID,
  remembered.itwercsBasket,
  remembered.tastyIgniterBasket,
];

/** The basket, what was typed for it, and a payment whose outcome isn't known yet. */
const parts = [
  ...baskets,
  remembered.novadineGuest,
  remembered.itwercsPayment,
  remembered.itwercsPlacedOrder,
  remembered.tastyIgniterUnconfirmed,
  remembered.paidBasketID,
  remembered.isAskedHowToOrder,
  remembered.checkoutAnswers,
  remembered.memberInTab,
];

/** The guest has a basket. After a reload it isn't in the store until the vendor has answered. */
export function hasBasket(): boolean {
  return baskets.some((basket) => basket.get());
}

/** All that this visit remembers of the guest's order, as it is stored. */
export function readOrderTexts(): Record<string, string> {
  const texts = parts.map(({ key }) => [key, sessionStorage.getItem(key)]);
  return Object.fromEntries(texts.filter(([, text]) => text !== null));
}

export function writeOrderTexts(texts: Record<string, string>): void {
  Object.entries(texts).forEach(([key, text]) => sessionStorage.setItem(key, text));
}
