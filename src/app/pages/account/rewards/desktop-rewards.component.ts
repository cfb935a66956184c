/*
 * Puts the rewards sections into the account page for the desktop and takes the rest of its
 * behavior from the base class.
 */
import { Component } from '@angular/core';
import { AccountPageComponent } from '../profile/account-page.component';
import { RewardsBaseComponent } from './rewards-base.component';
import { RewardsSectionsComponent } from './rewards-sections.component';

@Component({
  selector: 'app-desktop-rewards',
  imports: [AccountPageComponent, RewardsSectionsComponent],
  template: `<app-account-page><app-rewards-sections /></app-account-page>`,
})
export class DesktopRewardsComponent extends RewardsBaseComponent {}
