import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { outsideAddress } from '@app/core/utility/internal-link';
import { ChromeService } from '@app/chrome/chrome.service';
import { fromEvent } from 'rxjs';

/** Such a link opens on the menu that the guest orders from. */
const namesDish = /[?&](product|category)=./;

/** Handles the links in the brand's own HTML. Functions of the index page turn them into these events. */
export function followPageHooks(): void {
  const router = inject(Router);
  const inAppBrowser = inject(InAppBrowserService);
  const basket = inject(RestoredBasketService);
  const chrome = inject(ChromeService);
  const page = document.documentElement;

  fromEvent<CustomEvent<string>>(page, 'brochureLink')
    .pipe(takeUntilDestroyed())
    .subscribe(({ detail }) => {
      const address = outsideAddress(detail);
      const open = () => router.navigateByUrl(detail, { onSameUrlNavigation: 'reload' });
      if (address) inAppBrowser.open(address);
      else if (namesDish.test(detail)) basket.goOnWith(open);
      else open();
    });
  fromEvent(page, 'dynamicMenuLink')
    .pipe(takeUntilDestroyed())
    .subscribe(() => chrome.leadIntoOrder((orderTypes) => orderTypes.orderNow()));
}
