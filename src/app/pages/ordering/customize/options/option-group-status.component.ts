/*
 * Shows two things side by side that are decided separately. The badge comes from groupCheck,
 * which also gets the list of groups, and falls back to Required or Optional by the group's
 * minimum. The text of the rule comes from choiceRule and turns into a warning while
 * optionGroupIsValid fails for the group alone.
 */
import { Component, input } from '@angular/core';
import { OptionGroup } from '@app/records/product';
import { choiceRule } from '@app/pages/ordering/customize/rules/choice-rule';
import { groupCheck, optionGroupIsValid } from '@app/pages/ordering/customize/rules/completion';
import { StatusBadgeComponent } from './status-badge.component';

/** Shows whether the guest has chosen from a group, and how many options to choose. */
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
    @if (isMet(group)) {
      <span>{{ choiceRule(group) }}</span>
    } @else {
      <app-status-badge tone="warning" class="unmet">{{ choiceRule(group) }}</app-status-badge>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 4px var(--ov-space-2);
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class OptionGroupStatusComponent {
  readonly optionGroup = input.required<OptionGroup>();
  /**
   * Handed to groupCheck only. Without a binding it gets an empty list.
   */
  readonly optionGroups = input<OptionGroup[]>([]);

  /**
   * Asked first, so an optional group that passes reads Complete and not Optional.
   */
  protected readonly groupCheck = groupCheck;
  protected readonly choiceRule = choiceRule;
  /**
   * Decides only how the rule is drawn, as plain text or as a warning badge; the wording is the
   * same in both.
   */
  protected readonly isMet = optionGroupIsValid;
}
