import { ApplicationRef, ComponentRef, createComponent, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { isSiteThere } from '@app/core/network/is-site-there';
import { hasOpenPayment } from '@app/core/payment/open-payment';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { outsideAddress } from '@app/core/utility/internal-link';
import { KioskTimeoutModalComponent } from '@app/pages/kiosk/kiosk-timeout-modal.component';
import { exhaustMap, filter, fromEvent, interval, startWith, switchMap } from 'rxjs';

const isStartPage = (address: string) => /^\/([?#]|$)/.test(address);
/** The start page waits for guests, and the pages of an order notice by themselves when theirs has left. */
const watchesItself = (address: string) => isStartPage(address) || /^\/(menu|checkout)/.test(address);

/** Milliseconds without a touch after which nobody can be ordering any more. */
const untouchedFor = 5 * 60_000;

/** Whatever a guest of the kiosk has opened, the next one finds the start page. */
export function keepKioskReady(): void {
  watchOtherPages();
  stopLeavingLinks();
  loadAnewDaily();
}

/** Asks on all other pages, too, whether the guest is still there. */
function watchOtherPages(): void {
  const app = inject(ApplicationRef);
  const router = inject(Router);
  let watch: ComponentRef<KioskTimeoutModalComponent> | null = null;

  router.events
    .pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      watch?.destroy();
      watch = null;
      if (watchesItself(router.url)) return;
      watch = createComponent(KioskTimeoutModalComponent, { environmentInjector: app.injector });
      app.attachView(watch.hostView);
    });
}

function stopLeavingLinks(): void {
  // Comes before the link's own listeners, also in the brand's HTML.
  fromEvent(document, 'click', { capture: true })
    .pipe(takeUntilDestroyed())
    .subscribe((click) => {
      const link = (click.target as Element).closest<HTMLAnchorElement>('a[href], area[href]');
      if (link && leavesKiosk(link)) click.preventDefault();
    });
}

/** No guest could come back from another site or tab. */
function leavesKiosk({ href, origin, target }: HTMLAnchorElement): boolean {
  const isElsewhere = origin !== location.origin && !!outsideAddress(href);
  return isElsewhere || (!!target && target !== '_self');
}

/**
 * The brand changes its texts, badges and hidden dishes, which are only read when the page loads. The date tells
 * better than a long timer that a day is over: those stop while the device sleeps.
 */
function loadAnewDaily(): void {
  const router = inject(Router);
  const app = inject(AppRestartService);
  const today = () => new Date().toDateString();
  const loadedOn = today();
  const isDue = () => today() !== loadedOn && isStartPage(router.url) && !hasOpenPayment();

  fromEvent(document, 'pointerdown', { capture: true })
    .pipe(
      startWith(null),
      // A touch also counts while the site is being asked.
      switchMap(() => interval(untouchedFor).pipe(filter(isDue), exhaustMap(isSiteThere))),
      filter((isThere) => isThere),
      takeUntilDestroyed(),
    )
    .subscribe(() => app.restart());
}
