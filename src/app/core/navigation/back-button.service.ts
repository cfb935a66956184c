import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';

/** A dialog, sheet or menu that lies over the page. */
export interface Cover {
  frame: Element;
  dismiss(): void;
  /**
   * Escape doesn't close it, so the Back button presses its close icon. If there is no icon, it stays open.
   */
  isForced?: boolean;
  stays?: boolean;
}

interface Place {
  address: string;
  /** The number of history entries that covers have added since the page opened. */
  height: number;
}

/**
 * Lets the browser's Back button close what lies over the page before it leaves the page. For this each cover
 * adds an entry to the history. If a cover is closed in another way, its entry stays: the next cover reuses
 * it, and the Back button skips it.
 */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private covers: Cover[] = [];
  private place = currentPlace();

  constructor() {
    inject(Router)
      .events.pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(() => (this.place = currentPlace()));
    fromEvent(window, 'popstate')
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        const from = this.place;
        const to = (this.place = currentPlace());
        // The router has to go first, or it would end a navigation that starts when the cover closes.
        setTimeout(() => this.follow(from, to));
      });
  }

  opened(cover: Cover): void {
    this.covers.push(cover);
    if (this.covers.length > this.place.height) {
      history.pushState({ ...history.state, height: this.place.height + 1 }, '');
      this.place = currentPlace();
    }
  }

  closed(cover: Cover): void {
    this.covers = this.covers.filter((other) => other !== cover);
  }

  private follow(from: Place, to: Place): void {
    if (from.address !== to.address) {
      // The guest goes to another page, so the covers of this one close.
      for (const cover of this.covers) if (!cover.stays) this.dismiss(cover);
    } else if (to.height < from.height) {
      const cover = this.covers[to.height];
      if (!cover) history.back();
      else if (!this.close(this.covers.at(-1)!)) history.forward();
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
  return { address: location.href, height: history.state?.height ?? 0 };
}
