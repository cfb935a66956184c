import { Signal } from '@angular/core';
import { Charge } from '@app/integrations/records/charge';

/** What a payment processor's card field can ask of the page around it, which provides this. */
export abstract class CardPage {
  /** False while a saved card is chosen. */
  abstract readonly hasNewCard: Signal<boolean>;
  /** What is left for the card to pay. */
  abstract readonly restCents: Signal<number>;
  /** Of the billing address. */
  abstract readonly zip: Signal<ZipField>;
  /** The guest has paid with a wallet beside the field, which hears at once whether the order can be placed. */
  abstract payWithWallet(charge: Charge, answerWallet: (isTaken: boolean) => void): void;
  abstract fail(text: string): void;
}

export interface ZipField {
  label: string;
  mask: string;
  placeholder: string;
  inputMode: string;
}
