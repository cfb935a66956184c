/*
 * Puts together what the app needs before its first page: routing, HTTP, the store, the vendors
 * and the handling of errors. Errors that reach the window are passed on to `GlobalErrorHandler`,
 * while failed navigations go to `loadPageAnew` first. `followOauthSignIns` runs as an
 * initializer, and if it returns a promise, Angular waits for it before it creates the root
 * component.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  provideCheckNoChangesConfig,
} from '@angular/core';
import {
  RouteReuseStrategy,
  UrlSerializer,
  provideRouter,
  withNavigationErrorHandler,
} from '@angular/router';
import { FirstAnswersInterceptor } from '@app/core/cms/first-answers.interceptor';
import { EqualReadsInterceptor } from '@app/core/network/equal-reads.interceptor';
import { LostReadsInterceptor } from '@app/core/network/lost-reads.interceptor';
import { PendingRequestsInterceptor } from '@app/core/network/pending-requests.interceptor';
import { TimeLimitInterceptor } from '@app/core/network/time-limit.interceptor';
import { VendorClockInterceptor } from '@app/core/network/vendor-clock.interceptor';
import { VendorTable } from '@app/core/providers/vendor-table';
import { vendors } from '@app/integrations/vendors';
import { followOauthSignIns } from '@app/pages/account/sign-in/oauth-sign-in';
import { provideAppStore } from '@app/store/store.providers';
import { routes } from './app.routes';
import { ForgivingUrlSerializer } from './forgiving-url-serializer';
import { FreshPages } from './fresh-pages';
import { GlobalErrorHandler } from './global-error-handler';
import { loadPageAnew } from './load-page-anew';

/**
 * The order of the interceptors matters. A request passes them from top to bottom and its answer
 * comes back from bottom to top, so `LostReadsInterceptor` is the outermost and
 * `FirstAnswersInterceptor` the closest to the network. One that answers by itself keeps the
 * request from those below it.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    // While developing, reports what has changed without being drawn anew.
    provideCheckNoChangesConfig({ exhaustive: true, interval: 1000 }),
    provideRouter(routes, withNavigationErrorHandler(loadPageAnew)),
    provideHttpClient(
      withInterceptors([
        LostReadsInterceptor,
        PendingRequestsInterceptor,
        TimeLimitInterceptor,
        VendorClockInterceptor,
        EqualReadsInterceptor,
        FirstAnswersInterceptor,
      ]),
    ),
    { provide: VendorTable, useValue: vendors },
    provideAppStore(),
    provideAppInitializer(followOauthSignIns),
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    { provide: RouteReuseStrategy, useClass: FreshPages },
    { provide: UrlSerializer, useClass: ForgivingUrlSerializer },
  ],
};
