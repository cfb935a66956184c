/*
 * Draws either a loyalty message as a row or a device notification as a card, and opens the same
 * sheet for both. Whether a message is unread stands in the message itself, while for a
 * notification the impure pipe asks the notification service again at every check. The card marks
 * nothing as read: the sheet does so when it opens.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { DeviceNotification } from '@app/core/platform/notification.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { InboxMessage } from '@app/records/inbox-message';
import { CheckIfUnreadNotificationPipe } from './check-if-unread-notification.pipe';
import { InboxMessageModalComponent } from './inbox-message-modal.component';

/** One message of the loyalty program, or one of the phone's notifications. A press opens it. */
@Component({
  selector: 'app-inbox-card',
  imports: [CheckIfUnreadNotificationPipe, DatePipe],
  template: `
    @if (message(); as message) {
      <button type="button" class="message" (click)="openInboxMessage()">
        <span class="dot" [class.unread]="!message.read"></span>
        @if (!message.read) {
          <span class="visually-hidden">Unread</span>
        }
        <span class="text">
          <b class="text-truncate">{{ message.title }}</b>
          <span class="text-truncate">{{ message.body }}</span>
        </span>
        <small>{{ message.date | date: 'shortDate' }}</small>
        <i class="bi bi-chevron-right" aria-hidden="true"></i>
      </button>
    } @else if (notification(); as notification) {
      <button type="button" class="ov-card" (click)="openInboxMessage()">
        <b>{{ notification.title || notification.body }}</b>
        @if (!(notification | checkIfUnreadNotification)) {
          <span class="ov-pill active">New</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      gap: var(--ov-space-2);
      align-items: center;
      width: 100%;
      padding: var(--ov-space-1) var(--ov-space-2);
      text-align: start;
    }

    .message {
      // With large letters the day stands below the text.
      flex-wrap: wrap;
      min-height: 72px;
      border: 0;
      background: none;
      color: inherit;

      // A ring around the row would be cut off by the list's frame.
      &:focus-visible {
        outline-offset: -4px;
        box-shadow: none;
      }
    }

    .ov-card {
      justify-content: space-between;
      height: 148px;

      b {
        display: -webkit-box;
        overflow: hidden;
        overflow-wrap: anywhere;
        -webkit-box-orient: vertical;
        -webkit-line-clamp: 2;
      }
    }

    .text {
      display: grid;
      flex: 1 1 7rem;
      min-width: 0;
    }

    .dot {
      flex: none;
      width: 10px;
      height: 10px;
      border-radius: 50%;
      background: var(--ov-border-color);
    }

    .unread {
      background: var(--ion-color-tertiary);
    }
  `,
})
export class InboxCardComponent {
  /**
   * Goes before the notification if both are set, and with neither the card stays empty. The sheet
   * follows the same order when it marks or deletes.
   */
  readonly message = input<InboxMessage>();
  /**
   * Its body takes the place of an empty title. The pipe returns true for a notification that has
   * been read, so the template negates it to show the "New" pill.
   */
  readonly notification = input<DeviceNotification>();

  private readonly sheets = inject(SheetService);

  /**
   * Both inputs are passed on, though one is usually undefined, so that the sheet can tell by
   * itself which kind it has. They are read at the press, as plain values and not as signals.
   */
  protected openInboxMessage(): void {
    this.sheets.open(InboxMessageModalComponent, {
      name: 'Message',
      inputs: { message: this.message(), notification: this.notification() },
    });
  }
}
