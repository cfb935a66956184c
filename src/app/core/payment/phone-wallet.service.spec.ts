import { TestBed } from '@angular/core/testing';
import { OloPayPlugin, oloPayPlugin } from '@app/core/platform/olo-pay-plugin';
import { PlatformService } from '@app/core/platform/platform.service';
import { PhoneWalletService } from './phone-wallet.service';

const paymentMethod = {
  id: 'pm_1',
  cardType: 'Visa',
  last4: '4242',
  postalCode: '43215',
  countryCode: 'US',
  expMonth: 7,
  expYear: 2029,
  isDigitalWallet: true,
};

function start(platform: string, wallet: () => Promise<{ paymentMethod: typeof paymentMethod }>) {
  const plugin = {
    initialize: vi.fn(async () => {}),
    initializeGooglePay: vi.fn(async () => {}),
    supportsApplePay: async () => ({ supported: platform === 'ios' }),
    supportsGooglePay: () => Promise.reject(new Error('No such plugin')),
    getDigitalWalletPaymentMethod: vi.fn(wallet),
  } satisfies OloPayPlugin;
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: { name: platform, isNative: true } },
      { provide: oloPayPlugin, useValue: () => plugin },
    ],
  });
  return { plugin, wallet: TestBed.inject(PhoneWalletService) };
}

it.each([
  ['ios', 0],
  ['android', 1],
])('gets the wallet of %s ready', async (platform, googlePays) => {
  const { plugin, wallet } = start(platform, async () => ({ paymentMethod }));
  await wallet.prepare('CA');
  expect(plugin.initialize).toHaveBeenCalledWith({ freshInstall: false });
  expect(plugin.initializeGooglePay.mock.calls).toHaveLength(googlePays);
  expect(await wallet.getSupported()).toEqual({ applePay: platform === 'ios', googlePay: false });
});

it('asks for dollars and answers the card', async () => {
  const { plugin, wallet } = start('ios', async () => ({ paymentMethod }));
  expect(await wallet.pay(1998.9999, 'CA', 'CAD')).toEqual({
    token: 'pm_1',
    cardType: 'Visa',
    cardLastFour: '4242',
    zipCode: '43215',
    expirationMonth: 7,
    expirationYear: 2029,
    isDigitalWallet: true,
  });
  expect(plugin.getDigitalWalletPaymentMethod).toHaveBeenCalledWith({
    amount: 19.99,
    countryCode: 'CA',
    currencyCode: 'CAD',
  });
});

it('answers nothing when the guest closes the wallet', async () => {
  const { wallet } = start('ios', () => Promise.reject(new Error('Canceled')));
  expect(await wallet.pay(500, 'US', 'USD')).toBeNull();
});
