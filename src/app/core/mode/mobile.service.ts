import { Injectable, inject, signal } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { mobileBreakpoint } from './mobile-breakpoint';

/** Tells whether to use the phone layout: in narrow windows, and always in the phone app. */
@Injectable({ providedIn: 'root' })
export class MobileService {
  private readonly platform = inject(PlatformService);
  private readonly isNarrow = signal(false);
  /** Of the window, in pixels. */
  readonly width = signal(0);

  constructor() {
    document.documentElement.style.setProperty('--mobile-breakpoint', `${mobileBreakpoint}px`);
    this.mobileCheck();
    window.addEventListener('resize', () => this.mobileCheck());
  }

  get isMobile(): boolean {
    return this.isNarrow();
  }

  set isMobile(value: boolean) {
    this.isNarrow.set(value);
  }

  mobileCheck(): void {
    this.width.set(window.innerWidth);
    this.isMobile = window.innerWidth <= mobileBreakpoint || this.platform.isNative;
  }
}
