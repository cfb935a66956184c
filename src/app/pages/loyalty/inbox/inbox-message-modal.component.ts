/*
 * Shows the whole text of a loyalty message or a device notification, with buttons to delete it or
 * close the sheet. Which input is set decides the path: messages are marked and deleted through
 * store actions, notifications through the notification service. Opening the sheet is enough to
 * mark the item as read.
 */
import { DatePipe } from '@angular/common';
import { Component, OnInit, inject, input } from '@angular/core';
import { DeviceNotification, NotificationService } from '@app/core/platform/notification.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { InboxMessage } from '@app/records/inbox-message';
import { AppStore } from '@app/actions/app-store';
import { DeleteMessage, MarkMessageAsRead } from '@app/actions/user.actions';

/** Shows a message or notification and marks it as read. */
@Component({
  selector: 'app-inbox-message-modal',
  imports: [BusyButtonComponent, DatePipe, SheetPageComponent],
  template: `
    <app-sheet-page closeIcon="cross">
      @if (message()?.imageURL; as image) {
        <img alt="" [src]="image" />
      }
      @if (message()?.date; as date) {
        <small>{{ date | date: 'shortDate' }}</small>
      }
      @if (message()?.title ?? notification()?.title; as title) {
        <h1>{{ title }}</h1>
      }
      <p class="ov-plain-text">{{ message()?.body ?? notification()?.body }}</p>
      <footer>
        <button type="button" class="btn btn-danger" aria-label="Delete" [appBusy]="false" (click)="delete()">
          <i class="bi bi-trash" aria-hidden="true"></i>
        </button>
        <button type="button" class="ov-primary-btn" (click)="close()">Close</button>
      </footer>
    </app-sheet-page>
  `,
  styles: `
    img {
      width: 100%;
      max-height: 280px;
      margin-bottom: var(--ov-space-2);
      border-radius: var(--ov-radius);
      object-fit: cover;
    }

    small {
      color: var(--ov-text-soft);
    }

    h1 {
      margin-block: 4px var(--ov-space-1);
      font-size: 1.25rem;
    }

    .ov-primary-btn {
      flex: 1;
    }
  `,
})
export class InboxMessageModalComponent implements OnInit {
  /**
   * If set, it decides what is marked and deleted. The title and body fall back to the
   * notification's only when they are null or undefined, so an empty title just leaves out the
   * heading.
   */
  readonly message = input<InboxMessage>();
  /**
   * Has to be set when there is no message, since marking and deleting then use it without a
   * check.
   */
  readonly notification = input<DeviceNotification>();

  private readonly store = inject(AppStore);
  private readonly notifications = inject(NotificationService);
  private readonly sheets = inject(SheetService);

  /**
   * Inputs have no values yet in the constructor, so the choice between the two kinds waits until
   * here.
   */
  ngOnInit(): void {
    const message = this.message();
    if (message) this.store.dispatch(new MarkMessageAsRead(message.messageID));
    else this.notifications.markDeviceNotificationAsRead(this.notification()!.id);
  }

  /**
   * The sheet closes right after the deletion has been started, without waiting for its outcome.
   */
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
