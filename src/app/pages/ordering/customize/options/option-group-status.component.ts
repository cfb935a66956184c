import { Component, input } from '@angular/core';
import { OptionGroup } from '@app/integrations/records/product';
import { groupCheck } from '@app/pages/ordering/customize/rules/chosen-options';
import { StatusBadgeComponent } from './status-badge.component';

/** Whether the guest has chosen from a group, and how much there is to choose. */
@Component({
  selector: 'app-option-group-status',
  imports: [StatusBadgeComponent],
  template: `
    @let group = optionGroup();
    @if (groupCheck(group, optionGroups())) {
      <app-status-badge tone="success">
        Complete <i class="bi bi-check-circle" aria-hidden="true"></i>
      </app-status-badge>
    } @else if (group.minRequired > 0) {
      <app-status-badge tone="warning">
        Required <i class="bi bi-exclamation-circle" aria-hidden="true"></i>
      </app-status-badge>
    } @else {
      <app-status-badge>Optional</app-status-badge>
    }
    <span>{{ rule }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class OptionGroupStatusComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionGroups = input<OptionGroup[]>([]);

  protected readonly groupCheck = groupCheck;

  protected get rule(): string {
    const { maxAllowed, minRequired } = this.optionGroup();
    if (maxAllowed) return maxAllowed === minRequired ? `Choose ${maxAllowed}` : `Choose Up To ${maxAllowed}`;
    return minRequired ? `Choose At Least ${minRequired}` : 'Choose Any Amount';
  }
}
