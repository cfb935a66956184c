import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Builds the page anew for every navigation, also if only a parameter or the query changes. */
export class FreshPages extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot): boolean {
    // The root route shows no page. It is kept because others hold on to it and follow its changes.
    return !future.routeConfig;
  }
}
