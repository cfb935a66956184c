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

  /** These slices are missing until a page opens whose routes provide them. */
  checkout?: CheckoutStateModel;
  giftCardOrder?: GiftCardOrderStateModel;
}
