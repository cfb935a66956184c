/*
 * Registers the app's five state classes with one NGXS store, which runs in development mode
 * unless the environment is a production build, and returns the providers for the application's
 * start.
 */
import { EnvironmentProviders } from '@angular/core';
import { environment } from '@environments/environment';
import { provideStore } from '@ngxs/store';
import { AppState } from './app/app.state';
import { LocationState } from './location/location.state';
import { MenuState } from './menu/menu.state';
import { OrderState } from './order/order.state';
import { UserState } from './user/user.state';

export function provideAppStore(): EnvironmentProviders {
  return provideStore([AppState, UserState, LocationState, MenuState, OrderState], {
    developmentMode: !environment.production,
  });
}
