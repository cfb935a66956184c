/*
 * Checks the service against a fake phone whose list of messages the test can change. `start`
 * creates the service and waits for its first reading. The first test then follows one list
 * through start, reading, arrival and deletion, so each step builds on the state that the one
 * before left.
 */
import { TestBed } from '@angular/core/testing';
import { MessagingService } from '@app/core/providers/messaging.service';
import { firstValueFrom, of } from 'rxjs';
import { NotificationService } from './notification.service';
import { PushNotificationsService } from './push-notifications.service';

/** Stands in for a phone's notification centre. */
class Phone implements Partial<PushNotificationsService> {
  readonly isSupported = true;
  delivered = ['a', 'b'].map((id) => ({ id, title: '', body: `Message ${id}`, data: {} }));
  receive = () => {};

  getDelivered = async () => this.delivered;
  remove = async (id: string) => void (this.delivered = this.delivered.filter((each) => each.id !== id));
  removeAll = async () => void (this.delivered = []);
  isAllowed = async () => true;
  register = async () => {};
  /**
   * Keeps the service's listener, so that calling `receive` acts like an arriving message.
   */
  onReceived = async (listener: () => void) => void (this.receive = listener);
}

describe('NotificationService', () => {
  async function start(providerKey: string | null) {
    const phone = new Phone();
    TestBed.configureTestingModule({
      providers: [
        { provide: PushNotificationsService, useValue: phone },
        { provide: MessagingService, useValue: { getService: () => of(providerKey) } },
      ],
    });
    const service = TestBed.inject(NotificationService);
    // A timer fires after the pending promises, by which time the service has read the phone and
    // added its listener.
    await new Promise((resolve) => setTimeout(resolve));
    return { phone, service };
  }

  it('follows the phone and remembers what was read for as long as it is there', async () => {
    // No delivered message has the id "gone", so the first reading drops it and keeps "b".
    localStorage.setItem('readNotifications', '["gone", "b"]');
    const { phone, service } = await start('onesignal');
    expect(service.notifications).toMatchObject([{ id: 'a', title: 'Notification' }, { id: 'b' }]);
    expect(service.readNotifications).toEqual(['b']);

    service.markDeviceNotificationAsRead('a');
    // Marking twice must not store the id twice.
    service.markDeviceNotificationAsRead('a');
    expect(service.getUnreadNotificationCount()).toBe(0);
    expect(localStorage.getItem('readNotifications')).toBe('["b","a"]');

    phone.delivered = [...phone.delivered, { id: 'c', title: 'New', body: '', data: {} }];
    phone.receive();
    // Of a, b and c, only c is unread.
    await vi.waitFor(async () => expect(await firstValueFrom(service.unreadNotificationsCount$)).toBe(1));

    const [first] = service.notifications;
    const left = await firstValueFrom(service.deleteDeviceNotification(first));
    expect(left.map(({ id }) => id)).toEqual(['b', 'c']);
    expect(service.readNotifications).toEqual(['b']);
  });

  it('leaves the phone alone for brands without messages', async () => {
    const { service } = await start(null);
    expect(service.notifications).toEqual([]);
  });
});
