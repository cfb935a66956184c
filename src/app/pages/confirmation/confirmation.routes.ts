/*
 * Maps an order's guid to the confirmation page and sends other paths at this level to the 404
 * page. The guard runs before the page is created.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Routes } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { remembered } from '@app/core/storage/remembered';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { ConfirmationComponent } from './confirmation.component';

/** Back doesn't lead the next guest of a kiosk to the receipt of the last one. */
const isOfThisGuest: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  // Modes other than the kiosk pass at once; a kiosk needs a remembered, non-empty guest name.
  const isOfThisGuest = inject(ModeService).mode !== 'kiosk' || !!remembered.kioskGuest.get();
  return isOfThisGuest || navigation.refuse(() => navigation.navigateToHomePage());
};

/**
 * The wildcard stays last because the router takes the first match.
 */
export default [
  {
    path: ':guid',
    component: ConfirmationComponent,
    canActivate: [isOfThisGuest],
    providers: menuPageProviders,
    data: { title: 'Your Order' },
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
