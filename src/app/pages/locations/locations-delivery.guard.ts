import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { isSent } from '@app/records/handoff-type';
import { slugOf } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';

/** Guests with a delivery don't need to choose a restaurant, unless they want to switch to pickup. */
export const LocationsDeliveryGuard: CanActivateFn = ({ queryParams }) => {
  const navigation = inject(NavigationService);
  const { order } = inject(AppStore).snapshot.order;
  if (!order || !isSent(order.handoffType) || queryParams['switchTo']) return true;
  return navigation.refuse(() => navigation.navigateToMenuPage(slugOf(order.location)));
};
