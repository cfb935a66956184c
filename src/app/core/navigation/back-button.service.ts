import { Injectable, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { PlatformService } from '@app/core/platform/platform.service';
import { filter, fromEvent, take } from 'rxjs';

/** A dialog, sheet or menu that lies over the page, or a section that took the place of another one. */
export interface Cover {
  frame: Element;
  dismiss(): void;
  /**
   * Escape doesn't close it, so the Back button presses its close icon. If there is no icon, it stays open.
   */
  isForced?: boolean;
  stays?: boolean;
  /** The Back button leaves the page together with the cover, if the guest came from another one. */
  leaves?: boolean;
  isSection?: boolean;
}

interface Place {
  address: string;
  /** The number of pages that the guest has opened before this one, and can go back to. */
  step: number;
  /** The number of history entries that covers have added since the page opened. */
  height: number;
  /** The page has taken over the entry of a cover. Those below it remain, often of another page. */
  isOverRest: boolean;
}

/**
 * Lets the browser's Back button close what lies over the page before it leaves the page. For this each cover
 * adds an entry to the history. If a cover is closed in another way, its entry stays: the next cover reuses
 * it, and the Back button skips it. It also skips pages that no longer open, such as the checkout of a placed
 * order.
 */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly router = inject(Router);
  private readonly platform = inject(PlatformService);
  private covers: Cover[] = [];
  private place = currentPlace();
  /** The place of the page that is shown. The guest may be on the way to another one. */
  private shown = this.place;
  private readonly addEntries = () => this.covers.forEach(() => this.addEntry());

  constructor() {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => {
      const { extras, previousNavigation } = this.router.lastSuccessfulNavigation()!;
      const isSameEntry = extras.replaceUrl || location.href === this.place.address;
      const step = this.place.step + (isSameEntry ? 0 : 1);
      const hasTakenOver = this.place.height > 0 && !history.state.height;
      const isOverRest = isSameEntry && (this.place.isOverRest || hasTakenOver);
      history.replaceState({ ...history.state, step, ...(isOverRest && { isOverRest }) }, '');
      this.shown = this.place = currentPlace();
      if (!previousNavigation) this.addEntry();
    });
    fromEvent(window, 'popstate')
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        const from = this.place;
        const to = (this.place = currentPlace());
        const starts$ = this.router.events.pipe(filter((event) => event instanceof NavigationStart));
        // What is skipped could otherwise open before the app can follow.
        const ending = isRestBelow(from, to) && starts$.pipe(take(1)).subscribe(() => this.stay());
        // The router has to go first, or it would end a navigation that starts when the cover closes.
        setTimeout(() => {
          if (ending) ending.unsubscribe();
          this.follow(from, to);
        });
      });
  }

  /** There is nothing that the Back button could close, and no page before this one. */
  get isAtStart(): boolean {
    return !this.place.step && !this.covers.length;
  }

  /** The guest can go back without leaving the page. */
  get isInSection(): boolean {
    return !!this.covers.at(-1)?.isSection;
  }

  /** Grows when the guest opens something over the page. */
  get coverCount(): number {
    return this.covers.length;
  }

  opened(cover: Cover): void {
    this.covers.push(cover);
    // The first page may replace the address with which the app was opened, so its entry has to be the last.
    if (this.router.navigated) this.addEntry();
  }

  closed(cover: Cover): void {
    this.covers = this.covers.filter((other) => other !== cover);
    if (!this.covers.length) removeEventListener('click', this.addEntries, true);
  }

  /**
   * For a page that refuses to open. Answers true if the guest has gone back to it, and now comes to the page
   * before it.
   */
  passOver(): boolean {
    const isOnWay = untracked(this.router.currentNavigation)?.trigger === 'popstate';
    if (!isOnWay || this.place.step >= this.shown.step || !this.place.step) return false;
    this.stay();
    this.leave(this.place);
    return true;
  }

  /** Ends the way to another page. The router would otherwise write the shown page into its entry. */
  private stay(): void {
    this.router.navigateByUrl(this.router.url, { skipLocationChange: true });
  }

  private addEntry(): void {
    if (this.covers.length <= this.place.height) return;
    // Safari's Back button skips entries that were added before the first tap, and the page below them, too.
    if (navigator.userActivation?.hasBeenActive === false && !this.platform.isNative) {
      // Some buttons keep their clicks to themselves.
      return addEventListener('click', this.addEntries, { once: true, capture: true });
    }
    history.pushState({ ...history.state, height: this.place.height + 1 }, '');
    this.place = currentPlace();
  }

  private leave({ height }: Place): void {
    history.go(-height - 1);
  }

  private follow(from: Place, to: Place): void {
    if (to.step < this.shown.step && to.address === this.shown.address) {
      // The shown page once more, which would look as if nothing happened.
      if (to.step) this.leave(to);
    } else if (isRestBelow(from, to)) {
      // If there is no page before, the guest stays at the shown one.
      history.replaceState(history.state, '', this.shown.address);
      this.leave(to);
    } else if (from.address !== to.address) {
      // The guest goes to another page, so the covers of this one close.
      for (const cover of this.covers) if (!cover.stays) this.dismiss(cover);
    } else if (to.step === from.step && to.height < from.height) {
      const cover = this.covers[to.height] && this.covers.at(-1)!;
      if (!cover) {
        history.back();
      } else if (cover.leaves && to.step) {
        this.dismiss(cover);
        this.leave(to);
      } else if (!this.close(cover)) {
        history.forward();
      }
    }
  }

  /** Answers false if the cover can't be closed. */
  private close(cover: Cover): boolean {
    if (cover.stays) return false;
    if (!cover.isForced) {
      this.dismiss(cover);
      return true;
    }
    const icon = cover.frame.querySelector<HTMLElement>('[aria-label="Close"]');
    if (icon) this.closed(cover);
    icon?.click();
    return !!icon;
  }

  private dismiss(cover: Cover): void {
    this.closed(cover);
    cover.dismiss();
  }
}

function currentPlace(): Place {
  const { step = 0, height = 0, isOverRest = false } = history.state ?? {};
  return { address: location.href, step, height, isOverRest };
}

function isRestBelow(from: Place, to: Place): boolean {
  const isOwnCover = to.isOverRest && to.height > 0 && to.address === from.address;
  return from.isOverRest && !from.height && to.step === from.step && !isOwnCover;
}
