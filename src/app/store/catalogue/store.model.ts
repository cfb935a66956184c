import { AppStateModel } from './app-state.model';
import { LocationStateModel } from './location-state.model';
import { MenuStateModel } from './menu-state.model';
import { OrderStateModel } from './order-state.model';
import { UserStateModel } from './user-state.model';

/**
 * The slices by name. A page area that registers a state of its own joins from there, as optional
 * because the slice exists only once the area was opened:
 * `declare module '@app/store/catalogue/store.model' { interface StoreModel { checkout?: CheckoutStateModel } }`
 */
export interface StoreModel {
  order: OrderStateModel;
  app: AppStateModel;
  user: UserStateModel;
  location: LocationStateModel;
  menu: MenuStateModel;
}
