import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { DialogService } from '@app/core/ui/dialog.service';
import { HandoffType } from '@app/records/handoff-type';
import { AddPromoCode, AddTip, SetCustomField, UpdateDelivery } from '@app/actions/order.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { addProduct, home, oldMarket, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { HandoffSectionComponent } from './handoff-section.component';
import { HandoffService } from './handoff.service';

const { pickup, curbside, driveThru, dineIn, delivery } = HandoffType;

interface Answers {
  on: { continueEmit(): void };
}

async function openCheckout(start: Parameters<typeof startOrder>[1] = {}, path = '/') {
  const app = await startApp({ path, providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, start);
  await addProduct(app);
  await addProduct(app, 'Smokehouse Burger');
  const handoff = app.inject(HandoffService);
  await app.settled();
  return { app, handoff, basket: () => app.store.snapshot.order.order! };
}
const refuse = (message: string) =>
  answerNext({ call: 'PUT .*deliverymode', status: 400, body: { code: 1, num: 1, message } });

it('ends with the last of several quick choices', async () => {
  const { app, handoff, basket } = await openCheckout();
  const shown = new Set<HandoffType>();
  app.store.select(({ order }) => order.order).subscribe(() => shown.add(handoff.orderType()));
  shown.clear();

  await refuse('The Brinworth are not available for curbside');
  await Promise.all([handoff.changePickupMethod(curbside), handoff.changePickupMethod(driveThru)]);

  expect([...shown, basket().handoffType]).toEqual([driveThru, driveThru]);
});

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
  vi.spyOn(app.inject(DialogService), 'open').mockImplementation((async (_: unknown, { on }: Answers) => {
    if (goesOn) on.continueEmit();
    return { result: Promise.resolve() };
  }) as never);
  await refuse(refusal);

  await handoff.changePickupMethod(curbside);

  expect([handoff.orderType(), basket().handoffType, basket().items[0].name]).toEqual([
    handoffType,
    handoffType,
    product,
  ]);
  expect(app.inject(CheckoutMessagesService).errorMessage()).toBe(message);
});

it('changes all the same if the rest is too little for a coupon, and says so', async () => {
  const { app, handoff, basket } = await openCheckout();
  await run(app, new AddPromoCode('HELLO5'));
  vi.spyOn(app.inject(DialogService), 'open').mockImplementation((async (_: unknown, { on }: Answers) => {
    on.continueEmit();
    return { result: Promise.resolve() };
  }) as never);
  await refuse('The Brinworth are not available for drive-thru');

  await handoff.changePickupMethod(driveThru);

  expect(basket()).toMatchObject({ handoffType: driveThru, items: [{ name: 'Smokehouse Burger' }] });
  expect(app.inject(CheckoutMessagesService).errorMessage()).toContain('orders of $15 and more');
});

it('says that the order has expired, and not that the guest should check the details', async () => {
  const { app, handoff } = await openCheckout();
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

  specialInstruction.markAsDirty();
  specialInstruction.setValue('Ring twice');
  await run(app, new AddTip(4));
  expect(specialInstruction.value).toBe('Ring twice');
  await run(app, new UpdateDelivery({ ...home, address1: '14 Ferry Lane', specialInstructions: null }));
  expect(specialInstruction.value).toBe('');

  await run(app, new UpdateDelivery(home));
  expect(specialInstruction.value).toBe('Blue door');
  specialInstruction.setValue('');
  specialInstruction.markAsDirty();
  expect(handoff.changedDelivery).toMatchObject({ address1: '12 Ferry Lane', specialInstructions: '' });
});

it.each([
  ['the table that the guest has typed', ['1', '', '1', '12'], '12'],
  ['the scanned table if nothing is left of its number', ['1', ''], '15'],
])('sends the order to %s', async (_, keys, number) => {
  const { handoff } = await openCheckout(
    { handoffType: dineIn },
    '/?mode=tableside&location=101&tablenumber=15',
  );
  const table = Object.entries(handoff.dineInForm.controls).find(([key]) => key.includes('table'))![1];
  expect(table.value).toBe('15');
  table.markAsDirty();
  keys.forEach((text) => table.setValue(text));
  handoff.check();
  expect([table.value, sessionStorage.getItem('tablenumber')]).toEqual([number, number]);
});

it.each([
  ['tableside', 'tablenumber'],
  ['kiosk', 'kioskTable'],
])('knows the table also when the restaurant asks everybody for it (%s)', async (mode, key) => {
  const { app, handoff } = await openCheckout({}, `/?mode=${mode}&location=101&tablenumber=5&kiosknumber=1`);
  const question = { ...handoff.customFields()[0], label: 'Table Number' };
  Object.defineProperty(handoff, 'customFields', { value: () => [question] });
  handoff.customFieldsForm.addControl(question.label, new FormControl('', { nonNullable: true }));
  sessionStorage.setItem(key, '12');

  const dispatch = vi.spyOn(app.store, 'dispatch');
  await handoff.sendAnswers();
  expect(dispatch).toHaveBeenCalledWith(new SetCustomField(question.id, '12'));
});

it('answers each question about a table by itself', async () => {
  const { app, handoff, basket } = await openCheckout(
    { locationID: oldMarket, handoffType: dineIn },
    `/?mode=tableside&location=${oldMarket}&tablenumber=5`,
  );
  const { controls } = handoff.dineInForm;
  expect(Object.values(controls).map(({ value }) => value)).toEqual(['', '', '5', '5']);
  controls['allergies-of-your-party'].setValue('Peanuts');
  controls['guests-at-your-table'].markAsDirty();
  controls['guests-at-your-table'].setValue('4');

  handoff.check();
  await handoff.sendAnswers();

  // Nobody has ticked the boxes for cutlery and a high chair.
  expect(basket().customFields!.map(({ value }) => value)).toEqual(['No', 'Peanuts', 'No', '4', '5']);
  expect([sessionStorage.getItem('tablenumber'), handoff.markUnanswered()]).toEqual(['5', false]);
  expect(app.inject(CheckoutMessagesService).errorMessage()).toBe('');
});

it('knows the car that the guest has described before the checkout', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  const { location } = await startOrder(app, { handoffType: curbside });
  await run(app, new SetCustomField(location.curbsideCustomFields![0].id, 'Volvo'));
  expect(app.inject(HandoffService).curbsideInfo).toEqual({
    curbsideInfo: { make: 'Volvo', model: '', color: '' },
  });
});

it('asks for the car also where a brand leaves no choice of how to get the order', async () => {
  const data = { ...brinworth.collections.vendor_setup, delivery_provider: 'none' };
  await answerNext({ call: 'items/vendor_setup', status: 200, body: { data } });
  await openCheckout({ handoffType: curbside });
  const section = TestBed.createComponent(HandoffSectionComponent);
  section.detectChanges();
  const page: HTMLElement = section.nativeElement;
  expect(page.textContent).not.toContain('Picking Up');
  expect(page.querySelectorAll('input')).toHaveLength(3);
});
