import { Pipe, PipeTransform, inject } from '@angular/core';
import { DeviceNotification, NotificationService } from '@app/core/platform/notification.service';

/**
 * Despite its name, true means that the notification has been read. It is impure since that changes while the
 * notification stays the same.
 */
@Pipe({ name: 'checkIfUnreadNotification', pure: false })
export class CheckIfUnreadNotificationPipe implements PipeTransform {
  private readonly notifications = inject(NotificationService);

  transform({ id }: DeviceNotification): boolean {
    return this.notifications.checkIfNotificationIsRead(id);
  }
}
