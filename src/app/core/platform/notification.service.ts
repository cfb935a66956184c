/*
 * Keeps two lists, the messages that the phone holds and the ids of those read, and offers both as
 * streams and as plain values. Each change on the phone leads to `update`, which reads the phone's
 * list again, drops read ids that are no longer in it, and then publishes the messages and the
 * unread count. Read ids are also stored, so they outlast a restart.
 */
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MessagingService } from '@app/core/providers/messaging.service';
import { remembered } from '@app/core/storage/remembered';
import { BehaviorSubject, Observable, from } from 'rxjs';
import { PushNotificationsService } from './push-notifications.service';

export interface DeviceNotification {
  id: string;
  title: string;
  body: string;
  data: Record<string, unknown>;
}

/** Shows the phone's notifications in the app's inbox, and knows which of them the guest has read. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly push = inject(PushNotificationsService);
  private readonly delivered = new BehaviorSubject<DeviceNotification[]>([]);
  private readonly read = new BehaviorSubject(remembered.readNotifications.get() ?? []);
  /**
   * `requireSync` fits because a BehaviorSubject has a value from the start. The getters thus see
   * each new value immediately.
   */
  private readonly deliveredNow = toSignal(this.delivered, { requireSync: true });
  private readonly readNow = toSignal(this.read, { requireSync: true });
  private readonly unreadCount = new BehaviorSubject(0);

  readonly notifications$ = this.delivered.asObservable();
  readonly readNotifications$ = this.read.asObservable();
  readonly unreadNotificationsCount$ = this.unreadCount.asObservable();

  /**
   * Without the plugin, or as long as no messaging provider is set, nothing is read and the list
   * stays empty.
   */
  constructor() {
    if (!this.push.isSupported) return;
    inject(MessagingService)
      .getService()
      .subscribe((provider) => provider && this.follow());
  }

  get notifications(): DeviceNotification[] {
    return this.deliveredNow();
  }

  get readNotifications(): string[] {
    return this.readNow();
  }

  /** Reads the phone's notifications again. */
  updateNotifications(): Observable<DeviceNotification[]> {
    return from(this.update());
  }

  getUnreadNotificationCount(): number {
    return this.notifications.filter(({ id }) => !this.checkIfNotificationIsRead(id)).length;
  }

  checkIfNotificationIsRead(id: string): boolean {
    return this.readNotifications.includes(id);
  }

  markDeviceNotificationAsRead(id: string): void {
    // Leaves an id that is already there alone, which keeps the list free of duplicates.
    if (!this.checkIfNotificationIsRead(id)) this.keepRead([...this.readNotifications, id]);
  }

  deleteDeviceNotification({ id }: DeviceNotification): Observable<DeviceNotification[]> {
    return from(this.delete(id));
  }

  /**
   * Messages already delivered are shown even if the guest hasn't allowed new ones. The listener
   * is added before registering, and the last reading picks up what came in meanwhile.
   */
  private async follow(): Promise<void> {
    await this.update();
    if (await this.push.isAllowed()) {
      await this.push.onReceived(() => this.update());
      await this.push.register();
      await this.update();
    }
  }

  private async delete(id: string): Promise<DeviceNotification[]> {
    if (!this.push.isSupported) return [];
    await this.push.remove(id);
    this.keepRead(this.readNotifications.filter((readID) => readID !== id));
    // The phone can take a moment to remove the notification.
    setTimeout(() => this.update(), 1000);
    return this.update();
  }

  private async update(): Promise<DeviceNotification[]> {
    if (!this.push.isSupported) return [];
    const delivered = await this.push.getDelivered();
    if (!delivered.length) await this.push.removeAll();

    // With "gone" and "b" read but a and b delivered, only "b" stays. An empty phone empties the
    // list, so it can't grow forever.
    const stillRead = this.readNotifications.filter((id) => delivered.some((each) => each.id === id));
    if (stillRead.length < this.readNotifications.length) this.keepRead(stillRead);
    this.delivered.next(
      delivered.map(({ id, title, body, data }) => ({
        id,
        title: title || 'Notification',
        body: body ?? '',
        data: data ?? {},
      })),
    );
    // Comes last, since the count is taken from the two lists set above.
    this.unreadCount.next(this.getUnreadNotificationCount());
    return this.notifications;
  }

  private keepRead(ids: string[]): void {
    this.read.next(ids);
    remembered.readNotifications.set(ids);
  }
}
