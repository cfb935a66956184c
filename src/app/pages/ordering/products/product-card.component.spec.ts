/*
 * Checks the product card in a started app with a running order, from a press to what follows in
 * the basket, the address, the dialogs and the messages. Each test gets from openMenu a function
 * that shows cards for products of the menu, and one that reads the basket from the store. A card
 * reads its product as it initializes, so a test that delays or fails this reading arranges it
 * before the card is shown. Later results are polled with vi.waitFor, and some tests also await
 * app.settled, so that a late effect would still be noticed.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp } from '@testing/hold-up';
import { riverside, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { toasts } from '@testing/toasts';
import { ProductCardComponent } from './product-card.component';

/**
 * The order has to be started before the products are collected, because they come from the menu
 * in the store's snapshot at that moment.
 */
async function openMenu(path = '/', brand = 'brinworth') {
  const app = await startApp({ brand, path, providers: [menuPageProviders] });
  await startOrder(app, { locationID: brand === 'solmasa' ? '301' : riverside });
  const products = app.store.snapshot.menu.menu!.categories.flatMap((category) => category.products);

  // Without isListed the card gets no details and stays hidden until its own reading is done. With
  // it the name is there at once, so `loaded` then says nothing about whether the options have
  // arrived.
  const show = (name: string, isListed = false) => {
    const product = products.find((each) => each.name === name)!;
    const bindings = [
      inputBinding('productID', () => product.productID),
      inputBinding('productDetails', () => (isListed ? product : null)),
    ];
    const fixture = TestBed.createComponent(ProductCardComponent, { bindings });
    fixture.detectChanges();
    const card: HTMLElement = fixture.nativeElement;
    // Looks the buttons up at each call, since they change when the product is read again.
    const buttons = () => [...card.querySelectorAll('.actions button')].map((each) => each as HTMLElement);
    return {
      card,
      buttons,
      texts: () => buttons().map(({ textContent }) => textContent.trim()),
      loaded: () => vi.waitFor(() => expect(card.querySelector('.name')?.textContent).toBe(name)),
      // Finds a busy mark inside the card only, as querySelector never matches the element it is
      // called on. The mark on the card itself, set while a dish opens or waits for its options,
      // is what isWaiting reads.
      isBusy: () => !!card.querySelector('[aria-busy]'),
      isWaiting: () => card.ariaBusy === 'true',
      leave: () => fixture.destroy(),
    };
  };
  // An item becomes its name followed by the names of its options, for example ['Hand-Cut Fries',
  // 'To share'].
  const basket = () =>
    app.store.snapshot.order.order!.items.map(({ name, options }) => [name, ...options.map((o) => o.name)]);
  return { app, show, basket };
}

it('offers what can be added at one press', async () => {
  const { show, basket } = await openMenu();
  for (const [name, buttons] of [
    ['Skillet Cornbread', ['Add']],
    ['Harvest Chicken Bowl', []],
    ['Hand-Cut Fries', ['For one', 'To share']],
  ] as const) {
    const card = show(name);
    expect(card.card.hidden).toBe(true);
    await card.loaded();
    expect(card.texts()).toEqual(buttons);
  }

  const fries = show('Hand-Cut Fries');
  await fries.loaded();
  expect(fries.buttons()[1].ariaLabel).toBe('To share: Add Hand-Cut Fries');
  fries.buttons()[1].click();
  await vi.waitFor(() => expect(basket()).toEqual([['Hand-Cut Fries', 'To share']]));
});

it('adds at one press what comes with the dish, also the second time', async () => {
  const { show, basket } = await openMenu();
  const { loaded, buttons } = show('Burnt Caramel Shake');
  await loaded();
  const shake = ['Burnt Caramel Shake', 'Regular, 12 oz', 'Whipped cream'];
  for (const expected of [[shake], [shake, shake]]) {
    // The second press comes only after the basket shows the first shake, because the card ignores
    // presses while it is adding.
    buttons()[0].click();
    await vi.waitFor(() => expect(basket()).toEqual(expected));
  }
});

it('waits for the options after a press, and then opens the dish, or adds the one that has none', async () => {
  const { app, show, basket } = await openMenu();
  const release = holdUp(/modifiers/);
  const cards = [show('Skillet Cornbread', true), show('The Brinworth', true)];
  await Promise.all(cards.map(({ loaded }) => loaded()));
  // Both cards are pressed twice. The second press finds isOpening set and is dropped.
  for (const { card } of [...cards, ...cards]) card.click();
  await vi.waitFor(() => expect(cards.map(({ isWaiting }) => isWaiting())).toEqual([true, true]));
  release();
  await vi.waitFor(() => expect(app.inject(Router).url).toMatch(/the-brinworth.modify$/));
  // The cornbread is added although the other dish opens. Only a dish that would itself open
  // something gives way in awaitOptions.
  await vi.waitFor(() => expect(basket()).toEqual([['Skillet Cornbread']]));
  expect(cards.map(({ isWaiting }) => isWaiting())).toEqual([false, false]);
});

it('opens one dish if the options of two that were pressed arrive together', async () => {
  const { app, show } = await openMenu();
  const { url } = app.inject(Router);
  const release = holdUp(/modifiers/);
  const cards = [show('Tomato & Basil', true), show('The Brinworth', true)];
  await Promise.all(cards.map(({ loaded }) => loaded()));
  for (const { card } of cards) card.click();
  release();
  // Counts the ways in which a dish has opened: a modal, a changed address, or both. Two dishes
  // opened in these two ways would give a length of 2.
  const opened = () => [document.querySelector('ion-modal'), app.inject(Router).url !== url].filter(Boolean);
  await vi.waitFor(() => expect(opened()).toHaveLength(1));
  // The first check could pass before a second dish opens, so the count is taken again once the
  // app has come to rest.
  await app.settled();
  expect(opened()).toHaveLength(1);
});

it('orders nothing if the options can’t be read, and reads them again at the next press', async () => {
  const { app, show, basket } = await openMenu();
  await answerNext({ call: 'modifiers', count: 99 });
  const { card, loaded, isWaiting } = show('The Brinworth', true);
  await loaded();
  card.click();
  // The reading that fails when the card starts shows no message by itself. The single toast comes
  // from the press that waited for the options.
  await vi.waitFor(() => expect(toasts()).toEqual([expect.stringContaining('error loading this product')]));
  expect(isWaiting()).toBe(false);
  await answerNext({ call: 'modifiers', count: 0 });
  // The failed reading has been reset to null, so this press starts a new one instead of awaiting
  // the old failure.
  card.click();
  await vi.waitFor(() => expect(app.inject(Router).url).toMatch(/the-brinworth.modify$/));
  expect(basket()).toEqual([]);
});

it('forgets a press on a dish if the guest leaves the page, or opens something else, before its options are there', async () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  const { app, show, basket } = await openMenu();
  const { url } = app.inject(Router);
  const release = holdUp(/modifiers/);
  const [cornbread, burger] = [show('Skillet Cornbread', true), show('The Brinworth', true)];
  await Promise.all([cornbread.loaded(), burger.loaded()]);
  // The cornbread would be added without any choice, so only the destroyed card keeps its press
  // from reaching the basket. The burger's card stays, and its press is dropped because a dialog
  // has covered the page since.
  cornbread.card.click();
  cornbread.leave();
  burger.card.click();
  burger.card.querySelector<HTMLElement>('.info')!.click();
  await vi.waitFor(() => expect(dialogText()).not.toBe(''));
  release();
  // Shows that the burger's options have arrived. Before this, an unchanged address would prove
  // nothing.
  await vi.waitFor(() => expect(burger.texts()).toEqual(['Add']));
  await app.settled();
  // The pattern matches any text, so the dialog that the guest opened must still be there.
  expect([app.inject(Router).url, dialogText(), basket()]).toEqual([url, expect.stringMatching(/./), []]);
});

it('offers ready-made choices once it knows that the restaurant has all their options', async () => {
  const { show } = await openMenu('/', 'solmasa');
  const release = holdUp(/modifiers/);
  const { card, loaded, texts } = show('Queso Fundido', true);
  await loaded();
  // Presets are computed from the product that the card has read itself, never from the listed
  // details, so there is no button while the answer is held up.
  expect([texts(), !!card.querySelector('.notLoaded')]).toEqual([[], true]);
  release();
  await vi.waitFor(() => expect(texts()).toEqual(['With chorizo']));
});

it('no longer offers to add at one press what needs a choice now', async () => {
  const { show } = await openMenu();
  const card = show('The Brinworth');
  await card.loaded();
  // Has to come after the card has loaded, so that it still offers the button although the backend
  // now asks for a choice. The refusal makes the card wait for the next menu in the store and then
  // read its product again, which removes the button.
  await meanwhile('ask-more');
  card.buttons()[0].click();
  await vi.waitFor(() => expect(card.texts()).toEqual([]));
  expect(toasts()).toEqual(['Please make a choice for "How hot?".']);
});

it('shows only the pressed button as busy, ignores a second press, and enables it again after a failure', async () => {
  const { app, show, basket } = await openMenu();
  // Two cards of the same product show that the busy state belongs to the card and not to the
  // product.
  const cards = [show('Skillet Cornbread'), show('Skillet Cornbread')];
  await Promise.all(cards.map(({ loaded }) => loaded()));
  await answerNext({ call: 'products/batch', status: 400, body: { num: 1, message: 'Sold out.' } });

  cards[0].buttons()[0].click();
  await vi.waitFor(() => expect(cards.map(({ isBusy }) => isBusy())).toEqual([true, false]));
  // Were this press not ignored, a second addition would leave another message or an item in the
  // basket.
  cards[0].buttons()[0].click();
  await vi.waitFor(() => expect(cards[0].isBusy()).toBe(false));
  await app.settled();
  expect([toasts(), basket()]).toEqual([['Sold out.'], []]);

  // Presses the card instead of its button. Cornbread has nothing to customize, so this adds it
  // too, provided that the failure has ended the busy state.
  cards[0].card.click();
  await vi.waitFor(() => expect(basket()).toEqual([['Skillet Cornbread']]));
});

it('shows each card as busy until its own product is added', async () => {
  const { show, basket } = await openMenu();
  const cards = [show('Skillet Cornbread'), show('Onion Rings')];
  await Promise.all(cards.map(({ loaded }) => loaded()));
  const release = holdUp(/products\/batch/);
  cards.forEach(({ buttons }) => buttons()[0].click());
  await vi.waitFor(() => expect(cards.map(({ isBusy }) => isBusy())).toEqual([true, true]));
  release();
  await vi.waitFor(() => expect(basket()).toHaveLength(2));
  await vi.waitFor(() => expect(cards.map(({ isBusy }) => isBusy())).toEqual([false, false]));
});

it('tells guests only once that they are too young', async () => {
  const { show, basket } = await openMenu();
  const { card, loaded, buttons } = show('Tannery Lager');
  await loaded();
  buttons()[0].click();
  await press('No');
  // The comparison is with the whole list, so a further message from the card about the same
  // refusal would fail here. The card stays silent on an AgeRefusal.
  await vi.waitFor(() => expect(toasts()).toEqual(['You must be 21 or older to order this item.']));
  await vi.waitFor(() => expect(card.querySelector('[aria-busy]')).toBeNull());
  expect(basket()).toEqual([]);
});

it('tells about a product at a kiosk, without adding it or leaving the keyboard behind', async () => {
  const { show, basket } = await openMenu('/?mode=kiosk&location=101&kiosknumber=1');
  const { card, loaded, isBusy } = show('Skillet Cornbread');
  await loaded();
  // The button lies within the card, whose own click would add the cornbread. openInfoModal stops
  // the event from getting there.
  card.querySelector<HTMLElement>('.info')!.click();
  await vi.waitFor(() => expect(dialogText()).not.toBe(''));
  await vi.waitFor(() => expect(document.activeElement!.id).toBe('dialog-title'));
  expect([isBusy(), basket()]).toEqual([false, []]);
});

it('shows the placeholder instead of a picture that cannot be loaded', async () => {
  const { show } = await openMenu();
  const { card, loaded } = show('Skillet Cornbread');
  await loaded();
  const picture = card.querySelector<HTMLImageElement>('.picture img')!;
  picture.dispatchEvent(new Event('error'));
  // Nothing is awaited after the event, so the picture has to be replaced within its error
  // handler.
  expect(picture.src).toContain('600x600');
});

it('describes a product on a tablet, where nothing can be hovered, without adding it', async () => {
  // The card asks matchMedia once, while it is constructed, so the stub must be in place before
  // the card is shown.
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  const { app, show, basket } = await openMenu();
  const { card, loaded } = show('Skillet Cornbread');
  await loaded();
  card.querySelector<HTMLElement>('.info')!.click();
  await vi.waitFor(() => expect(dialogText()).toContain('salted honey butter'));
  await app.settled();
  expect(basket()).toEqual([]);
});
