/*
 * Shows a badge and a short rule for one option group. The check of the group comes first, so
 * "Required" appears only while that check fails and the group has a minimum, and "Optional" is
 * left for failing groups without one. The rule's text depends on the group's limits alone, not on
 * what is chosen.
 */
import { Component, input } from '@angular/core';
import { OptionGroup } from '@app/integrations/records/product';
import { groupCheck } from '@app/pages/product/option-rules/chosen-options';

/** Whether the guest has chosen from a group, and how much there is to choose. */
@Component({
  selector: 'app-option-group-status',
  template: `
    @let group = optionGroup();
    @if (groupCheck(group, optionGroups())) {
      <span class="status complete">Complete <i class="bi bi-check-circle" aria-hidden="true"></i></span>
    } @else if (group.minRequired > 0) {
      <span class="status required"
        >Required <i class="bi bi-exclamation-circle" aria-hidden="true"></i
      ></span>
    } @else {
      <span class="status">Optional</span>
    }
    <span>{{ rule }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    .status {
      display: inline-flex;
      gap: 4px;
      align-items: center;
      padding: 2px var(--ov-space-1);
      border-radius: 4px;
      background: var(--ov-border-color);
      font-size: 0.875rem;
      font-weight: 600;
    }

    .complete {
      background: var(--ion-color-success);
      color: var(--ion-color-success-contrast);
    }

    .required {
      background: var(--ion-color-warning);
      color: var(--ion-color-warning-contrast);
    }
  `,
})
export class OptionGroupStatusComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionGroups = input<OptionGroup[]>([]);

  /**
   * Templates reach only members of their class, so the imported function is made one.
   */
  protected readonly groupCheck = groupCheck;

  protected get rule(): string {
    const { maxAllowed, minRequired } = this.optionGroup();
    // Limits of 2 and 2 give "Choose 2"; 1 to 3 gives "Choose Up To 3", which leaves the minimum
    // to the badge.
    if (maxAllowed) return maxAllowed === minRequired ? `Choose ${maxAllowed}` : `Choose Up To ${maxAllowed}`;
    // Reached if the maximum is 0 or missing, which counts as no upper limit: a minimum of 1 gives
    // "Choose At Least 1".
    return minRequired ? `Choose At Least ${minRequired}` : 'Choose Any Amount';
  }
}
