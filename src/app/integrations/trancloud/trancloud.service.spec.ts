import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { KioskConfig } from '@app/integrations/records/cms/kiosk-config';
import { environment } from '@environments/environment';
import { choosePinPad, pressAtPad, readPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { TranCloudHttpService } from './trancloud-http.service';
import { TranCloudFields, TStream } from './trancloud-records';

async function openPad(change: Partial<KioskConfig> = {}) {
  const app = await startApp();
  const kiosk = await choosePinPad(app, 'datacap', change);
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  const post = vi.spyOn(app.inject(TranCloudHttpService), 'post');
  return {
    pad,
    setUp: () => firstValueFrom(pad.setupKioskConfig(kiosk)),
    sell: (cents = 1234) => firstValueFrom(pad.processSale(cents)),
    /** Since the last time. */
    sent(): TranCloudFields[] {
      const bodies = post.mock.calls.map(([, body]) => (body as { TStream: TStream }).TStream);
      post.mockClear();
      return bodies.map(({ Transaction, Admin }) => ({ ...Transaction, ...Admin }));
    },
  };
}

it('sells between two resets of the pad, and can give the money back once', async () => {
  const { pad, setUp, sell, sent } = await openPad();
  await setUp();
  expect(sent().map(({ TranCode }) => TranCode)).toEqual(['TestMode', 'EMVPadReset']);

  await pressAtPad('card');
  const { id, description } = await sell();
  expect(description).toBe('VISA CREDIT');
  expect((await readPad()).till).toEqual([1234]);
  const common = {
    MerchantID: 'BRINWORTH101',
    SecureDevice: 'EMV_LANE3000_DATACAP_E2E',
    PinPadIpAddress: '192.0.2.10',
    PinPadMACAddress: '',
  };
  expect(sent()).toEqual([
    expect.objectContaining({ ...common, TranCode: 'EMVPadReset' }),
    expect.objectContaining({
      ...common,
      TranCode: 'EMVSale',
      InvoiceNo: '001',
      Amount: { Purchase: '12.34' },
    }),
    expect.objectContaining({ TranCode: 'EMVPadReset' }),
  ]);

  await firstValueFrom(pad.refundTransaction(id, 1234));
  expect((await readPad()).till).toEqual([]);
  sent();
  expect(await firstValueFrom(pad.refundTransaction(id, 1234), { defaultValue: 'nothing' })).toBe('nothing');
  expect(sent()).toEqual([]);
});

it.each([
  ['declined card', 'Your card was declined.', []],
  ['cancel', 'Action canceled', []],
  ['lost answer', 'Please ask our crew whether your card was charged', [1234]],
] as const)('fails after: %s', async (press, message, till) => {
  const { setUp, sell } = await openPad();
  await setUp();
  await pressAtPad(press);
  await expect(sell()).rejects.toThrow(message);
  expect((await readPad()).till).toEqual(till);
});

it('asks for no card once the sale is cancelled', async () => {
  const { pad, setUp, sell, sent } = await openPad();
  await setUp();
  sent();
  const sale = expect(sell()).rejects.toThrow('Transaction canceled');
  await firstValueFrom(pad.cancelTransaction());
  await sale;
  // The pad would be ready for it now.
  await new Promise((resolve) => setTimeout(resolve, 1700));
  expect(sent().map(({ TranCode }) => TranCode)).toEqual(['EMVPadReset', 'TransactionCancel']);
});

it('sells for nobody but the restaurant of this kiosk', async () => {
  localStorage.setItem('merchantID', 'OTHER');
  localStorage.setItem('tranDeviceID', '7');
  const { setUp, sell, sent } = await openPad({ location_id: 999 });
  await expect(setUp()).rejects.toThrow('not configured for restaurant 999');
  await expect(sell()).rejects.toThrow('not configured');
  expect(sent()).toEqual([]);
  expect(localStorage.getItem('merchantID')).toBe('');
});

it('sends nothing without a login', async () => {
  const { setUp } = await openPad();
  const { testLogin } = environment.tranCloud;
  environment.tranCloud.testLogin = { user: '', password: '' };
  const request = vi.spyOn(globalThis, 'fetch');
  await expect(setUp()).rejects.toThrow('not configured');
  environment.tranCloud.testLogin = testLogin;
  expect(request.mock.calls.filter(([address]) => String(address).includes('trancloud'))).toEqual([]);
});
