/*
 * Tests changes of the handoff in a started app that talks to the sample backend. `openCheckout`
 * brings an order with two products to the checkout, and `refuse` prepares a refusal for a change
 * of the handoff. The tests then act through `HandoffService` or by store actions, and compare
 * what the service shows with the basket in the store and the message for the guest. The last ones
 * look at the instructions for the driver and at the rendered section.
 */
import { TestBed } from '@angular/core/testing';
import { DialogService } from '@app/core/ui/dialog.service';
import { HandoffType } from '@app/records/handoff-type';
import { AddPromoCode, AddTip, StartOrderForDelivery, UpdateDelivery } from '@app/actions/order.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { OrderStart, addProduct, home, oldMarket, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { HandoffSectionComponent } from './handoff-section.component';
import { HandoffService } from './handoff.service';

const { pickup, curbside, driveThru, delivery } = HandoffType;

/**
 * The part of the dialog options that the mocked `open` uses. Calling `continueEmit` takes the
 * place of pressing the button.
 */
interface Answers {
  on: { continueEmit(): void };
}

/**
 * The products are added one after the other, which makes The Brinworth the first item and leaves
 * the burger when that is removed. `basket` is a function so that each call reads the latest
 * snapshot.
 */
async function openCheckout(start: OrderStart = {}, path = '/') {
  const app = await startApp({ path, providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, start);
  await addProduct(app);
  await addProduct(app, 'Smokehouse Burger');
  const handoff = app.inject(HandoffService);
  await app.settled();
  return { app, handoff, basket: () => app.store.snapshot.order.order! };
}
/**
 * Has to be awaited before the change whose request it answers. The service goes by the message
 * when it decides between offering to remove products and just showing the failure.
 */
const refuse = (message: string) =>
  answerNext({ call: 'PUT .*deliverymode', status: 400, body: { code: 1, num: 1, message } });

it('ends with the last of several quick choices', async () => {
  const { app, handoff, basket } = await openCheckout();
  const shown = new Set<HandoffType>();
  app.store.select(({ order }) => order.order).subscribe(() => shown.add(handoff.orderType()));
  // Subscribing delivers the present order at once, which would leave the type from before the
  // choices in the set.
  shown.clear();

  await refuse('The Brinworth are not available for curbside');
  // Both start without waiting for each other. When the refusal of curbside arrives, that choice
  // is no longer the latest, so it ends without a dialog or a message.
  await Promise.all([handoff.changePickupMethod(curbside), handoff.changePickupMethod(driveThru)]);

  // The set spreads to a single `driveThru` only if no update of the order showed another type in
  // between. The second value is what the basket ended with.
  expect([...shown, basket().handoffType]).toEqual([driveThru, driveThru]);
});

// In the third row `goesOn` has no effect: that refusal names no dish, so no dialog opens, pickup
// stays and the message is shown.
it.each<[string, string, boolean, HandoffType, string[], string]>([
  ['leaves out', 'The Brinworth are not available for curbside', true, curbside, ['Smokehouse Burger'], ''],
  ['keeps', 'The Brinworth are not available for curbside', false, pickup, ['The Brinworth'], ''],
  [
    'keeps, without a choice,',
    'The curb is closed.',
    true,
    pickup,
    ['The Brinworth'],
    'The curb is closed. 400',
  ],
])('%s what is refused with "%s"', async (_case, refusal, goesOn, handoffType, [product], message) => {
  const { app, handoff, basket } = await openCheckout();
  // `offerWithout` looks at the chosen lines as soon as `result` resolves, so the mock has to emit
  // before it returns.
  vi.spyOn(app.inject(DialogService), 'open').mockImplementation((async (_: unknown, { on }: Answers) => {
    if (goesOn) on.continueEmit();
    return { result: Promise.resolve() };
  }) as never);
  await refuse(refusal);

  await handoff.changePickupMethod(curbside);

  // The type shown and the type in the basket must agree, also after a declined offer, when the
  // pending choice gives way to pickup again.
  expect([handoff.orderType(), basket().handoffType, basket().items[0].name]).toEqual([
    handoffType,
    handoffType,
    product,
  ]);
  expect(app.inject(CheckoutMessagesService).errorMessage()).toBe(message);
});

it('leaves out a dish whose own name has a comma', async () => {
  const { app, handoff, basket } = await openCheckout();
  for (const drink of ['Apple, Pear & Quince Cider', 'Tannery Lager']) await addProduct(app, drink);
  // Not awaited yet, because the change ends only after the dialog is answered, and the test would
  // hang here.
  const change = handoff.changePickupMethod(driveThru);
  await vi.waitFor(() => expect(dialogText()).toContain('Continue to'));
  const names = [...document.querySelectorAll('ngb-modal-window li')].map(({ textContent }) => textContent);
  // Split at its commas, the refusal has three parts. All three joined match no dish, the first
  // two joined give the cider, and the search goes on with the lager alone.
  expect(names).toEqual(['Apple, Pear & Quince Cider', 'Tannery Lager']);
  await press('Continue');
  await change;
  expect(basket()).toMatchObject({
    handoffType: driveThru,
    items: [{ name: 'The Brinworth' }, { name: 'Smokehouse Burger' }],
  });
});

it('changes all the same if the rest is too little for a coupon, and says so', async () => {
  const { app, handoff, basket } = await openCheckout();
  // Added while both products are in the basket. The burger alone is worth too little for it.
  await run(app, new AddPromoCode('HELLO5'));
  vi.spyOn(app.inject(DialogService), 'open').mockImplementation((async (_: unknown, { on }: Answers) => {
    on.continueEmit();
    return { result: Promise.resolve() };
  }) as never);
  await refuse('The Brinworth are not available for drive-thru');

  await handoff.changePickupMethod(driveThru);

  // Validation fails once The Brinworth is gone, but `continueWithout` holds that failure back
  // until the handoff is set. Hence both the new type and the message.
  expect(basket()).toMatchObject({ handoffType: driveThru, items: [{ name: 'Smokehouse Burger' }] });
  expect(app.inject(CheckoutMessagesService).errorMessage()).toContain('orders of $15 and more');
});

it('says that the order has expired, and not that the guest should check the details', async () => {
  const { app, handoff } = await openCheckout();
  // The app still holds its order in the store, while the backend no longer knows it.
  await tellBackend('reset');

  await handoff.changePickupMethod(curbside);

  expect(app.inject(CheckoutMessagesService).errorMessage()).toBe(
    'Your order has expired. Please start a new one.',
  );
});

it("sends the driver to each address with its own instructions, and takes back the guest's", async () => {
  const { app, handoff } = await openCheckout({ handoffType: delivery, address: home });
  const { specialInstruction } = handoff;
  expect([specialInstruction.value, handoff.changedDelivery]).toEqual(['Blue door', null]);

  // Setting a value from code leaves a control pristine, and a pristine field is overwritten at
  // the next update of the order.
  specialInstruction.markAsDirty();
  specialInstruction.setValue('Ring twice');
  await run(app, new AddTip(4));
  await run(app, new UpdateDelivery({ ...home, address2: 'Apt 4' }));
  await run(app, new StartOrderForDelivery(oldMarket, HandoffType.dispatch, { ...home, address2: 'Apt 5' }));
  // Only `address1` and the instructions decide whether typed text is dropped. Both stayed the
  // same through the tip, the new `address2` and the other restaurant.
  expect(specialInstruction.value).toBe('Ring twice');
  // The known text changes from "12 Ferry Lane: Blue door" to "12 Ferry Lane: Green door", so the
  // field becomes pristine and takes the new instructions.
  await run(app, new UpdateDelivery({ ...home, specialInstructions: 'Green door' }));
  expect(specialInstruction.value).toBe('Green door');
  await run(app, new UpdateDelivery({ ...home, address1: '14 Ferry Lane', specialInstructions: null }));
  expect(specialInstruction.value).toBe('');

  await run(app, new UpdateDelivery(home));
  expect(specialInstruction.value).toBe('Blue door');
  specialInstruction.setValue('');
  specialInstruction.markAsDirty();
  // An emptied field differs from "Blue door", so the result is a delivery with empty instructions
  // and not null.
  expect(handoff.changedDelivery).toMatchObject({ address1: '12 Ferry Lane', specialInstructions: '' });
});

it('leaves room for instructions also where the restaurant names no limit', async () => {
  const app = await startApp({
    brand: 'brinworth-tastyigniter',
    providers: [menuPageProviders, checkoutProviders],
  });
  await startOrder(app, { handoffType: delivery, address: home });
  expect(app.inject(HandoffService).deliveryInstructionLength()).toBe(128);
});

it.each<[string, object, OrderStart, string[], number]>([
  [
    'picked up',
    { delivery_provider: 'none' },
    { handoffType: curbside },
    ['Picking Up', 'Drive-thru', '418 Tannery Street'],
    3,
  ],
  [
    'delivered',
    { pickup_provider: 'none' },
    { handoffType: delivery, address: home },
    ['Delivery', '12 Ferry Lane', 'Apt 4', 'Change Address', 'Delivery Instructions'],
    0,
  ],
])(
  'shows all about the handoff also where orders are only %s',
  async (_way, vendors, start, texts, inputs) => {
    const data = { ...brinworth.collections.vendor_setup, ...vendors };
    // Has to be in place before `openCheckout` starts the app, which loads the vendor setup.
    await answerNext({ call: 'items/vendor_setup', status: 200, body: { data } });
    await openCheckout(start);
    const section = TestBed.createComponent(HandoffSectionComponent);
    section.detectChanges();
    const page: HTMLElement = section.nativeElement;
    // Filtering for absent texts makes a failing test list the ones that are missing.
    expect(texts.filter((text) => !page.textContent.includes(text))).toEqual([]);
    expect(page.textContent).not.toContain('Switch to');
    expect(page.querySelectorAll('input')).toHaveLength(inputs);
  },
);
