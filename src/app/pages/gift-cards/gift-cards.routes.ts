/*
 * Declares the gift card pages, each loaded when first opened, below a parent that limits the
 * display modes and provides their common order state. The purchase guard sits on the one child
 * alone, so the balance check doesn't depend on what the brand sells.
 */
import { Routes } from '@angular/router';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { GiftCardPurchaseGuard } from './gift-card-purchase.guard';

export default [
  {
    path: '',
    canActivate: [shownIn('mobile', 'desktop', 'tableside')],
    providers: [provideStates([GiftCardOrderState])],
    children: [
      {
        path: '',
        canActivate: [GiftCardPurchaseGuard],
        loadComponent: () =>
          import('./gift-card-purchase.component').then((file) => file.GiftCardPurchaseComponent),
      },
      {
        path: 'check-balance',
        loadComponent: () =>
          import('./check-card-balance.component').then((file) => file.CheckCardBalanceComponent),
      },
    ],
  },
] satisfies Routes;
