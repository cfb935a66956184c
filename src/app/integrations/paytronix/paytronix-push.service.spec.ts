/*
 * Tests the push service through the provider, with a made-up Android phone in place of the
 * platform's services. The fake keeps the listeners that the push service registers, so register
 * can deliver an address and a test can deliver a message. The calls to editExternalAccounts and
 * show are then what the tests look at.
 */
import { DeviceService } from '@app/core/platform/device.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixProviderService } from './paytronix-provider.service';

/** An Android phone whose owner answers the question about messages. */
async function startPhone(answer: boolean) {
  let receive = (_data?: Record<string, string>) => {};
  let sendAddress = (_token: string) => {};
  const push = {
    isSupported: true,
    // Permission is not there yet, so the answer passed to startPhone decides.
    isAllowed: async () => false,
    requestPermission: async () => answer,
    onRegistered: async (listener: typeof sendAddress) => void (sendAddress = listener),
    onReceived: async (listener: typeof receive) => void (receive = listener),
    // Calls the listener that onRegistered stored, so the address takes the same way through the
    // service as one from a phone.
    register: async () => sendAddress('phone 1'),
    getDelivered: async () => [],
    removeAll: async () => {},
    show: vi.fn(),
  };
  const device = {
    getID: async () => 'x',
    getApp: async () => ({ id: 'com.solmasa.app', version: '3.1' }),
    getDetails: async () => ({ operatingSystem: 'android', osVersion: '15', model: 'Pixel' }),
  };
  const app = await startApp({
    brand: 'solmasa',
    providers: [
      { provide: PushNotificationsService, useValue: push },
      { provide: DeviceService, useValue: device },
      { provide: PlatformService, useValue: { name: 'android', isNative: false } },
    ],
  });
  const tell = vi.spyOn(app.inject(PaytronixAPIService), 'editExternalAccounts');
  // The value of receive is read once, here, so the service must have replaced the empty function
  // by then. Properties are evaluated in order, so injecting the provider comes before that read
  // and has to stay first.
  return { paytronix: app.inject(PaytronixProviderService), push, tell, receive };
}

it('tells Paytronix where the member’s phone gets its messages', async () => {
  const { paytronix, tell } = await startPhone(true);
  // Nobody is logged in yet, so the same call that succeeds below answers false.
  expect(await answerOf(paytronix.registerApp())).toBe(false);

  await answerOf(paytronix.logIn('ana@example.com', 'sample-password'));
  expect(await answerOf(paytronix.registerApp())).toBe(true);
  // The address is sent in a subscription of its own, which registerApp doesn't wait for, so its
  // answer may come first.
  await vi.waitFor(() => expect(tell).toHaveBeenCalled());
  expect(tell.mock.lastCall![0]).toMatchObject({
    operation: 'set',
    externalAccounts: [
      {
        appIdentifier: 'com.solmasa.app',
        accountCode: 'phone 1',
        integrationDetail:
          'os=android|osversion=15|device=Pixel|merchantId=7301|integrator=Orvanta|version=3.1',
      },
    ],
  });
});

it('leaves a phone alone whose owner wants no messages', async () => {
  const { paytronix, tell } = await startPhone(false);
  await answerOf(paytronix.logIn('ana@example.com', 'sample-password'));
  expect(await answerOf(paytronix.registerApp())).toBe(false);
  expect(tell).not.toHaveBeenCalled();
});

// The first case shows the text '5000' becoming a number. The second has neither title nor time
// and gets 'Notification' and 2000.
it.each([
  [{ title: 'Hola', message: 'Tacos!', time_to_live: '5000' }, ['Hola', 'Tacos!', 5000]],
  [{ message: 'Tacos!' }, ['Notification', 'Tacos!', 2000]],
  [{ message_source: 'flybuy' }, null],
  [undefined, null],
])('shows %o while the app is open: %o', async (data, shown) => {
  const { push, receive } = await startPhone(true);
  receive(data);
  if (shown) expect(push.show).toHaveBeenCalledWith(...shown);
  else expect(push.show).not.toHaveBeenCalled();
});
