import { DatePipe } from '@angular/common';
import { Component, OnInit, inject, input } from '@angular/core';
import { DeviceNotification, NotificationService } from '@app/core/platform/notification.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { InboxMessage } from '@app/integrations/records/inbox-message';
import { AppStore } from '@app/actions/app-store';
import { DeleteMessage, MarkMessageAsRead } from '@app/actions/user.actions';

/** Shows a message or notification and marks it as read. */
@Component({
  selector: 'app-inbox-message-modal',
  imports: [DatePipe],
  template: `
    <button type="button" class="ov-icon-btn" aria-label="Close" (click)="close()">
      <i class="bi bi-x-circle" aria-hidden="true"></i>
    </button>
    <article>
      @if (message()?.imageURL; as image) {
        <img alt="" [src]="image" />
      }
      @if (message()?.date; as date) {
        <small>{{ date | date: 'shortDate' }}</small>
      }
      <h1>{{ message()?.title ?? notification()?.title }}</h1>
      <p>{{ message()?.body ?? notification()?.body }}</p>
    </article>
    <footer>
      <button type="button" class="btn btn-danger" aria-label="Delete" (click)="delete()">
        <i class="bi bi-trash" aria-hidden="true"></i>
      </button>
      <button type="button" class="ov-primary-btn" (click)="close()">Close</button>
    </footer>
  `,
  styles: `
    :host {
      gap: var(--ov-space-2);
      justify-content: flex-start;
      padding: calc(var(--ov-space-2) + env(safe-area-inset-top)) var(--ov-space-3) var(--ov-space-3);
    }

    .ov-icon-btn {
      align-self: end;
    }

    article {
      flex: 1;
      overflow-y: auto;
      overflow-wrap: break-word;
    }

    img {
      width: 100%;
      border-radius: var(--ov-radius);
    }

    h1 {
      font-size: 1.25rem;
    }

    footer {
      display: flex;
      gap: var(--ov-space-1);
    }

    .ov-primary-btn {
      flex: 1;
    }
  `,
})
export class InboxMessageModalComponent implements OnInit {
  readonly message = input<InboxMessage>();
  readonly notification = input<DeviceNotification>();

  private readonly store = inject(AppStore);
  private readonly notifications = inject(NotificationService);
  private readonly sheets = inject(SheetService);

  ngOnInit(): void {
    const message = this.message();
    if (message) this.store.dispatch(new MarkMessageAsRead(message.messageID));
    else this.notifications.markDeviceNotificationAsRead(this.notification()!.id);
  }

  protected delete(): void {
    const message = this.message();
    if (message) this.store.dispatch(new DeleteMessage(message.messageID));
    else this.notifications.deleteDeviceNotification(this.notification()!);
    this.close();
  }

  protected close(): void {
    this.sheets.close();
  }
}
