import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { DeviceNotification, NotificationService } from '@app/core/platform/notification.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { InboxMessage } from '@app/integrations/records/inbox-message';
import { InboxMessageModalComponent } from './inbox-message-modal.component';

/** One message of the loyalty program, or one of the phone's notifications. A press opens it. */
@Component({
  selector: 'app-inbox-card',
  imports: [DatePipe],
  template: `
    <button type="button" (click)="openInboxMessage()">
      @if (message(); as message) {
        <span class="dot" [class.unread]="!message.read"></span>
        @if (!message.read) {
          <span class="visually-hidden">Unread</span>
        }
        <span class="text">
          <b class="text-truncate">{{ message.title }}</b>
          <span class="text-truncate">{{ message.body }}</span>
        </span>
        <small>{{ message.date | date: 'shortDate' }}</small>
      } @else if (notification()) {
        <span class="text">{{ notification()?.title || notification()?.body }}</span>
        @if (isNew) {
          <span class="ov-pill active">New</span>
        }
      }
      <i class="bi bi-chevron-right" aria-hidden="true"></i>
    </button>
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
      min-height: 72px;
      padding: var(--ov-space-1) var(--ov-space-2);
      border: 0;
      background: none;
      color: inherit;
      text-align: start;
    }

    .text {
      display: grid;
      flex: 1;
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
  readonly message = input<InboxMessage>();
  readonly notification = input<DeviceNotification>();

  private readonly sheets = inject(SheetService);
  private readonly notifications = inject(NotificationService);

  protected get isNew(): boolean {
    return !this.notifications.checkIfNotificationIsRead(this.notification()!.id);
  }

  protected openInboxMessage(): void {
    this.sheets.open(InboxMessageModalComponent, {
      name: 'Message',
      inputs: { message: this.message(), notification: this.notification() },
    });
  }
}
