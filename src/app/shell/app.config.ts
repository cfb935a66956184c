import { provideHttpClient, withFetch, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  provideBrowserGlobalErrorListeners,
  provideZoneChangeDetection,
} from '@angular/core';
import { RouteReuseStrategy, provideRouter, withNavigationErrorHandler } from '@angular/router';
import { PendingRequestsInterceptor } from '@app/core/network/pending-requests.interceptor';
import { provideAppStore } from '@app/store/store.providers';
import { provideIonicAngular } from '@ionic/angular/provide';
import { routes } from './app.routes';
import { FreshPages } from './fresh-pages';
import { GlobalErrorHandler } from './global-error-handler';
import { loadPageAnew } from './load-page-anew';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZoneChangeDetection({ eventCoalescing: true }),
    provideBrowserGlobalErrorListeners(),
    provideRouter(routes, withNavigationErrorHandler(loadPageAnew)),
    provideHttpClient(withFetch(), withInterceptors([PendingRequestsInterceptor])),
    provideIonicAngular(),
    provideAppStore(),
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    { provide: RouteReuseStrategy, useClass: FreshPages },
  ],
};
