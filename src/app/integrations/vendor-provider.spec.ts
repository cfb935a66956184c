import { vendor } from '@app/core/providers/vendor';
import { EMPTY, firstValueFrom, of } from 'rxjs';
import { vendorProvider } from './vendor-provider';

class SmallProvider extends vendorProvider('mock', () => ({
  forgotPassword: (email) => of(`mail to ${email}`),
})) {}

it('answers for operations that a vendor lacks, except for those that callers test for', async () => {
  const provider = new SmallProvider();

  expect(() => provider.removeCoupon('1')).toThrow('Method not implemented.');
  expect(await firstValueFrom(provider.setManualFire('1'))).toBeNull();
  expect(await firstValueFrom(provider.getResetPasswordCode('ana@example.com'))).toBe(
    'mail to ana@example.com',
  );
  expect(await firstValueFrom(provider.getRewards(null, '101'))).toEqual([]);
  await expect(firstValueFrom(provider.logIn('ana@example.com', ''))).rejects.toThrow('as a guest');
  expect(provider.fireOrder).toBeUndefined();
});

// The type check fails if it accepts one of these.
vendor('mock', ['messaging_provider', 'user_provider', 'order_provider'], async () => SmallProvider);
// @ts-expect-error `registerApp` is misspelt.
vendorProvider('mock', () => ({ registerAp: () => of(true) }));
// @ts-expect-error `registerApp` is called without a token.
vendorProvider('mock', () => ({ registerApp: (token: string) => of(!!token) }));
// @ts-expect-error `getLoggedInUserInfo` is missing.
vendorProvider('mock', () => ({ logIn: () => of('token') }));
// @ts-expect-error Nobody can order there: `startOrder` is missing, for example.
vendorProvider('mock', () => ({ getLocation: () => EMPTY, getLocations: () => of([]) }));
// @ts-expect-error Olo needs more, such as `completeSSOLoginObservable`.
vendor('olo', ['user_provider'], async () => vendorProvider('olo', () => ({})));
// @ts-expect-error `isProvider` would take it for Olo.
vendor('mock', ['messaging_provider'], async () => vendorProvider('olo', () => ({})));
