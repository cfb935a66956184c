/*
 * Runs the card terminal against a sample PIN pad, from the search for the reader to sale, refund
 * and cancellation. `openPad` starts an app with a kiosk set up for Stripe; a test then chooses
 * with `pressAtPad` what happens at the pad, spoils single answers with `answerNext`, and calls
 * `sell`. Many tests end with the `till` from `readPad`, which lists in cents the money taken and
 * not given back.
 */
import { TestBed } from '@angular/core/testing';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { patience } from '@app/core/network/timely-fetch';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { UnsettledPayment } from '@app/records/unsettled-payment';
import type { Press } from '@sample-backend/pin-pad/pin-pad';
import { answerNext } from '@testing/answer-next';
import { inTrouble } from '@testing/in-trouble';
import { choosePinPad, pressAtPad, readPad, samplePinPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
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
    // Counts the calls of `post` by exact path, so a capture doesn't count as '/paymentIntent'.
    // Repeats made by `retry` don't add to it, since they subscribe again to the same observable.
    requests: (to: string) => post.mock.calls.filter(([path]) => path === to).length,
  };
}

it.each([
  ['sample-reader', 'Configuration loaded. Reader ready for use'],
  ['another', 'No reader found for the configured device address'],
])('looks for the reader %s', async (address, message) => {
  const { pad, kiosk } = await openPad(address);
  await firstValueFrom(pad.setupKioskConfig(kiosk));
  expect(toasts()).toEqual([message]);
});

it('sends guests to the counter if the script for the reader is out of reach', async () => {
  const { sell } = await openPad();
  vi.spyOn(TestBed.inject(ScriptLoaderService), 'load').mockRejectedValue(new Error('Lost'));
  await expect(sell()).rejects.toThrow('Please pay at the counter.');
});

it.each(['card', 'lost answer'] as const)('takes the money once after: %s', async (press) => {
  const { sell } = await openPad();
  await pressAtPad(press);
  expect(await sell()).toEqual({ id: expect.any(String), description: expect.any(String) });
  expect((await readPad()).till).toEqual([1250]);
});

it('takes money, and gives it back, although the platform loses Stripe for a moment', async () => {
  const { pad, sell } = await openPad();
  const lostStripe = { status: 404, body: {} };
  await pressAtPad('card');
  // `StripeTerminalAPIService` repeats a request that fails with 404, first after one second, so a
  // single lost answer only delays the sale.
  await answerNext({ call: 'capture', ...lostStripe });
  const { id } = await sell();
  expect((await readPad()).till).toEqual([1250]);
  await answerNext({ call: 'refund', ...lostStripe });
  await firstValueFrom(pad.refundTransaction(id, 1250));
  expect((await readPad()).till).toEqual([]);
});

it.each([
  ['does as asked, but is lost by the platform', 4],
  ['is shut off by a firewall', 5],
])('lets nobody wait long for the capture if the platform always %s', async (trouble, tries) => {
  const { sell } = await openPad();
  await pressAtPad('card');
  // The trouble is limited to requests that match `capture`, so the card is accepted first.
  // Without an answer to the capture, nobody knows whether the money was taken, hence
  // `UnsettledPayment`.
  const countTries = inTrouble(/capture/, trouble);
  await expect(sell()).rejects.toBeInstanceOf(UnsettledPayment);
  expect(countTries()).toBe(tries);
});

it('gives back no money that was never taken', async () => {
  const { pad, sell } = await openPad();
  hurryTimers();
  await pressAtPad('card');
  await answerNext({ call: 'capture', status: 503, count: 5 });
  const failure = await sell().catch((reason) => reason);
  expect(failure).toBeInstanceOf(UnsettledPayment);
  // The money is still reserved, and a late capture could take it. The refund must therefore fail
  // as `reserved` instead of reporting that all is settled.
  const refund = firstValueFrom(pad.refundTransaction(failure.paymentID, 1250));
  await expect(refund).rejects.toHaveProperty('refusal.kind', 'reserved');
  expect((await readPad()).till).toEqual([]);
});

it('takes no money from a guest who turns away while the card is checked', async () => {
  const { pad } = await openPad();
  await pressAtPad('card');
  let number = '';
  const sale = pad.processSale(1250, (id) => {
    number = id;
    // The cancellation starts as soon as the running code has ended, not inside the callback. Its
    // own failure is ignored, as only the sale's outcome matters here.
    queueMicrotask(() => pad.cancelTransaction().subscribe({ error: () => {} }));
  });
  await expect(firstValueFrom(sale)).rejects.toBeInstanceOf(UnsettledPayment);
  const refund = firstValueFrom(pad.refundTransaction(number, 1250));
  await expect(refund).rejects.toHaveProperty('refusal.kind', 'reserved');
  expect((await readPad()).till).toEqual([]);
});

it('has given a payment back, although the answer to that was lost', async () => {
  const { pad, sell } = await openPad();
  await pressAtPad('card');
  const { id } = await sell();
  await firstValueFrom(pad.refundTransaction(id, 1250));
  // The second refund stands for a repeat after a lost answer. `StripeTerminalAPIService` takes
  // the error `charge_already_refunded` as success.
  await expect(firstValueFrom(pad.refundTransaction(id, 1250))).resolves.toBeDefined();
  expect((await readPad()).till).toEqual([]);
});

it('takes nothing without a good card, and asks again for the same payment', async () => {
  const { sell, requests } = await openPad();
  const fail = async (press: Press, text: string) => {
    await pressAtPad(press);
    await expect(sell()).rejects.toThrow(text);
    return requests('/paymentIntent');
  };
  // The numbers add up over the whole test: the first sale asks for a payment, the second reuses
  // it, and the third asks for another.
  expect(await fail('declined card', 'Your card was declined.')).toBe(1);
  expect(await fail('cancel', 'Action canceled')).toBe(1);
  // Stripe may refuse the payment itself, so the next sale needs a new one.
  expect(await fail('cancel', 'Action canceled')).toBe(2);
  expect((await readPad()).till).toEqual([]);

  await pressAtPad('card');
  // With another amount than before, the till also shows that no payment over 1250 cents is
  // reused.
  await sell(1300);
  expect((await readPad()).till).toEqual([1300]);
});

it.each([
  ['terminal_reader_busy', 'Reader is busy'],
  ['terminal_reader_timeout', 'terminal_reader_timeout'],
  ['amount_too_small', 'Too little'],
])('says what %s means', async (code, text) => {
  const { sell } = await openPad();
  const body = { error: { code, message: 'Too little' } };
  // Stripe's failures come with a status of success, and `handleErrorResponse` throws them. Its
  // table has no text for `amount_too_small`, so the message "Too little" gets through.
  await answerNext({ call: 'paymentIntent$', status: 200, body });
  await expect(sell()).rejects.toHaveProperty('message', text);
});

it('forgets a cancelled sale, whatever it was waiting for', async () => {
  const { pad, sell } = await openPad();
  const atReader = sell();
  await vi.waitUntil(async () => (await readPad()).cents);
  // The expectation is set up before the cancellation, so that the rejection finds a handler when
  // it comes.
  const ended = expect(atReader).rejects.toThrow('Transaction canceled');
  await firstValueFrom(pad.cancelTransaction());
  await ended;
  expect((await readPad()).cents).toBeNull();

  await pressAtPad('lost reader');
  await expect(sell()).rejects.toThrow('Reader is offline');
  const withoutReader = expect(sell()).rejects.toThrow('Transaction canceled');
  // The sale has to be under way before it can be cancelled.
  await new Promise((resolve) => setTimeout(resolve, 700));
  await firstValueFrom(pad.cancelTransaction()).catch(() => {});
  await withoutReader;
  // The guest isn't kept waiting for a reader that nobody finds. Here the search ends after half a second.
  const start = setInterval;
  // Only an interval with the delay `patience` is shortened; others keep theirs. `start` holds the
  // real function, since calling `setInterval` in here would call the mock again.
  vi.spyOn(globalThis, 'setInterval').mockImplementation(((run: () => void, delay: number) =>
    start(run, delay === patience ? 500 : delay)) as never);
  await expect(sell()).rejects.toThrow('No reader found');
});
