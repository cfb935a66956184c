/*
 * Shows the profile's sections in the frame of an account page; all its logic comes from the base
 * class, and only the template is its own.
 */
import { Component } from '@angular/core';
import { AccountPageComponent } from './account-page.component';
import { ProfileBaseComponent } from './profile-base.component';
import { ProfileSectionsComponent } from './profile-sections.component';

@Component({
  selector: 'app-desktop-profile',
  imports: [AccountPageComponent, ProfileSectionsComponent],
  template: `<app-account-page><app-profile-sections /></app-account-page>`,
})
export class DesktopProfileComponent extends ProfileBaseComponent {}
