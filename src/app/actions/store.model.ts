import { AppStateModel } from './app-state.model';
import { CheckoutStateModel } from './checkout-state.model';
import { GiftCardOrderStateModel } from './gift-card-order-state.model';
import { LocationStateModel } from './location-state.model';
import { MenuStateModel } from './menu-state.model';
import { OrderStateModel } from './order-state.model';
import { UserStateModel } from './user-state.model';

/** The slices by name. */
export interface StoreModel {
  order: OrderStateModel;
  app: AppStateModel;
  user: UserStateModel;
  location: LocationStateModel;
  menu: MenuStateModel;

  /** These are there once a page was opened whose routes provide their states. */
  checkout?: CheckoutStateModel;
  giftCardOrder?: GiftCardOrderStateModel;
}
