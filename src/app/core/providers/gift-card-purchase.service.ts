import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

/** Only one vendor sells gift cards, so it is used whatever the vendor setup names. */
@Injectable({ providedIn: 'root' })
export class GiftCardPurchaseService extends ProviderSelector<'gift_card_purchase_provider'> {
  constructor() {
    super('gift_card_purchase_provider');
  }

  protected override choose() {
    return super.choose(this.vendors.firstFor('gift_card_purchase_provider')?.key ?? null);
  }
}
