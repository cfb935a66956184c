import { Component } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';

/** Turns reward dollars into a reward. */
@Component({
  selector: 'app-banked-rewards-section',
  imports: [SectionComponent],
  template: `<app-section heading="Convert Reward Dollars to a Reward" />`,
})
export class BankedRewardsSectionComponent {}
