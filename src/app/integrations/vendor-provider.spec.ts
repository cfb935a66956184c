import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { UserProvider } from '@app/integrations/records/providers/user-provider';
import { firstValueFrom, of } from 'rxjs';
import { VendorProvider } from './vendor-provider';

class SmallProvider extends VendorProvider {
  readonly key = 'mock';
  readonly forgotPassword = (email: string) => of(`mail to ${email}`);
}

it('answers for what a vendor lacks, and leaves out what callers test for', async () => {
  const provider = new SmallProvider() as VendorProvider as OrderProvider & UserProvider;

  expect(() => provider.removeCoupon('1')).toThrow('Method not implemented.');
  expect(await firstValueFrom(provider.setManualFire('1'))).toBeNull();
  expect(await firstValueFrom(provider.getResetPasswordCode('ana@example.com'))).toBe(
    'mail to ana@example.com',
  );
  expect(provider.fireOrder).toBeUndefined();
});
