import { Component, input } from '@angular/core';

export type PromoSection = 'cart' | 'upsell' | 'confirm' | 'category' | 'menu' | 'giftcard';

/** The brand’s promotion for one place in the app. */
@Component({ selector: 'app-promotional-content', template: '' })
export class PromotionalContentComponent {
  readonly promoSection = input.required<PromoSection>();
}
