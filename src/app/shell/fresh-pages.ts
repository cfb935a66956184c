import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Every navigation builds its pages anew, also when only a parameter or the query changes. */
export class FreshPages extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot): boolean {
    // The root level shows no page, and keeps those informed who hold its route.
    return !future.routeConfig;
  }
}
