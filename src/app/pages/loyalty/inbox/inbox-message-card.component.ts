/*
 * Lays out a message as a coloured block with the day, next to the title and at most two lines of
 * the body. It handles no press and changes no state, since the button around it does the opening.
 */
import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { InboxMessage } from '@app/records/inbox-message';

/** A message with its day. It stands inside the button that opens it. */
@Component({
  selector: 'app-inbox-message-card',
  imports: [DatePipe],
  template: `
    <span class="day">
      <i class="bi bi-envelope" aria-hidden="true"></i>
      {{ message().date | date: 'M/d' }}
    </span>
    <span class="text">
      <b>{{ message().title }}</b>
      <span class="body">{{ message().body }}</span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      min-height: 80px;
      text-align: start;
    }

    .day {
      display: grid;
      flex: none;
      place-content: center;
      justify-items: center;
      width: 72px;
      background: var(--ov-accent);
      color: var(--ov-on-accent);
      font-weight: 600;
    }

    .bi {
      font-size: 1.5rem;
    }

    .text {
      align-self: center;
      min-width: 0;
      padding: var(--ov-space-1) var(--ov-space-2);
      overflow-wrap: anywhere;
    }

    b {
      display: block;
    }

    .body {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
  `,
})
export class InboxMessageCardComponent {
  /**
   * Required because the template reads its fields without checking for a missing message. The day
   * is shown without a year: 31 January reads 1/31.
   */
  readonly message = input.required<InboxMessage>();
}
