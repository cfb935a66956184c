import { Injectable, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { mobileBreakpoint } from './mobile-breakpoint';
import { Mode, openedQuery, settledMode } from './settled-mode';

/** The kind of screen the app runs on, settled when the app starts. */
@Injectable({ providedIn: 'root' })
export class ModeService {
  private readonly platform = inject(PlatformService);

  mode!: Mode;
  /** The window is narrow; always false on kiosks and at tables. */
  isMobile = false;

  constructor() {
    const query = openedQuery();
    const mode = settledMode(sessionStorage.getItem('mode') as Mode | null, query);

    const keep = (storage: Storage, key: string, parameter: string) => {
      const value = query.get(parameter);
      if (value) {
        storage.setItem(key, value);
      }
    };

    if (mode) {
      this.mode = mode;
      sessionStorage.setItem('mode', mode);
    } else {
      this.setMobileOrDesktopMode();
    }
    if (mode === 'kiosk') {
      sessionStorage.setItem('olo-mode', 'kiosk');
      keep(sessionStorage, 'kiosknumber', 'kiosknumber');
      keep(localStorage, 'kiosklocation', 'location');
    }
    if (mode === 'tableside') {
      keep(sessionStorage, 'tablenumber', 'tablenumber');
      keep(sessionStorage, 'tablesidelocation', 'location');
    }
    const shell = query.get('olo-mode');
    if (shell === 'ios' || shell === 'android') {
      sessionStorage.setItem('olo-mode', shell);
    }
  }

  isWeb(): boolean {
    return this.mode !== 'tableside' && this.mode !== 'kiosk' && !this.platform.isNative;
  }

  /** From here on the window's width decides. */
  setMobileOrDesktopMode(): void {
    this.followWidth();
    window.addEventListener('resize', this.followWidth);
  }

  private readonly followWidth = () => {
    this.isMobile = window.innerWidth <= mobileBreakpoint;
    this.mode = this.isMobile ? 'mobile' : 'desktop';
    sessionStorage.setItem('mode', this.mode);
  };
}
