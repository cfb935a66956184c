import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

/** Only Paytronix sells gift cards, whatever the vendor setup names. */
@Injectable({ providedIn: 'root' })
export class GiftCardPurchaseService extends ProviderSelector<'gift_card_purchase_provider'> {
  constructor() {
    super('gift_card_purchase_provider');
  }

  protected override choose() {
    return super.choose('paytronix');
  }
}
