import { Injector, inject, isDevMode, runInInjectionContext } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { DirectusService } from '@app/core/cms/directus.service';
import { ModeService } from '@app/core/mode/mode.service';
import { loadPart } from '@app/core/network/load-part';
import { PlatformService } from '@app/core/platform/platform.service';
import { AppStore } from '@app/actions/app-store';
import { delay } from 'rxjs';
import { loadAccessibilityWidget } from './accessibility-widget';
import { restoreFirstOrder } from './first-order';
import { defineHomeWidgets } from './home-widgets';
import { followPageHooks } from './page-hooks';
import { keepReferralToken } from './referral-token';
import { loadReturnedPageAnew } from './returned-page';
import { letKeysScroll } from './scroll-keys';
import { signInGuestsOfFacebook } from './sign-in-guests-of-facebook';
import { followSignOutElsewhere } from './sign-out-elsewhere';

/** Starts the work that belongs to no page. Each step waits for its own data only. */
export function startUp(): void {
  defineHomeWidgets();
  restoreFirstOrder();
  startTrackers();
  followPageHooks();
  prepareKiosk();
  keepReferralToken();
  followSignOutElsewhere();
  loadReturnedPageAnew();
  letKeysScroll();
  loadPart(() => import('./second-presses')).subscribe((file) => file.ignoreSecondPresses());
  signInGuestsOfFacebook();
  loadIcons('icons');
  prepareNextSteps();
}

function prepareKiosk(): void {
  const injector = inject(Injector);
  if (inject(ModeService).mode !== 'kiosk') return;
  loadPart(() => import('./keep-kiosk-ready')).subscribe((file) =>
    runInInjectionContext(injector, file.keepKioskReady),
  );
}

function startTrackers(): void {
  const analytics = inject(AnalyticsService);
  const { isNative } = inject(PlatformService);
  inject(AppStore)
    .whenSet(({ app }) => app.mainSettings)
    .subscribe((settings) => {
      analytics.initializeAnalytics(settings);
      if (settings.use_accessibe && !isNative) loadAccessibilityWidget();
    });
}

/** Many buttons show only an icon, so the file is asked for again if it is lost. */
function loadIcons(file: string): void {
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.href = `/${file}.css`;
  link.onerror = () => {
    link.remove();
    setTimeout(() => loadIcons(file), 5000);
  };
  document.head.append(link);
}

/** Waits until the first page has loaded, so as not to slow it down. */
function prepareNextSteps(): void {
  const directus = inject(DirectusService);
  inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(delay(3000))
    .subscribe(() => {
      directus.getInitialData();
      // Icons that only a brand's own content may use are in a separate file in the built app.
      if (!isDevMode()) loadIcons('more-icons');
      import('@app/core/ui/ionic').catch(() => {});
      import('@app/pages/order-start/order-type.service').catch(() => {});
      import('@app/pages/order-start/order-type-modal.component').catch(() => {});
    });
}
