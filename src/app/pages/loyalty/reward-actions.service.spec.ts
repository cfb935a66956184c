/*
 * Tests how a reward gets from the press of a button to the cart or the register, with a made-up
 * loyalty program in place of the vendor's own. `openRewards` sets up that program, its
 * configuration and the mobile mode, and the tests then call `RewardActions` and read toasts,
 * dialogs and the store. With 'paytronix' the reward is staged at once; with 'personica' a dialog
 * asks first.
 */
import { Injectable } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { vendors } from '@app/integrations/vendors';
import { GroupOrder } from '@app/records/group-order';
import { ProviderError } from '@app/records/provider-error';
import { Reward } from '@app/records/reward';
import { VendorProvider } from '@app/integrations/vendor-provider';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { of, throwError } from 'rxjs';
import { RewardActions } from './reward-actions.service';

const taco = { rewardID: 7, name: 'Free Taco', redeemOnline: true, redeemInStore: true } as Reward;

/**
 * `redeem` stands for the program's answer at the register. By default it gives the reward back
 * without a code.
 */
async function openRewards(vendor: 'paytronix' | 'personica', redeem: () => unknown = () => of(taco)) {
  // Declared inside the function so that its fields can take the vendor and the answer of the
  // current test.
  @Injectable({ providedIn: 'root' })
  class LoyaltyProgram extends VendorProvider {
    readonly key = vendor;
    readonly hasRedemptionCodes = true;
    registerApp = () => of(true);
    getLoyaltyActivity = () => of([]);
    redeemInStoreReward = redeem;
  }
  vi.spyOn(vendors.find(vendor)!, 'load').mockResolvedValue(LoyaltyProgram as never);
  const config = { display_codes_as: 'barcode' };
  await answerNext({ call: 'items/personica_config', status: 200, body: { data: config } });
  const app = await startApp();
  const { snapshot } = app.store;
  const vendorSetup = { ...snapshot.app.vendorSetup, loyalty_provider: vendor };
  // `reset` replaces the whole state, so everything but the loyalty provider is copied from the
  // snapshot.
  app.inject(Store).reset({ ...snapshot, app: { ...snapshot.app, vendorSetup } });
  // Without it, the dialog wouldn't offer the register.
  app.inject(MobileService).isMobile = true;
  return { app, actions: app.inject(RewardActions) };
}

it('keeps a reward for the next order, and takes it back', async () => {
  const { app, actions } = await openRewards('paytronix');
  await actions.redeemedReward(taco);
  expect(toasts()).toEqual(['Reward added to cart']);
  expect(app.store.snapshot.order.stagedReward).toEqual(taco);
  // `taco` has no `isApplied`, so this only clears the staged reward and takes nothing out of a
  // basket.
  await actions.removedReward(taco);
  expect(app.store.snapshot.order.stagedReward).toBeNull();
  // Still the one toast from before: taking a reward back is silent.
  expect(toasts()).toEqual(['Reward added to cart']);
});

// A member of someone else's group order may use a reward tied to a dish, here '3401', but not one
// without any ids.
it.each([
  ['keeps a reward for a dish', ['3401'], 'Reward added to cart'],
  ['keeps no other reward', [], 'Please use this reward with an order of your own.'],
])('%s in a friend’s group order', async (_case, applicableGlobalIDs, toast) => {
  const { app, actions } = await openRewards('paytronix');
  const { snapshot } = app.store;
  const groupOrder = { role: 'member' } as GroupOrder;
  app.inject(Store).reset({ ...snapshot, order: { ...snapshot.order, groupOrder } });
  await actions.redeemedReward({ ...taco, applicableGlobalIDs });
  expect(toasts()).toEqual([toast]);
  expect(!!app.store.snapshot.order.stagedReward).toBe(applicableGlobalIDs.length > 0);
});

it('asks where to redeem what the register takes, too', async () => {
  const redemptionInfo = { redemptionCode: 'T-4711' };
  const { app, actions } = await openRewards('personica', () => of({ ...taco, redemptionInfo }));
  await actions.redeemedReward(taco);
  await press('Add To Cart');
  await vi.waitFor(() => expect(toasts()).toEqual(['Reward added to cart']));
  // The dialog has to be gone before the next step, because `redeemedReward` does nothing while
  // one is open.
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  expect(app.store.snapshot.order.stagedReward).toEqual(taco);

  await actions.redeemedReward(taco);
  await press('Redeem At Register');
  // The code is shown because the answer has the same `rewardID`, 7, as the reward that was asked
  // for.
  await vi.waitFor(() => expect(dialogText()).toContain('T-4711'));
  await vi.waitFor(() => expect(document.querySelector('ngb-modal-window app-barcode svg')).not.toBeNull());
});

it('shows the code even if the way to draw it is lost at first', async () => {
  // Only the first attempt to load the rule fails, so the barcode is expected to follow the text
  // in the end.
  vi.spyOn(vendors.find('personica')!.facts, 'memberCode').mockRejectedValueOnce(new Error('Lost'));
  const redemptionInfo = { redemptionCode: 'T-4712' };
  const { actions } = await openRewards('personica');
  await actions.openInStoreRedemption({ ...taco, redemptionInfo });
  await vi.waitFor(() => expect(dialogText()).toContain('T-4712'));
  await vi.waitFor(() => expect(document.querySelector('ngb-modal-window app-barcode svg')).not.toBeNull());
});

it('says why the register gets no code', async () => {
  // The provider's own message should reach the member, and the question should close although no
  // code came.
  const refusal = () => throwError(() => new ProviderError('Redeemed yesterday.'));
  const { actions } = await openRewards('personica', refusal);
  await actions.redeemedReward(taco);
  await press('Redeem At Register');
  await vi.waitFor(() => expect(toasts()).toEqual(['Redeemed yesterday.']));
  await vi.waitFor(() => expect(dialogText()).toBe(''));
});
