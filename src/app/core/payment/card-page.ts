import { Signal } from '@angular/core';
import { Charge } from '@app/records/charge';

/** What a payment processor's card field needs from the page around it. The page provides this class. */
export abstract class CardPage {
  /** False while a saved card is chosen. */
  abstract readonly hasNewCard: Signal<boolean>;
  /** The amount that the card has to pay. */
  abstract readonly restCents: Signal<number>;
  /** The ZIP code of the billing address. */
  abstract readonly zip: Signal<ZipField>;
  /** Nobody can pay at the moment, since the order is being changed or placed. */
  abstract readonly isBusy: Signal<boolean>;
  /** The guest opens a wallet beside the field, whose price stays the same from then on. */
  abstract openWallet(): void;
  /**
   * The guest has paid with a wallet beside the field. `answerWallet` tells the wallet whether the order can
   * be placed.
   */
  abstract payWithWallet(charge: Charge, answerWallet: (isTaken: boolean) => void): void;
  /** The guest changes the card in a field that belongs to the vendor, where the page can't notice it. */
  abstract enterCard(): void;
  abstract fail(text: string): void;
}

export interface ZipField {
  label: string;
  mask: string;
  placeholder: string;
  inputMode: string;
}
