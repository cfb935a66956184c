import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { ToastService } from '@app/core/texts/toast.service';
import { choosePinPad, pressAtPad, readPad, samplePinPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { StripeHttpService } from './stripe-http.service';

async function openPad(device_address = 'sample-reader') {
  const app = await startApp({ providers: [samplePinPad] });
  const kiosk = await choosePinPad(app, 'stripe', { device_address });
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  const post = vi.spyOn(app.inject(StripeHttpService), 'post');
  return {
    pad,
    kiosk,
    sell: (cents = 1250) => firstValueFrom(pad.processSale(cents)),
    toasts: () => app.inject(ToastService).toasts.map(({ textOrTpl }) => textOrTpl),
    intents: () => post.mock.calls.filter(([path]) => path === '/paymentIntent').length,
  };
}

it.each([
  ['sample-reader', 'Configuration loaded. Reader ready for use'],
  ['another', 'No reader found for the configured device address'],
])('looks for the reader %s', async (address, message) => {
  const { pad, kiosk, toasts } = await openPad(address);
  await firstValueFrom(pad.setupKioskConfig(kiosk));
  expect(toasts()).toEqual([message]);
});

it.each(['card', 'lost answer'] as const)('takes the money once after: %s', async (press) => {
  const { sell } = await openPad();
  await pressAtPad(press);
  expect(await sell()).toEqual({ id: expect.any(String), description: expect.any(String) });
  expect((await readPad()).till).toEqual([1250]);
});

it('has given a payment back, although the answer to that was lost', async () => {
  const { pad, sell } = await openPad();
  await pressAtPad('card');
  const { id } = await sell();
  await firstValueFrom(pad.refundTransaction(id, 1250));
  await expect(firstValueFrom(pad.refundTransaction(id, 1250))).resolves.toBeDefined();
  expect((await readPad()).till).toEqual([]);
});

it('takes nothing without a good card, and asks again for the same payment', async () => {
  const { sell, intents } = await openPad();
  await pressAtPad('cancel');
  await expect(sell()).rejects.toThrow('Action canceled');
  await pressAtPad('declined card');
  await expect(sell()).rejects.toThrow('Your card was declined.');
  expect(intents()).toBe(1);
  expect((await readPad()).till).toEqual([]);

  await pressAtPad('card');
  await sell(1300);
  expect((await readPad()).till).toEqual([1300]);
});

it('forgets a cancelled sale, whatever it was waiting for', async () => {
  const { pad, sell } = await openPad();
  const atReader = sell();
  await vi.waitUntil(async () => (await readPad()).cents);
  const ended = expect(atReader).rejects.toThrow('Transaction canceled');
  await firstValueFrom(pad.cancelTransaction());
  await ended;
  expect((await readPad()).cents).toBeNull();

  await pressAtPad('lost reader');
  await expect(sell()).rejects.toThrow('Reader is offline');
  const withoutReader = expect(sell()).rejects.toThrow('Transaction canceled');
  await new Promise((resolve) => setTimeout(resolve, 700));
  await firstValueFrom(pad.cancelTransaction()).catch(() => {});
  await withoutReader;
});
