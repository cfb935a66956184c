import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';

/** Something that lies over the page. */
export interface Cover {
  frame: Element;
  dismiss(): void;
  /** Escape does nothing, so the Back button presses the icon that closes it. Without one it stays. */
  isForced?: boolean;
  stays?: boolean;
}

interface Place {
  address: string;
  /** How many entries of the history lie over the page's own. */
  height: number;
}

/**
 * Lets the browser's Back button close what lies over the page, and only then leave the page. Each cover gets an entry
 * in the history for that. One that was closed in another way leaves its entry behind: the next cover takes it over,
 * and who goes back passes it without noticing.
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
        // After the router, which would end a navigation that begins as the cover closes.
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
      // Who goes to another page doesn't want to take anything along.
      for (const cover of this.covers) if (!cover.stays) this.dismiss(cover);
    } else if (to.height < from.height) {
      const cover = this.covers[to.height];
      if (!cover) history.back();
      else if (!this.close(this.covers.at(-1)!)) history.forward();
    }
  }

  /** Whether that was possible. */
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
