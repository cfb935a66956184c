/*
 * Decides at startup which mode the app runs in, from the remembered mode and the query of the
 * opened address. A kiosk or table also stores the details that the address names. If neither
 * source settles the mode, the window's width decides, at once and again at each resize. Both ways
 * end in the same signal, which the mode getter reads.
 */
import { Injectable, inject, signal } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { Kept } from '@app/core/storage/kept';
import { remembered } from '@app/core/storage/remembered';
import { isAtRestaurant } from './at-restaurant';
import { mobileBreakpoint } from './mobile-breakpoint';
import { Mode, openedQuery, settledMode } from './settled-mode';

/** The kind of screen that the app runs on. It is decided when the app starts. */
@Injectable({ providedIn: 'root' })
export class ModeService {
  private readonly platform = inject(PlatformService);

  private readonly settled = signal<Mode>('desktop');
  private readonly isNarrow = signal(false);

  constructor() {
    const query = openedQuery();
    const mode = settledMode(remembered.mode.get(), query);

    // A parameter that is missing or empty leaves the value from earlier in place.
    const keep = (kept: Kept<string>, parameter: string) => {
      const value = query.get(parameter);
      if (value) {
        kept.set(value);
      }
    };

    if (mode) {
      this.mode = mode;
      remembered.mode.set(mode);
    } else {
      this.setMobileOrDesktopMode();
    }
    if (mode === 'kiosk') {
      remembered.oloMode.set('kiosk');
      keep(remembered.kioskNumber, 'kiosknumber');
      keep(remembered.kioskLocation, 'location');
    }
    if (mode === 'tableside') {
      keep(remembered.tableNumber, 'tablenumber');
      keep(remembered.scannedTable, 'tablenumber');
      keep(remembered.tableLocation, 'location');
    }
    // This comes after the kiosk's own value, so a kiosk opened with olo-mode=ios ends up with
    // "ios".
    const shell = query.get('olo-mode');
    if (shell === 'ios' || shell === 'android') {
      remembered.oloMode.set(shell);
    }
  }

  get mode(): Mode {
    return this.settled();
  }

  set mode(mode: Mode) {
    this.settled.set(mode);
  }

  /** The window is narrow; always false on kiosks and at tables. */
  get isMobile(): boolean {
    return this.isNarrow();
  }

  isWeb(): boolean {
    return !isAtRestaurant(this.mode) && !this.platform.isNative;
  }

  /** From now on the window's width decides. */
  setMobileOrDesktopMode(): void {
    // Resize events report only later changes, so the first decision is made here. Calling this
    // method again adds no second listener, as the function is the same.
    this.followWidth();
    window.addEventListener('resize', this.followWidth);
  }

  /**
   * As an arrow function it still reaches the service when the window calls it.
   */
  private readonly followWidth = () => {
    const isNarrow = window.innerWidth <= mobileBreakpoint;
    this.isNarrow.set(isNarrow);
    this.mode = isNarrow ? 'mobile' : 'desktop';
    remembered.mode.set(this.mode);
  };
}
