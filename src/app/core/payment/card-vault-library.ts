/** The part of Spreedly's library that the app uses. It adds itself to the window as `Spreedly`. */
export interface CardVaultLibrary {
  /** Draws a field into each of the elements with these ids. */
  init(environmentKey: string, places: { numberEl: string; cvvEl: string }): void;
  /** There is one list of handlers for the whole window, and nothing removes a single one from it. */
  on(event: 'ready', handler: () => void): void;
  on(event: 'errors', handler: (errors: { message: string }[]) => void): void;
  on(event: 'paymentMethod', handler: (token: string) => void): void;
  setStyle(field: 'number' | 'cvv', css: string): void;
  /** The answer comes as one of the events. */
  tokenizeCreditCard(details: CardDetails): void;
}

/** What belongs to the card beside the number and the security code. */
export interface CardDetails {
  full_name: string;
  month: string;
  year: string;
  address1: string;
  address2: string;
  city: string;
  state: string;
  zip: string;
  country: string;
  email: string;
  phone_number: string;
}

export function getCardVaultLibrary(): CardVaultLibrary {
  const { Spreedly } = window as { Spreedly?: CardVaultLibrary };
  if (!Spreedly) throw new Error('Spreedly has not put itself into the page.');
  return Spreedly;
}
