import { ApplicationRef, ComponentRef, createComponent, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { outsideAddress } from '@app/core/utility/internal-link';
import { KioskTimeoutModalComponent } from '@app/pages/kiosk/kiosk-timeout-modal.component';
import { filter, fromEvent, startWith } from 'rxjs';

/** The start page waits for guests, and the pages of an order notice by themselves when theirs has left. */
const watchesItself = (address: string) => /^\/([?#]|$|menu|checkout)/.test(address);

/** Whatever a guest of the kiosk has opened, the next one finds the start page. */
export function keepKioskReady(): void {
  watchOtherPages();
  stopLeavingLinks();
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
