/*
 * Tests the tip against a started app with a real store and basket: quick picks, typed amounts,
 * refusals, and the brand's suggested tip. Each test compares what the service shows at once with
 * what the basket holds after `settled()`. Tests about returning to the checkout build the service
 * in an injector of their own, so that it can be destroyed and made anew while the app and its
 * basket live on.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SetHandoffType } from '@app/actions/order.actions';
import { HandoffType } from '@app/records/handoff-type';
import { answerNext } from '@testing/answer-next';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { OrderDetailsSectionComponent } from '../order-details-section.component';
import { TipService } from './tip.service';

/** Opens the checkout with a basket of $14.95. */
async function openCheckout() {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  await addProduct(app);
  const tip = app.inject(TipService);
  await app.settled();
  return { app, tip, basketTip: () => app.store.snapshot.order.order!.tipCents };
}
/**
 * Used up by one matching request; later changes of the tip get the usual answer.
 */
const refusal = { call: 'PUT .*tip', status: 400, body: { code: 1, num: 1, message: 'No tips today.' } };

it('shows the last of several quick picks, and after a refusal what the basket has', async () => {
  const { app, tip, basketTip } = await openCheckout();
  await answerNext(refusal);
  tip.addTip(15);
  tip.addTip(20);
  // Read before any answer has come: the pending pick is shown ahead of the basket's tip.
  expect(tip.selectedTip()).toBe(20);
  await app.settled();
  // 20% of 1495 cents is 299, which `presetOf` turns back into 20.
  expect([tip.selectedTip(), tip.tipAmount.value, basketTip()]).toEqual([20, '$2.99', 299]);

  await answerNext(refusal);
  tip.addTip(0);
  expect(tip.selectedTip()).toBe(0);
  await app.settled();
  // Taking the tip away was refused, so the selection falls back from 0 to the basket's unchanged
  // 299 cents.
  expect([tip.selectedTip(), tip.tipAmount.value, basketTip()]).toEqual([20, '$2.99', 299]);
});

it('leaves what the guest is typing alone', async () => {
  const { app, tip, basketTip } = await openCheckout();
  tip.addTip(15);
  tip.tipAmount.setValue('5');
  // `setValue` alone leaves the control pristine, and `showTip()` would then overwrite the 5 when
  // the answer for 15% arrives.
  tip.tipAmount.markAsDirty();
  await app.settled();
  expect(tip.tipAmount.value).toBe('5');

  tip.addTip('custom');
  await app.settled();
  // 500 cents match no preset of a $14.95 basket, hence null. `addTip` has made the field pristine
  // again, so it takes on the formatted amount.
  expect([tip.selectedTip(), tip.tipAmount.value, basketTip()]).toEqual([null, '$5.00', 500]);

  // An emptied field reads as null, not as zero: the basket's tip comes back, and nothing is sent.
  // Removing a tip takes `addTip(0)`.
  tip.tipAmount.setValue('');
  tip.addTip('custom');
  expect(tip.tipAmount.value).toBe('$5.00');
});

it('lets the suggested tip grow with the order until the guest chooses one', async () => {
  const app = await startApp({ brand: 'solmasa', providers: [menuPageProviders] });
  const visit = () => {
    // The service ends its subscriptions when its injector is destroyed, so `leave()` stops it
    // from following the basket.
    const page = createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
    return { tip: page.get(TipService), leave: () => page.destroy() };
  };
  const { tip, leave } = visit();
  const addDish = async () => {
    await addProduct(app, 'Al Pastor');
    await app.settled();
    return tip.selectedTip();
  };
  await startOrder(app, { locationID: '301' });
  expect([await addDish(), await addDish()]).toEqual([15, 15]);
  leave();
  // Added while no checkout is open. The tip falls behind the new subtotal, and the next visit has
  // to catch up.
  await addDish();

  const later = visit();
  await app.settled();
  expect(later.tip.selectedTip()).toBe(15);
  later.tip.addTip(25);
  await app.settled();
  // A chosen tip stays at its dollars. The dish raises the subtotal, so $3.19 is no longer 25% of
  // it and no preset is selected.
  expect([await addDish(), later.tip.tipAmount.value]).toEqual([null, '$3.19']);
});

it('takes the tip back with a handoff that takes none, and suggests it again after that', async () => {
  const app = await startApp({ brand: 'solmasa', providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { locationID: '302' });
  await addProduct(app, 'Al Pastor');
  const section: HTMLElement = TestBed.createComponent(OrderDetailsSectionComponent).nativeElement;
  const tipWith = async (handoffType: HandoffType) => {
    await run(app, new SetHandoffType(handoffType));
    await app.settled();
    const isShown = section.textContent.includes('Add a Tip');
    return { isShown, cents: app.store.snapshot.order.order!.tipCents };
  };

  const usual = await tipWith(HandoffType.pickup);
  expect(usual.isShown).toBe(true);
  expect(usual.cents).toBeGreaterThan(0);
  // `driveThru` takes no tip here. The section hides it, and the one already in the basket is
  // withdrawn, since the guest could no longer remove it.
  expect(await tipWith(HandoffType.driveThru)).toEqual({ isShown: false, cents: 0 });
  // Withdrawing isn't recorded as the guest's choice, so the suggestion returns with the same
  // amount.
  expect(await tipWith(HandoffType.pickup)).toEqual(usual);
});

it('suggests the brand’s tip once for each basket', async () => {
  const app = await startApp({ brand: 'solmasa', providers: [menuPageProviders] });
  const visit = async () => {
    const page = createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
    const tip = page.get(TipService);
    await app.settled();
    return { tip, leave: () => page.destroy() };
  };
  // The second round shows that declining the tip for one basket doesn't carry over to the next.
  for (const _basket of [1, 2]) {
    await startOrder(app, { locationID: '301' });
    await addProduct(app, 'Al Pastor');

    const { tip, leave } = await visit();
    expect(tip.selectedTip()).toBe(15);
    tip.addTip(0);
    await app.settled();
    leave();
    // The checkout opens again, as after "Add More" or a reload.
    const later = await visit();
    // The 0 was kept as an answer, and `suggest()` tells it from no answer by comparing with
    // `undefined`. A check for a truthy value would suggest 15% again.
    expect([later.tip.selectedTip(), app.store.snapshot.order.order!.tipCents]).toEqual([0, 0]);
    later.leave();
  }
});
