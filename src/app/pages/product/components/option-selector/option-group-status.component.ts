import { Component, input } from '@angular/core';
import { OptionGroup } from '@app/integrations/records/product';
import { groupCheck } from '@app/pages/product/option-rules/chosen-options';

/** Whether the guest has chosen from a group, and how much there is to choose. */
@Component({
  selector: 'app-option-group-status',
  template: `
    @let group = optionGroup();
    @if (groupCheck(group, optionGroups())) {
      <span class="badge text-bg-success"
        >Complete&nbsp;<i class="bi bi-check-circle" aria-hidden="true"></i
      ></span>
    } @else if (group.minRequired > 0) {
      <span class="badge text-bg-warning">
        Required&nbsp;<i class="bi bi-exclamation-circle" aria-hidden="true"></i>
      </span>
    } @else {
      <span class="badge text-bg-secondary">Optional</span>
    }
    <span>{{ rule }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    .badge {
      font-size: 0.875rem;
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
