import { Injectable } from '@angular/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { PushNotificationSchema, PushNotifications } from '@capacitor/push-notifications';
import { hasPlugin } from './has-plugin';

/**
 * Messages in the phone's notification centre. There are none on the web, and in Android apps that aren't registered at
 * Firebase: their projects leave the plugin out, since it would end the app.
 */
@Injectable({ providedIn: 'root' })
export class PushNotificationsService {
  readonly isSupported = hasPlugin('PushNotifications');
  private readonly showsOwn = hasPlugin('LocalNotifications');

  async getDelivered(): Promise<PushNotificationSchema[]> {
    return this.isSupported ? (await PushNotifications.getDeliveredNotifications()).notifications : [];
  }

  async remove(id: string): Promise<void> {
    // Android needs the whole record to remove a message, not only its id.
    const notifications = (await this.getDelivered()).filter((notification) => notification.id === id);
    if (notifications.length) await PushNotifications.removeDeliveredNotifications({ notifications });
  }

  async removeAll(): Promise<void> {
    if (this.isSupported) await PushNotifications.removeAllDeliveredNotifications();
  }

  async isAllowed(): Promise<boolean> {
    return this.isSupported && (await PushNotifications.checkPermissions()).receive === 'granted';
  }

  /** Asks the guest, unless the phone remembers an earlier answer. */
  async requestPermission(): Promise<boolean> {
    return this.isSupported && (await PushNotifications.requestPermissions()).receive === 'granted';
  }

  async register(): Promise<void> {
    if (this.isSupported) await PushNotifications.register();
  }

  /** Calls back with the phone's token for messages whenever it gets a new one. */
  async onRegistered(listener: (token: string) => void): Promise<void> {
    if (!this.isSupported) return;
    await PushNotifications.addListener('registration', ({ value }) => listener(value));
  }

  /** Calls back whenever a message arrives while the app is open. Only those from outside bring `data` along. */
  async onReceived(listener: (data?: Record<string, string>) => void): Promise<void> {
    if (this.showsOwn) {
      await LocalNotifications.addListener('localNotificationReceived', () => listener());
    }
    if (!this.isSupported) return;
    await PushNotifications.addListener('pushNotificationReceived', ({ data }) => listener(data));
  }

  /** Puts a message of the app's own into the notification centre. */
  async show(title: string, body: string, delay: number): Promise<void> {
    if (!this.showsOwn) return;
    const id = Math.floor(Math.random() * 1001);
    const schedule = { at: new Date(Date.now() + delay) };
    await LocalNotifications.schedule({ notifications: [{ id, title, body, schedule }] });
  }
}
