import { EnvironmentProviders } from '@angular/core';
import { environment } from '@environments/environment';
import { provideStore, withNgxsNoopExecutionStrategy } from '@ngxs/store';
import { AppState } from './app/app.state';
import { LocationState } from './location/location.state';
import { MenuState } from './menu/menu.state';
import { OrderState } from './order/order.state';
import { UserState } from './user/user.state';

export function provideAppStore(): EnvironmentProviders {
  return provideStore(
    [AppState, UserState, LocationState, MenuState, OrderState],
    { developmentMode: !environment.production },
    // Handlers run in the zone that dispatched them. That is Angular's, so their changes are drawn.
    withNgxsNoopExecutionStrategy(),
  );
}
