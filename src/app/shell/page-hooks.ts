import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { outsideAddress } from '@app/core/utility/internal-link';
import { ChromeService } from '@app/chrome/chrome.service';
import { fromEvent } from 'rxjs';

/** Handles the links in the brand's own HTML. Functions of the index page turn them into these events. */
export function followPageHooks(): void {
  const router = inject(Router);
  const inAppBrowser = inject(InAppBrowserService);
  const chrome = inject(ChromeService);
  const page = document.documentElement;

  fromEvent<CustomEvent<string>>(page, 'brochureLink')
    .pipe(takeUntilDestroyed())
    .subscribe(({ detail }) => {
      const address = outsideAddress(detail);
      if (address) inAppBrowser.open(address);
      else router.navigateByUrl(detail, { onSameUrlNavigation: 'reload' });
    });
  fromEvent(page, 'dynamicMenuLink')
    .pipe(takeUntilDestroyed())
    .subscribe(() => chrome.leadIntoOrder((orderTypes) => orderTypes.orderNow()));
}
