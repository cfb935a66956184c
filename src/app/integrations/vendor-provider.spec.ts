import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { VendorProvider } from './vendor-provider';

class EmptyProvider extends VendorProvider {
  readonly key = 'mock';
}

it('refuses what a vendor lacks, and leaves out what callers test for', () => {
  const provider = new EmptyProvider() as VendorProvider as OrderProvider;

  expect(() => provider.removeCoupon('1')).toThrow('Method not implemented.');
  expect(provider.fireOrder).toBeUndefined();
});
