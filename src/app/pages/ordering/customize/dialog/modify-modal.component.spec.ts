import { TestBed } from '@angular/core/testing';
import { HandoffType } from '@app/records/handoff-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SetProduct } from '@app/actions/menu.actions';
import { run, startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { ModifyModalComponent } from './modify-modal.component';

async function openDialog(category: string, product: string) {
  const app = await startApp({ brand: 'solmasa', providers: menuPageProviders });
  const { location } = await startOrder(app, { locationID: '301' });
  await run(app, new SetProduct(location.locationID, category, product, HandoffType.pickup));
  const fixture = TestBed.createComponent(ModifyModalComponent);
  const dialog = fixture.nativeElement as HTMLElement;
  let isClosed = false;
  fixture.componentInstance.closeModal.subscribe(() => (isClosed = true));

  const button = (name: string) =>
    [...dialog.querySelectorAll('button')].find(({ textContent }) => textContent!.trim().startsWith(name))!;
  const press = async (name: string) => {
    await vi.waitFor(() => expect(button(name)).toBeDefined());
    pressAgain(button(name));
    await fixture.whenStable();
  };
  return {
    button,
    press,
    heading: () => dialog.querySelector('#dialog-title')!.textContent,
    /** Adds the product, and answers the options of its line. */
    async add() {
      await press('Add to Cart');
      await vi.waitFor(() => expect(isClosed).toBe(true));
      const [line] = app.store.snapshot.order.order!.items;
      return line.options.map(({ name }) => name);
    },
  };
}

it('leads through the choices below an option, and stops the guest while one is missing', async () => {
  const { button, press, heading, add } = await openDialog('burritos-bowls', 'burrito-bowl');
  await press('Carnitas');
  await press('With Chips And A Drink');
  expect([heading(), button('Save Choices').disabled]).toEqual(['With chips and a drink', true]);
  await press('Salsa Verde');
  await press('Horchata');
  await press('Save Choices');
  expect(heading()).toBe('Burrito Bowl');

  expect(await add()).toEqual([
    ...['Carnitas', 'Black beans', 'With chips and a drink', 'Salsa verde', 'Horchata'],
  ]);
});

it('leads from the amount of half a topping back to the toppings', async () => {
  const { press, heading, add } = await openDialog('to-share', 'fundido-for-four');
  await press('Roasted poblano');
  expect(heading()).toBe('Whole: Roasted poblano');
  await press('The Usual');
  await press('Save Choices');
  expect(heading()).toBe('Fundido for Four');
  expect(await add()).toEqual(['Whole', 'Roasted poblano', 'The usual']);
});

it('asks in the same step for what lies below a button, and leads back there', async () => {
  const { button, press, heading, add } = await openDialog('burritos-bowls', 'quesadilla-de-la-casa');
  await press('No Cheese');
  // A choice in amounts can be changed, too.
  await press('Salsa Verde');
  await press('Salsa Roja');
  await press('Large');
  expect(button('Add to Cart').disabled).toBe(true);
  await press('Roasted Poblano');
  await press('The Usual');
  await press('Save Choices');
  expect(heading()).toBe('Quesadilla de la Casa');
  const filling = ['Roasted poblano', 'The usual'];
  expect(await add()).toEqual(['Large', ...filling, 'No Cheese', 'Salsa roja']);
});
