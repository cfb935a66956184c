/*
 * Checks how long entries typed at the checkout survive. A visit is a child injector with the
 * checkout's providers: the test types into its forms, destroys it as leaving the page would, and
 * builds another to see what comes back. Between visits, store actions change the order or the
 * user.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SetOrCreateOrder, StartOrderForDelivery, UpdateDelivery } from '@app/actions/order.actions';
import { InitializeUser, SignIn } from '@app/actions/user.actions';
import { addProduct, home, oldMarket, riverside, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { checkoutProviders } from './checkout.providers';
import { ContactService } from './contact/contact.service';
import { HandoffService } from './handoff/handoff.service';
import { QuestionsService } from './questions/questions.service';

const startDelivery = (app: TestApp) => startOrder(app, { handoffType: HandoffType.delivery, address: home });

const signIn = (app: TestApp) => run(app, new SignIn('ana+typed@example.com', 'sample-password'));

it.each<[string, string, (app: TestApp) => Promise<unknown>, (app: TestApp) => Promise<unknown>]>([
  ['guest', 'there is another basket', async () => {}, startDelivery],
  [
    'member',
    'the sign-out',
    signIn,
    // Another tab, in which the basket is the same.
    (app) => {
      localStorage.clear();
      return run(app, new InitializeUser());
    },
  ],
])('keeps what a %s has typed until %s', async (who, _end, begin, end) => {
  const app = await startApp({ providers: [menuPageProviders] });
  // Runs before the order is started, so the member is signed in by then. For the guest it does
  // nothing.
  await begin(app);
  await startDelivery(app);
  await addProduct(app);
  await app.settled();
  // The checkout fills in a member's first name before anything is typed; a guest starts with an
  // empty field.
  const name = who === 'member' ? 'Ana' : '';
  const visit = () => {
    const page = createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
    const { userForm } = page.get(ContactService);
    const { specialInstruction } = page.get(HandoffService);
    const { curbsideForm } = page.get(QuestionsService);
    const controls = [userForm.controls.firstName, specialInstruction, curbsideForm.controls['make']];
    // `texts` reads the controls at the time of the call, so one visit can be checked before and
    // after typing. `leave` ends the subscriptions that are tied to the injector.
    return { controls, texts: () => controls.map(({ value }) => value), leave: () => page.destroy() };
  };

  const first = visit();
  expect(first.texts()).toEqual([name, 'Blue door', '']);
  ['Ana', 'Ring twice', 'Volvo'].forEach((text, i) => {
    // Has to come before `setValue`, which emits at once: `follow` keeps a value only if the form
    // is dirty at that moment. Marking a control also marks the group around it.
    first.controls[i].markAsDirty();
    first.controls[i].setValue(text);
  });
  first.leave();
  const second = visit();
  expect(second.texts()).toEqual(['Ana', 'Ring twice', 'Volvo']);
  second.leave();

  await end(app);
  await app.settled();
  // Even the member's name is empty now, and the instruction is back at the text it had before
  // typing.
  expect(visit().texts()).toEqual(['', 'Blue door', '']);
});

it('keeps the instructions for an address that was chosen at the checkout until it gets others', async () => {
  const app = await startApp({ providers: [menuPageProviders] });
  await startOrder(app);
  await addProduct(app);
  const visit = () => createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
  const first = visit();
  const { specialInstruction } = first.get(HandoffService);
  // The switch to delivery happens while the first visit is still open, so its control has to live
  // through the change before the guest types.
  await run(app, new StartOrderForDelivery(riverside, HandoffType.delivery, home));
  specialInstruction.markAsDirty();
  specialInstruction.setValue('Ring twice');
  first.destroy();

  const second = visit();
  expect(second.get(HandoffService).specialInstruction.value).toBe('Ring twice');
  second.destroy();
  // Same address, but with new instructions, and these win over the typed ones.
  await run(app, new UpdateDelivery({ ...home, specialInstructions: 'Green door' }));
  expect(visit().get(HandoffService).specialInstruction.value).toBe('Green door');
});

it('keeps what was typed before the order moved to another restaurant', async () => {
  const app = await startApp({ providers: [menuPageProviders] });
  await startOrder(app);
  await addProduct(app);
  const visit = () => createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
  const first = visit();
  const { firstName } = first.get(ContactService).userForm.controls;
  firstName.markAsDirty();
  firstName.setValue('Ana');
  first.destroy();

  // The first visit is gone by now, so the name can come back only from what was kept, and
  // `restore` accepts that only under the ID of the current basket.
  await run(app, new SetOrCreateOrder(oldMarket, HandoffType.pickup));
  expect(visit().get(ContactService).userForm.value.firstName).toBe('Ana');
});
