/*
 * Chooses which rewards view to render, from the layout in the main settings and, for the classic
 * layout, from the mode.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { AppStore } from '@app/actions/app-store';
import { DesktopRewardsComponent } from './desktop-rewards.component';
import { MobileRewardsComponent } from './mobile-rewards.component';
import { ResponsiveRewardsComponent } from './responsive-rewards.component';

@Component({
  selector: 'app-rewards',
  imports: [DesktopRewardsComponent, MobileRewardsComponent, ResponsiveRewardsComponent],
  template: `
    @switch (settings()?.mobile_app_layout) {
      @case ('classic') {
        @if (mode.mode === 'mobile') {
          <app-mobile-rewards />
        } @else if (mode.mode === 'desktop') {
          <app-desktop-rewards />
        }
      }
      @case ('improved') {
        <app-responsive-rewards />
      }
    }
  `,
})
export class RewardsPageComponent {
  /**
   * Matters only for the `classic` layout. A mode other than `mobile` or `desktop` renders nothing
   * there.
   */
  protected readonly mode = inject(ModeService);
  /**
   * Until the settings exist, or with a layout that has no case, the page stays empty.
   */
  protected readonly settings = inject(AppStore).selectSignal(({ app }) => app.mainSettings);
}
