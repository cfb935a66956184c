/*
 * Drives the questions service in a started app against an order with a product in it. Each test
 * brings the guest's answers into the forms or the basket, lets the service check or send them,
 * and reads the outcome from the basket, session storage or the dispatched actions. The table's
 * number takes the longest path: it comes from the address, passes through session storage into a
 * control, and goes back when the guest types another.
 */
import { FormControl } from '@angular/forms';
import { HandoffType } from '@app/records/handoff-type';
import { SetCustomField } from '@app/actions/order.actions';
import { addProduct, oldMarket, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { QuestionsService } from './questions.service';

const { curbside, dineIn } = HandoffType;

/**
 * The service is injected only once the basket exists, and `settled()` comes before any test reads
 * its controls. `basket` is a function because each change has to be read from a new snapshot.
 */
async function openCheckout(start: Parameters<typeof startOrder>[1], path: string) {
  const app = await startApp({ path, providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, start);
  await addProduct(app);
  const questions = app.inject(QuestionsService);
  await app.settled();
  return { app, questions, basket: () => app.store.snapshot.order.order! };
}

it.each([
  ['the table that the guest has typed', ['1', '', '1', '12'], '12'],
  ['the scanned table if nothing is left of its number', ['1', ''], '15'],
  ['the scanned table if only a blank is left', ['1', ' '], '15'],
])('sends the order to %s', async (_, keys, number) => {
  const { questions } = await openCheckout(
    { handoffType: dineIn },
    '/?mode=tableside&location=101&tablenumber=15',
  );
  const table = Object.entries(questions.dineInForm.controls).find(([key]) => key.includes('table'))![1];
  expect(table.value).toBe('15');
  // Only a dirty control passes its number on to be remembered. Without this, `check()` would
  // write 15 over the typed 12.
  table.markAsDirty();
  keys.forEach((text) => table.setValue(text));
  questions.check();
  expect([table.value, sessionStorage.getItem('tablenumber')]).toEqual([number, number]);
});

it.each([
  ['tableside', 'tablenumber'],
  ['kiosk', 'kioskTable'],
])('knows the table also when the restaurant asks everybody for it (%s)', async (mode, key) => {
  const { app, questions } = await openCheckout(
    { locationID: '108' },
    `/?mode=${mode}&location=108&tablenumber=5&kiosknumber=1`,
  );
  const question = { ...questions.customFields()[0], label: 'Table Number' };
  // The service's own list leaves out questions meant only for tables once a table number is
  // remembered, so the list itself is replaced. The copied question keeps its `id`, under which
  // the answer is sent.
  Object.defineProperty(questions, 'customFields', { value: () => [question] });
  // `answerTo()` looks this control up by the label, so it needs exactly that name.
  questions.customFieldsForm.addControl(question.label, new FormControl('', { nonNullable: true }));
  // The table changes from 5 to 12 after the form was made. `sendAnswers()` has to copy the new
  // number into the control before it reads the answers.
  sessionStorage.setItem(key, '12');

  const dispatch = vi.spyOn(app.store, 'dispatch');
  await questions.sendAnswers();
  expect(dispatch).toHaveBeenCalledWith(new SetCustomField(question.id, '12'));
});

it('answers each question about a table by itself', async () => {
  const { app, questions, basket } = await openCheckout(
    { locationID: oldMarket, handoffType: dineIn },
    `/?mode=tableside&location=${oldMarket}&tablenumber=5`,
  );
  const { controls } = questions.dineInForm;
  // The question about the number of guests also begins with 5, since its label contains "table".
  expect(Object.values(controls).map(({ value }) => value)).toEqual(['', '', '5', '5']);
  controls['allergies-of-your-party'].setValue('Peanuts');
  // Being dirty, this control would have its 4 remembered as the table if the service took it for
  // the table's question. Session storage must still hold 5 at the end.
  controls['guests-at-your-table'].markAsDirty();
  controls['guests-at-your-table'].setValue('4');

  questions.check();
  await questions.sendAnswers();

  // Nobody has ticked the boxes for cutlery and a high chair.
  expect(basket().customFields!.map(({ value }) => value)).toEqual(['No', 'Peanuts', 'No', '4', '5']);
  expect([sessionStorage.getItem('tablenumber'), questions.markUnanswered()]).toEqual(['5', false]);
  expect(app.inject(CheckoutMessagesService).errorMessage()).toBe('');
});

it('takes blanks for no answer', async () => {
  const { questions, basket } = await openCheckout({ locationID: '108' }, '/');
  const [nameToCall] = questions.customFields();
  const control = questions.answerTo(nameToCall);
  // An empty answer is only sent from a dirty control. Otherwise the blank in the second round
  // would be skipped and "Ana L. " would stay in the basket.
  control.markAsDirty();
  for (const [typed, told] of [
    ['Ana L. ', 'Ana L. '],
    [' ', null],
  ]) {
    control.setValue(typed!);
    await questions.sendAnswers();
    expect(basket().customFields).toMatchObject([{ value: told }]);
  }
  expect([questions.markUnanswered(), questions.findUnasked()]).toEqual([true, [nameToCall]]);
});

it('knows the car that the guest has described before the checkout', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  const { location } = await startOrder(app, { handoffType: curbside });
  // The answer is in the basket before the service is first injected, so its constructor has to
  // take "Volvo" from there. Questions without an answer give empty text.
  await run(app, new SetCustomField(location.curbsideCustomFields![0].id, 'Volvo'));
  expect(app.inject(QuestionsService).curbsideInfo).toEqual({
    curbsideInfo: { make: 'Volvo', model: '', color: '' },
  });
});
