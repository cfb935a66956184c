/*
 * Drives the card terminal through the real app against a simulated pin pad, and compares two
 * things: the commands that were sent, and the till, which lists the cents that were really
 * charged. Most cases disturb a sale, a refund or the setup, and then check that nobody pays
 * twice, that the guest's message fits what was charged, and that the pad is free for the next
 * guest. Services are replaced within a test to imitate a reload, while the device keeps what it
 * remembers.
 */
import { ToastService } from '@app/core/messages/toast.service';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { environment } from '@environments/environment';
import { choosePinPad, pressAtPad, readPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { answerNext } from '@testing/answer-next';
import { inTrouble } from '@testing/in-trouble';
import { hurryTimers } from '@testing/timers';
import { TestBed } from '@angular/core/testing';
import { Observable, firstValueFrom, throwError } from 'rxjs';
import { TranCloudHttpService } from './trancloud-http.service';
import { TranCloudFields, TStream } from './trancloud-records';
import type { TranCloudService } from './trancloud.service';

async function openPad(change: Partial<KioskConfig> = {}) {
  const app = await startApp();
  const kiosk = await choosePinPad(app, 'datacap', change);
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  // A test that imitates a reload calls this function twice, but the timers may be replaced only
  // once.
  if (!vi.isMockFunction(setTimeout)) hurryTimers();
  // The spy only records. Requests still go through unless a test replaces the next one.
  const post = vi.spyOn(app.inject(TranCloudHttpService), 'post');
  return {
    pad,
    kiosk,
    loseNextRequest: () =>
      post.mockImplementationOnce(() => throwError(() => new Error('The pad can’t be reached.'))),
    setUp: () => firstValueFrom(pad.setupKioskConfig(kiosk)),
    sell: (cents = 1234) => firstValueFrom(pad.processSale(cents)),
    // A refund without a matching payment completes without a value, on which firstValueFrom would
    // otherwise fail.
    refund: (id: string) => firstValueFrom(pad.refundTransaction(id, 1234), { defaultValue: 'nothing' }),
    /** The requests since the last call. */
    sent(): TranCloudFields[] {
      const bodies = post.mock.calls.map(([, body]) => (body as { TStream: TStream }).TStream);
      // Clearing makes each call return only what is new. Tests also call this just to drop the
      // requests of the setup.
      post.mockClear();
      return bodies.map(({ Transaction, Admin }) => ({ ...Transaction, ...Admin }));
    },
  };
}

const anyRequest = 'POST .*/ProcessEMVTransaction';
const codes = (sent: TranCloudFields[]) => sent.map(({ TranCode }) => TranCode);

it('sells between two resets of the pad', async () => {
  const { setUp, sell, sent } = await openPad();
  await setUp();
  expect(codes(sent())).toEqual(['TestMode', 'EMVPadReset']);

  await pressAtPad('card');
  expect(await sell()).toMatchObject({ description: 'VISA CREDIT' });
  expect((await readPad()).till).toEqual([1234]);
  const common = {
    MerchantID: 'BRINWORTH101',
    SecureDevice: 'EMV_LANE3000_DATACAP_E2E',
    PinPadIpAddress: '192.0.2.10',
    PinPadMACAddress: '',
  };
  const requests = sent();
  // objectContaining ignores the order of fields, so the order is compared here, on the sale
  // between the two resets.
  expect(Object.keys(requests[1]).join(' ')).toBe(
    'MerchantID POSPackageID TranCode CardType SecureDevice SequenceNo TranDeviceID InvoiceNo RefNo RecordNo ' +
      'Frequency Amount OKAmount PinPadMACAddress PinPadIpAddress PinPadIpPort',
  );
  expect(requests).toEqual([
    expect.objectContaining({ ...common, TranCode: 'EMVPadReset' }),
    expect.objectContaining({
      ...common,
      TranCode: 'EMVSale',
      InvoiceNo: '001',
      Amount: { Purchase: '12.34' },
    }),
    expect.objectContaining({ TranCode: 'EMVPadReset' }),
  ]);
});

it('puts no pad into test mode if the deployment has no host for tests', async () => {
  const { testHost } = environment.tranCloud;
  environment.tranCloud.testHost = '';
  const { setUp, sent } = await openPad();
  // The environment is shared by all tests, so the host is put back at once. The app was started
  // without it, and that has to be enough.
  environment.tranCloud.testHost = testHost;
  await setUp();
  expect(codes(sent())).toEqual(['EMVPadReset']);
});

it('gives money back once, also after a reload and a lost connection', async () => {
  const before = await openPad();
  await before.setUp();
  await pressAtPad('card');
  const { id } = await before.sell();

  // From here on new services run, which know the payment only from the device's storage.
  TestBed.resetTestingModule();
  const { refund, sent } = await openPad();
  await answerNext({ call: anyRequest, status: 503 });
  await expect(refund(id)).rejects.toThrow();
  // The failed attempt has returned nothing, so the payment must stay refundable for the next one.
  expect((await readPad()).till).toEqual([1234]);
  await refund(id);
  expect((await readPad()).till).toEqual([]);

  // Waits for the reset that follows the refund. It also empties the record, so that the last
  // check sees only requests of the repeated refund.
  await vi.waitFor(() => expect(codes(sent()).at(-1)).toBe('EMVPadReset'));
  expect(await refund(id)).toBe('nothing');
  expect(sent()).toEqual([]);
});

// Each row has the press at the pad, the message, the till and the commands after the sale. Only a
// lost answer leaves the sale open, so only there does a cancel come before the reset.
it.each([
  ['declined card', 'Your card was declined.', [], ['EMVPadReset']],
  ['cancel', 'Action canceled', [], ['EMVPadReset']],
  [
    'lost answer',
    'Please ask our crew whether your card was charged',
    [1234],
    ['TransactionCancel', 'EMVPadReset'],
  ],
] as const)('fails after: %s', async (press, message, till, after) => {
  const { setUp, sell, sent } = await openPad();
  await setUp();
  sent();
  await pressAtPad(press);
  await expect(sell()).rejects.toThrow(message);
  expect((await readPad()).till).toEqual(till);
  // The pad has to be ready for the next guest.
  const all: unknown[] = [];
  await vi.waitFor(() => {
    // Each look empties the record, so the codes are collected over several looks.
    all.push(...codes(sent()));
    expect(all).toEqual(['EMVPadReset', 'EMVSale', ...after]);
  });
});

it.each([
  [
    'does as asked, but is lost by the platform',
    1,
    'Please ask our crew whether your card was charged',
    [1234],
  ],
  ['does as asked, but is lost by the platform', Infinity, 'Please ask our crew', [1234]],
  ['does as asked, but reports an error', Infinity, 'Please ask our crew', [1234]],
  ['is shut off by a firewall', 1, 'Your card was not charged.', []],
  ['is shut off by a firewall', Infinity, 'Your card was not charged.', []],
])('charges nobody twice if Datacap %s (%s times)', async (trouble, count, message, till) => {
  const { setUp, sell } = await openPad();
  await setUp();
  await pressAtPad('card');
  // Only sales and cancels are disturbed. The resets before them still work, so the trouble meets
  // the sale itself.
  inTrouble(/EMVSale|TransactionCancel/, trouble, count);
  await expect(sell()).rejects.toThrow(message);
  expect((await readPad()).till).toEqual(till);
  // After a single trouble the next sale would simply succeed, so there is nothing more to check.
  if (count === 1) return;
  // Another press, while Datacap is still away.
  await expect(sell()).rejects.toThrow(message);
  // While a sale is left open, the next one starts with a cancel. That fails here too, so no
  // second 1234 may reach the till.
  expect((await readPad()).till).toEqual(till);
});

it('says when nothing was charged, and when the pad is gone', async () => {
  const { pad, setUp, sell } = await openPad();
  await setUp();
  await answerNext({ call: anyRequest, status: 503 });
  await expect(sell()).rejects.toThrow('Your card was not charged.');
  await pressAtPad('lost reader');
  // The pad's own message replaces the general one about an unreachable reader.
  await expect(sell()).rejects.toThrow('Pin pad not reachable');
  await expect(firstValueFrom(pad.connectToReader())).rejects.toThrow('Pin pad not reachable');
});

it('stops asking for a card after the kiosk was reloaded, and warns who may have paid', async () => {
  const before = await openPad();
  await before.setUp();
  // Nobody waits for this sale, as its page is gone after the reload, so its failure is swallowed.
  before.sell().catch(() => {});
  // The pad shows an amount once it asks for a card. Reloading earlier would leave no open sale to
  // clean up.
  await vi.waitUntil(async () => (await readPad()).cents);

  TestBed.resetTestingModule();
  const { sell } = await openPad();
  // The guest may also choose the counter now.
  const warning = 'Please ask our crew whether your card was charged';
  expect(TestBed.inject(ToastService).toasts()).toMatchObject([
    { textOrTpl: expect.stringContaining(warning) },
  ]);
  // No one presses anything here: the new pad service finds the open sale in storage and cancels
  // it by itself.
  await vi.waitUntil(async () => (await readPad()).cents === null);
  // The first sale after the reload is refused with the same warning; the one after it goes
  // through, so the till holds a single 1234.
  await expect(sell()).rejects.toThrow(warning);
  await pressAtPad('card');
  await sell();
  expect((await readPad()).till).toEqual([1234]);
});

it('ends a cancelled sale although the pad doesn’t hear of it at first', async () => {
  const { pad, setUp, sell, loseNextRequest } = await openPad();
  await setUp();
  // The expectation is attached before the cancel, so that the rejection is handled whenever it
  // comes.
  const sale = expect(sell()).rejects.toThrow('canceled by the register');
  await vi.waitUntil(async () => (await readPad()).cents);
  // This has to wait until the pad asks for a card, or the reset or the sale would be lost instead
  // of the cancel.
  loseNextRequest();
  await expect(firstValueFrom(pad.cancelTransaction())).rejects.toThrow('can’t be reached');
  // The first cancel was lost, so the sale ends through the one that askForCard repeats every 2000
  // milliseconds.
  await sale;
  expect((await readPad()).till).toEqual([]);
});

it('asks for no card once the sale is cancelled', async () => {
  const { pad, setUp, sell, sent } = await openPad();
  await setUp();
  sent();
  const sale = expect(sell()).rejects.toThrow('Transaction canceled');
  await firstValueFrom(pad.cancelTransaction());
  await sale;
  // By now the pad would be ready for another request.
  await new Promise((resolve) => setTimeout(resolve, 1700));
  // The wait is longer than the 1600 milliseconds after a reset, so a sale still on its way would
  // be in this list.
  expect(sent().map(({ TranCode }) => TranCode)).toEqual(['EMVPadReset', 'TransactionCancel']);
});

it('takes payments only for the restaurant of this kiosk', async () => {
  // Has to be stored before the app starts, because the merchant service reads the device's memory
  // when it is created.
  localStorage.setItem('merchantID', 'OTHER');
  localStorage.setItem('tranDeviceID', '7');
  const { setUp, sell, sent } = await openPad({ location_id: 999 });
  await expect(setUp()).rejects.toThrow('not configured for restaurant 999');
  await expect(sell()).rejects.toThrow('not configured');
  expect(sent()).toEqual([]);
  // The former account is gone from the device as well, so a restart can't bring it back.
  expect(localStorage.getItem('merchantID')).toBe('');
});

it('goes on selling for its restaurant while the CMS is away, but for no other', async () => {
  const { pad, kiosk, setUp, sell, sent } = await openPad();
  await setUp();
  const isAway = { call: 'GET .*/datacap_config', status: 503 };
  // One failure is enough: with a remembered account the CMS is asked only once.
  await answerNext(isAway);
  await setUp();
  await pressAtPad('card');
  await sell();
  sent();

  // Choosing another restaurant drops the remembered account, and without one the CMS is asked
  // again three times. All 1 + 3 = 4 requests have to fail.
  await answerNext({ ...isAway, count: 4 });
  const other$ = pad.setupKioskConfig({ ...kiosk, location_id: 102 });
  await expect(firstValueFrom(other$)).rejects.toThrow();
  await expect(sell()).rejects.toThrow('not configured');

  // The later choice counts, even if the earlier one is answered last.
  const choices = [101, 102].map((location_id) => pad.setupKioskConfig({ ...kiosk, location_id }));
  // Restaurant 101 is chosen first but subscribed to last. Its account must not be taken over,
  // since 102 is the current choice and has none.
  await Promise.allSettled(choices.reverse().map((choice) => firstValueFrom(choice)));
  await expect(sell()).rejects.toThrow('not configured');
});

// Each row has a name, the request, the commands it sends and some fields of the command that does
// the work.
it.each<[string, (pad: TranCloudService, id: string) => Observable<unknown>, string[], TranCloudFields]>([
  [
    'takes a payment back',
    (pad, id) => pad.creditCardRefund('001', id, 1234),
    ['EMVPadReset', 'EMVVoidSale', 'EMVPadReset'],
    { InvoiceNo: '001', RefNo: '001', Amount: { Purchase: '12.34' } },
  ],
  [
    'reads a prepaid card',
    (pad) => pad.giftCardSale(),
    ['EMVPadReset', 'GetPrePaidStripe', 'EMVPadReset'],
    { MinLen: '1', MaxLen: '20', PrePaidStripeTimeout: '30' },
  ],
  ['asks for the version', (pad) => pad.getServerVersion(), ['EMVPadReset', 'ServerVersion'], {}],
  ['takes over its parameters', (pad) => pad.syncPinPad(), ['EMVParamDownload'], {}],
])('%s', async (what, request, expected, fields) => {
  const { pad, setUp, sell, sent } = await openPad();
  await setUp();
  await pressAtPad('card');
  const { id } = await sell();
  // The sale's closing reset would otherwise be counted among the commands of the request under
  // test.
  await vi.waitFor(() => expect(codes(sent()).at(-1)).toBe('EMVPadReset'));

  await firstValueFrom(request(pad as TranCloudService, id));
  const requests = sent();
  expect(codes(requests)).toEqual(expected);
  // Where a reset comes first, the command in question is the second; the parameter download is
  // sent alone.
  expect(requests[expected.length > 1 ? 1 : 0]).toMatchObject(fields);
  expect((await readPad()).till).toEqual(what === 'takes a payment back' ? [] : [1234]);
});

// The first row shows that a known code wins over the general text for "Error".
it.each([
  [{ CmdStatus: 'Error', DSIXReturnCode: '003002' }, 'Pin pad busy'],
  [{ CmdStatus: 'Error' }, 'Issue downloading configuration'],
  [{ CmdStatus: 'Success' }, 'Pin Pad Configured.'],
])('tells how the parameters arrived: %j', async (RStream, text) => {
  const { pad, setUp } = await openPad();
  await setUp();
  await answerNext({ call: anyRequest, status: 200, body: { RStream } });
  await firstValueFrom((pad as TranCloudService).syncPinPad());
  expect(TestBed.inject(ToastService).toasts()).toMatchObject([{ textOrTpl: expect.stringContaining(text) }]);
});

it('sends nothing without a login', async () => {
  const { setUp } = await openPad();
  const { testLogin } = environment.tranCloud;
  // The login is read at each request, so it can be emptied after the app has started.
  environment.tranCloud.testLogin = { user: '', password: '' };
  const request = vi.spyOn(globalThis, 'fetch');
  await expect(setUp()).rejects.toThrow('not configured');
  environment.tranCloud.testLogin = testLogin;
  // Other requests may be made during the setup; only those to the card reader service count.
  expect(request.mock.calls.filter(([address]) => String(address).includes('trancloud'))).toEqual([]);
});
