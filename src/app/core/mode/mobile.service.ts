import { Injectable, computed, inject, signal } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { mobileBreakpoint } from './mobile-breakpoint';

/** Tells whether to use the phone layout: in narrow windows, and always in the phone app. */
@Injectable({ providedIn: 'root' })
export class MobileService {
  private readonly platform = inject(PlatformService);
  private readonly hasPhoneLayout = signal(false);
  /** Of the window, in pixels. */
  readonly width = signal(0);
  /** The width alone. In the phone app, a tablet held sideways has room for columns. */
  readonly isNarrow = computed(() => this.width() <= mobileBreakpoint);

  constructor() {
    document.documentElement.style.setProperty('--mobile-breakpoint', `${mobileBreakpoint}px`);
    this.mobileCheck();
    window.addEventListener('resize', () => this.mobileCheck());
  }

  get isMobile(): boolean {
    return this.hasPhoneLayout();
  }

  set isMobile(value: boolean) {
    this.hasPhoneLayout.set(value);
  }

  mobileCheck(): void {
    this.width.set(window.innerWidth);
    this.isMobile = this.isNarrow() || this.platform.isNative;
  }
}
