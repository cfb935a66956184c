import { remembered } from './remembered';

/** The basket, what was typed for it, and a payment whose outcome isn't known yet. */
const parts = [
  remembered.oloBasketID,
  remembered.novadineOrderID,
  remembered.novadineGuest,
  remembered.itwercsBasket,
  remembered.itwercsPayment,
  remembered.itwercsPlacedOrder,
  remembered.tastyIgniterBasket,
  remembered.tastyIgniterUnconfirmed,
  remembered.paidBasketID,
  remembered.isAskedHowToOrder,
  remembered.checkoutAnswers,
  remembered.memberInTab,
];

/** All that this visit remembers of the guest's order, as it is stored. */
export function readOrderTexts(): Record<string, string> {
  const texts = parts.map(({ key }) => [key, sessionStorage.getItem(key)]);
  return Object.fromEntries(texts.filter(([, text]) => text !== null));
}

export function writeOrderTexts(texts: Record<string, string>): void {
  Object.entries(texts).forEach(([key, text]) => sessionStorage.setItem(key, text));
}
