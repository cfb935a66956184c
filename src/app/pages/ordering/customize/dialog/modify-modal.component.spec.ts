/*
 * Presses the buttons of the customization dialog as a guest would, and compares what ends up in
 * the basket. The first tests create the component on its own, with the product already selected
 * in the store, and follow the steps between an option and the choices below it. The later ones
 * let the app open the dialog for a basket line, so they look for it in the whole document. They
 * cover refusals, a menu published anew, a dish that can't be read and an answer that comes late.
 */
import { TestBed } from '@angular/core/testing';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { HandoffType } from '@app/records/handoff-type';
import { ProductOpenerService } from '@app/pages/ordering/customize/product-opener.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SetMenu, SetProduct } from '@app/actions/menu.actions';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { answerNext } from '@testing/answer-next';
import { dialogText } from '@testing/dialogs';
import { holdUp } from '@testing/hold-up';
import { addProduct, run, startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { toasts } from '@testing/toasts';
import { ModifyModalComponent } from './modify-modal.component';

async function openDialog(category: string, product: string) {
  const app = await startApp({ brand: 'solmasa', providers: menuPageProviders });
  const { location } = await startOrder(app, { locationID: '301' });
  await run(app, new SetProduct(location.locationID, category, product, HandoffType.pickup));
  const fixture = TestBed.createComponent(ModifyModalComponent);
  const dialog = fixture.nativeElement as HTMLElement;
  let isClosed = false;
  // No dialog service surrounds the component here, so the wish to close is merely noted, and
  // `add` waits for it.
  fixture.componentInstance.closeModal.subscribe(() => (isClosed = true));

  // Compares the start of the text, so a button is also found if more follows its name.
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
  // The salsa and the drink below this option are still missing, which is why saving is disabled.
  expect([heading(), button('Save Choices').disabled]).toEqual(['With chips and a drink', true]);
  await press('Salsa Verde');
  await press('Horchata');
  await press('Save Choices');
  expect(heading()).toBe('Burrito Bowl');

  // Black beans are in the line though nobody pressed them. The line also has its own spelling:
  // the button says "Salsa Verde", the option "Salsa verde".
  expect(await add()).toEqual([
    ...['Carnitas', 'Black beans', 'With chips and a drink', 'Salsa verde', 'Horchata'],
  ]);
});

it('leads from the amount of half a topping back to the toppings', async () => {
  const { press, heading, add } = await openDialog('to-share', 'fundido-for-four');
  // "Whole" is never pressed, yet it comes first in the heading and in the line, so it has to be
  // chosen without the guest.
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
  // Replaces the first salsa, so the line must hold Salsa roja alone.
  await press('Salsa Roja');
  await press('Large');
  expect(button('Add to Cart').disabled).toBe(true);
  await press('Roasted Poblano');
  await press('The Usual');
  await press('Save Choices');
  expect(heading()).toBe('Quesadilla de la Casa');
  const filling = ['Roasted poblano', 'The usual'];
  // The order isn't that of the presses: Large was pressed after the cheese and the salsa, but
  // comes first, with its filling right behind it.
  expect(await add()).toEqual(['Large', ...filling, 'No Cheese', 'Salsa roja']);
});

describe('the dialog of a line', () => {
  async function edit(brand = 'brinworth') {
    const app = await startApp({ brand, providers: menuPageProviders });
    await startOrder(app);
    const [line] = (await addProduct(app, 'Hot Honey Chicken Sandwich')).items;
    await app.inject(CartService).editItemClick(line);
    await vi.waitFor(() => expect(dialogText()).toContain('Update Item'));
    const press = (name: string) =>
      vi.waitFor(() => {
        const buttons = document.querySelectorAll<HTMLElement>('ngb-modal-window button:not([aria-busy])');
        // A label for screen readers wins over the text, and the name has to match in full, unlike
        // in `openDialog`.
        const isNamed = ({ ariaLabel, textContent }: Element) => (ariaLabel ?? textContent!.trim()) === name;
        pressAgain([...buttons].find(isNamed)!);
      });
    // `items` is a function because an update replaces the snapshot; a list taken here would still
    // show the line as it was before.
    return { app, press, items: () => app.store.snapshot.order.order!.items };
  }

  it.each([
    ['brinworth', 'publish-menu'],
    ['brinworth-novadine', 'publish-menu'],
    ['brinworth-novadine', 'raise-price'],
  ] as const)('changes that at the next press after a refusal (%s, %s)', async (brand, change) => {
    const { app, press, items } = await edit(brand);
    await press('One more');
    await meanwhile(change, { brand, dish: 'Hot Honey Chicken Sandwich' });
    // The refusal of a raised price is prepared here, for the next request that adds an item. For
    // a published menu none is prepared, so it has to come from the backend itself.
    if (change === 'raise-price') await answerNext({ call: 'POST .*/orders/[^/]+/items', status: 400 });
    await press('Update Item');
    await vi.waitFor(() => expect(toasts()).toHaveLength(1));
    // After a refusal the product is read again, and the second press has to work with that new
    // copy.
    await app.settled();
    await press('Update Item');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    // One unit and one more make 2. The quantity has survived the new reading, and the second
    // attempt has changed the line instead of adding another.
    expect(items()).toMatchObject([{ quantity: 2 }]);
  });

  it.each(['brinworth', 'brinworth-novadine', 'brinworth-tastyigniter', 'brinworth-itwercs'])(
    'opens at the first press with its choices if the menu was published anew (%s)',
    async (brand) => {
      const { app, press, items } = await edit(brand);
      // Pickles are chosen at first, so this press takes them off. They must not come back when
      // the line is opened again, while the untouched Brioche must still be marked.
      await press('Pickles');
      await press('Update Item');
      await vi.waitFor(() => expect(dialogText()).toBe(''));
      // After a reload the app has read the menu, but not the dish.
      app.inject(OutdatedMenu).next();
      await run(app, new SetMenu('101', HandoffType.pickup));
      // Comes after the menu was read, so what the store knows is already outdated when the line
      // is opened.
      await meanwhile('publish-menu', { brand });

      // The first round leaves the line alone, the second saves it, so opening is tried twice and
      // saving once after the new menu.
      for (const end of ['Close', 'Update Item']) {
        await app.inject(CartService).editItemClick(items()[0]);
        await vi.waitFor(() => expect(dialogText()).toContain('Update Item'));
        const chosen = [...document.querySelectorAll('ngb-modal-window [aria-pressed=true]')];
        const names = chosen.map(({ textContent }) => textContent!.trim());
        expect(names).toContain('Brioche');
        expect(names).not.toContain('Pickles');
        await press(end);
        await vi.waitFor(() => expect(dialogText()).toBe(''));
      }
      // One message is from the update before the loop and one from its second round. Closing adds
      // none, and neither does a refusal.
      expect(toasts()).toEqual(['Item updated', 'Item updated']);
    },
  );

  it.each([404, 500])('closes if the dish can’t be read (%s)', async (status) => {
    const { app, press, items } = await edit();
    await press('Close');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    app.inject(OutdatedMenu).next();
    await answerNext({ call: 'GET .*/modifiers', status, count: 9 });
    await app.inject(CartService).editItemClick(items()[0]);
    // `ModifyDialogService` tells the failure when reading fails, and then closes the dialog
    // without a second message.
    await vi.waitFor(() => expect(toasts()).toHaveLength(1));
    await vi.waitFor(() => expect(dialogText()).toBe(''));
  });

  it('doesn’t come back in place of another dish when it is refused late', async () => {
    const { app, press } = await edit();
    // Keeps the refusal back until `release`, when the guest has long closed this dialog and
    // opened another dish.
    const release = holdUp(/products.batch/);
    await answerNext({ call: 'PUT .*/products/batch', status: 400 });
    await press('Update Item');
    await press('Close');
    await vi.waitFor(() => expect(dialogText()).toBe(''));

    const { categories } = app.store.snapshot.menu.menu!;
    const opener = app.inject(ProductOpenerService);
    await opener.setProduct(categories[0].products[0], categories[0].nameSlug!);
    opener.useWebCustomizationModal();
    await vi.waitFor(() => expect(dialogText()).toContain('The Brinworth'));
    release();
    await vi.waitFor(() => expect(toasts()).toHaveLength(1));
    // The message shows that the refusal has arrived, but reading the dish again would come after
    // it. Without this wait the check could pass before the wrong dish had a chance to appear.
    await app.settled();
    expect(dialogText()).toContain('The Brinworth');
  });
});
