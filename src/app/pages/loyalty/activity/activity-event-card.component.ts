/*
 * Lays out one loyalty event with its type, time and description, followed by a line for each
 * reward earned or used. A card draws a border above itself unless it is the first child, so the
 * list around it needs no separators.
 */
import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { HistoryEvent } from '@app/records/history-event';

/** One event of the loyalty account, with the rewards that were earned or spent. */
@Component({
  selector: 'app-activity-event-card',
  imports: [DatePipe],
  template: `
    <h3 class="text-truncate">{{ event().type }}</h3>
    <time>{{ event().timeStamp | date: 'longDate' }} • {{ event().timeStamp | date: 'h:mm a' }}</time>
    <p class="text-truncate">{{ event().description }}</p>
    @for (reward of event().rewardsEarned; track $index) {
      <p>{{ reward.quantity }}x {{ reward.label }} Earned</p>
    }
    @for (reward of event().rewardsUsed; track $index) {
      <p>{{ reward.quantity }}x {{ reward.label }} {{ reward.isExpiration ? 'Expired' : 'Used' }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--ov-space-2);
    }

    :host(:not(:first-child)) {
      border-top: var(--ov-border);
    }

    h3,
    p {
      margin: 0;
      font-size: 1rem;
    }

    time {
      color: var(--ov-text-soft);
      font-size: 0.875rem;
    }
  `,
})
export class ActivityEventCardComponent {
  /**
   * For a reward in rewardsUsed with quantity 2 and label 'Free Drink' the card says '2x Free
   * Drink Used', or 'Expired' at the end when isExpiration is set.
   */
  readonly event = input.required<HistoryEvent>();
}
