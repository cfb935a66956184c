import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SignIn } from '@app/actions/user.actions';
import { addProduct, home, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { checkoutProviders } from './checkout.providers';
import { ContactService } from './contact/contact.service';
import { HandoffService } from './handoff/handoff.service';

const startDelivery = (app: TestApp) => startOrder(app, { handoffType: HandoffType.delivery, address: home });

it.each([
  ['there is another basket', startDelivery],
  [
    'somebody signs in',
    async (app: TestApp) => {
      await run(app, new SignIn('ana+typed@example.com', 'sample-password'));
      await app.settled();
    },
  ],
])('keeps what a guest has typed until %s', async (_end, end) => {
  const app = await startApp({ providers: [menuPageProviders] });
  await startDelivery(app);
  await addProduct(app);
  const visit = () => {
    const page = createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
    const { userForm } = page.get(ContactService);
    const { specialInstruction, curbsideForm } = page.get(HandoffService);
    const controls = [userForm.controls.firstName, specialInstruction, curbsideForm.controls['make']];
    return { controls, texts: () => controls.map(({ value }) => value), leave: () => page.destroy() };
  };

  const first = visit();
  expect(first.texts()).toEqual(['', 'Blue door', '']);
  ['Ana', 'Ring twice', 'Volvo'].forEach((text, i) => {
    first.controls[i].markAsDirty();
    first.controls[i].setValue(text);
  });
  first.leave();
  const second = visit();
  expect(second.texts()).toEqual(['Ana', 'Ring twice', 'Volvo']);

  await end(app);
  second.leave();
  expect(visit().texts().slice(1)).toEqual(['Blue door', '']);
});
