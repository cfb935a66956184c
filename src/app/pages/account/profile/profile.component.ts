/*
 * Picks the profile view by mode and holds the one ProfileForm that these views share. Desktop and
 * tableside have a fixed view, while mobile follows the layout in the brand's settings.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { AppStore } from '@app/actions/app-store';
import { DesktopProfileComponent } from './desktop-profile.component';
import { MobileProfileComponent } from './mobile-profile.component';
import { ProfileForm } from './profile-form';
import { ResponsiveProfileComponent } from './responsive-profile.component';

@Component({
  selector: 'app-profile',
  imports: [DesktopProfileComponent, MobileProfileComponent, ResponsiveProfileComponent],
  template: `
    @switch (mode.mode) {
      @case ('desktop') {
        <app-desktop-profile />
      }
      @case ('tableside') {
        <app-mobile-profile />
      }
      @case ('mobile') {
        @switch (settings()?.mobile_app_layout) {
          @case ('classic') {
            <app-mobile-profile />
          }
          @case ('improved') {
            <app-responsive-profile />
          }
        }
      }
    }
  `,
  // Provided here so that entries stay when a tablet is turned and the view changes.
  providers: [ProfileForm],
})
export class ProfileComponent {
  protected readonly mode = inject(ModeService);
  /**
   * Missing settings or a layout other than "classic" and "improved" draw nothing in mobile mode.
   * The other two modes don't look at them.
   */
  protected readonly settings = inject(AppStore).selectSignal(({ app }) => app.mainSettings);
}
