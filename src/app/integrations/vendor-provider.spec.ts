import { vendor } from '@app/core/providers/vendor';
import { firstValueFrom, of } from 'rxjs';
import { VendorProvider } from './vendor-provider';

class SmallProvider extends VendorProvider<'forgotPassword'> {
  readonly key = 'mock';
  readonly forgotPassword = (email: string) => of(`mail to ${email}`);
}

it('answers for operations that a vendor lacks, except for those that callers test for', async () => {
  const provider = new SmallProvider();

  expect(() => provider.removeCoupon('1')).toThrow('Method not implemented.');
  expect(await firstValueFrom(provider.setManualFire('1'))).toBeNull();
  expect(await firstValueFrom(provider.getResetPasswordCode('ana@example.com'))).toBe(
    'mail to ana@example.com',
  );
  await expect(firstValueFrom(provider.logIn('ana@example.com', ''))).rejects.toThrow('as a guest');
  expect(provider.fireOrder).toBeUndefined();
});

// The type check fails if it accepts one of these wrong classes.
class Misspelt extends VendorProvider<'registerApp'> {
  readonly key = 'mock';
  readonly registerAp = () => of(true);
}
class WithWrongArguments extends VendorProvider<'registerApp'> {
  readonly key = 'mock';
  readonly registerApp = (token: string) => of(!!token);
}
class WithoutMembers extends VendorProvider<'logIn'> {
  readonly key = 'mock';
  readonly logIn = () => of('token');
}
class WithWrongKey extends VendorProvider<never> {
  readonly key = 'olo';
}
vendor('mock', ['messaging_provider', 'user_provider', 'order_provider'], async () => SmallProvider);
// @ts-expect-error `registerApp` is missing.
vendor('mock', ['messaging_provider'], async () => Misspelt);
// @ts-expect-error `registerApp` is called without a token.
vendor('mock', ['messaging_provider'], async () => WithWrongArguments);
// @ts-expect-error `getLoggedInUserInfo` is missing.
vendor('mock', ['user_provider'], async () => WithoutMembers);
// @ts-expect-error `isProvider` would take it for Olo.
vendor('mock', ['messaging_provider'], async () => WithWrongKey);
