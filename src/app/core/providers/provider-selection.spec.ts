/*
 * Runs the provider selectors against a store whose state the tests write themselves. They set a
 * vendor setup, take a selector's first answer and compare its key or identity. The last block
 * makes a vendor's download fail and moves a fake clock on, to see when it is repeated and when
 * the app restarts.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { Provider } from '@app/records/providers/provider-keys';
import { Store, provideStore } from '@ngxs/store';
import { Observable, firstValueFrom } from 'rxjs';
import { GiftCardPurchaseService } from './gift-card-purchase.service';
import { LocationService } from './location.service';
import { LoyaltyService } from './loyalty.service';
import { OrderHistoryService } from './order-history.service';
import { OrderService } from './order.service';
import { PaymentService } from './payment.service';
import { vendors } from '@app/integrations/vendors';
import { UserService } from './user.service';

describe('provider selection', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideStore([])] }));

  // Reset replaces the whole state, so a domain that the test leaves out has no vendor name at
  // all.
  const setUp = (vendorSetup: Partial<Record<keyof VendorSetup, string>>) =>
    TestBed.inject(Store).reset({ app: { vendorSetup } });

  const providerOf = (selector: Type<{ getService(): Observable<Provider | null> }>) =>
    firstValueFrom(TestBed.inject(selector).getService());

  it('hands out one instance for all domains of a vendor', async () => {
    setUp({ order_provider: 'novadine', user_provider: 'novadine', loyalty_provider: 'novadine' });

    const provider = await providerOf(OrderService);

    expect(provider?.key).toBe('novadine');
    // Compares identity: both selectors read the vendor's one injection token, so an equal key on
    // another object isn't enough.
    expect(await providerOf(UserService)).toBe(provider);
    expect(await providerOf(LoyaltyService)).toBe(provider);
  });

  it('answers at once when the vendor is there', async () => {
    setUp({ order_provider: 'itwercs', user_provider: 'itwercs' });
    await providerOf(OrderService);

    let provider: Provider | null = null;
    // Nothing is awaited from here to the check. The order selector has already brought the
    // vendor's code, so an answer after subscribe returns would leave null.
    TestBed.inject(UserService)
      .getService()
      .subscribe((service) => (provider = service));

    expect(provider).toMatchObject({ key: 'itwercs' });
  });

  it.each([
    { selector: LocationService, setup: { location_provider: 'none' }, key: undefined },
    { selector: OrderHistoryService, setup: { order_history_provider: 'tastyigniter' }, key: undefined },
    { selector: LoyaltyService, setup: { loyalty_provider: 'olo' }, key: undefined },
    {
      selector: GiftCardPurchaseService,
      setup: { gift_card_purchase_provider: 'none' },
      key: 'paytronix',
    },
    { selector: PaymentService, setup: { payment_processing_provider: 'olo-pay' }, key: 'olo-pay' },
    { selector: PaymentService, setup: { payment_processing_provider: 'stripe' }, key: undefined },
  ])('$setup selects $key', async ({ selector, setup, key }) => {
    setUp(setup);
    expect((await providerOf(selector))?.key).toBe(key);
  });

  it.each([
    ['once names a vendor that can’t do what it is chosen for', 'punchh', 1],
    ['says nothing of what the brand has switched off', 'none', 0],
  ])('%s', async (_, name, warnings) => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    setUp({ loyalty_provider: name });

    // Null isn't kept as the current service, so the second call chooses again. Only the
    // selector's own flag prevents a second warning.
    await providerOf(LoyaltyService);
    await providerOf(LoyaltyService);

    expect(warn).toHaveBeenCalledTimes(warnings);
    if (warnings) expect(warn).toHaveBeenCalledWith(expect.stringMatching(/"punchh" as loyalty_provider/));
  });

  it('waits for the vendor setup', async () => {
    // Not awaited yet, because the setup it waits for is written on the next line.
    const provider = providerOf(UserService);
    setUp({ user_provider: 'spendgo' });
    expect((await provider)?.key).toBe('spendgo');
  });

  describe('when a vendor’s code doesn’t arrive', () => {
    const restart = vi.fn();

    beforeEach(() => {
      vi.useFakeTimers();
      restart.mockClear();
      // Has to come before setUp, whose inject creates the test module. TestBed refuses overrides
      // after that.
      TestBed.overrideProvider(AppRestartService, { useValue: { restart } });
      setUp({ user_provider: 'personica', loyalty_provider: 'personica' });
    });

    afterEach(() => vi.restoreAllMocks());

    it('asks again, once for all who wait', async () => {
      // Only the first call fails; later ones run the real load. The vendor's token calls load
      // through the vendor object, so it meets this spy.
      const download = vi
        .spyOn(vendors.find('personica')!, 'load')
        .mockRejectedValueOnce(new Error('offline'));

      const providers = Promise.all([providerOf(UserService), providerOf(LoyaltyService)]);
      await vi.advanceTimersByTimeAsync(1000);

      expect((await providers).map((provider) => provider?.key)).toEqual(['personica', 'personica']);
      // One failed call and one retry for both selectors. With separate downloads it would be
      // three: two at first, and a retry of the failed one.
      expect(download).toHaveBeenCalledTimes(2);
      expect(restart).not.toHaveBeenCalled();
    });

    it('loads the app again when a new release has replaced it, but only once', async () => {
      vi.spyOn(vendors.find('personica')!, 'load').mockRejectedValue(new Error('not found'));
      // Fetch succeeds with an empty 200 response while each load fails, which sets this case
      // apart from being offline.
      vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());

      providerOf(UserService);
      await vi.advanceTimersByTimeAsync(60_000);

      expect(restart).toHaveBeenCalledOnce();
    });
  });
});
