/*
 * Checks the menu state in a started app: what it loads, what it clears at once, and what it does
 * with late or failed answers. openMenu() gives access to the slice and to dispatching, while
 * answerNext() and holdBack() decide how and when the vendor answers. Spies on fetch are taken off
 * after each test.
 */
import { HandoffType } from '@app/records/handoff-type';
import { SetCategory, SetMenu, SetProduct } from '@app/actions/menu.actions';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { TestBed } from '@angular/core/testing';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { firstValueFrom } from 'rxjs';

const { pickup } = HandoffType;

async function openMenu() {
  const { store } = await startApp();
  return {
    // A function, since the snapshot has to be read anew after every action.
    slice: () => store.snapshot.menu,
    dispatch: (action: object) => firstValueFrom(store.dispatch(action)),
  };
}

/** Holds back the vendor's answers to these calls until the returned function is called. */
function holdBack(call: string): () => void {
  // Kept before the spy takes its place, or the mock would call itself.
  const send = globalThis.fetch;
  let letThrough!: () => void;
  const held = new Promise<void>((resolve) => (letThrough = resolve));
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await send(...request);
    // The request has gone out by now, and just its answer waits. Once the promise is resolved,
    // later calls pass without delay.
    if (String(request[0]).includes(call)) await held;
    return answer;
  });
  return letThrough;
}

afterEach(() => vi.restoreAllMocks());

it('loads the menu of a restaurant, and the one for guests without', async () => {
  const { slice, dispatch } = await openMenu();
  // This menu is loaded by the state itself when the app starts, without any action from the test.
  expect(slice().staticMenu?.menuID).toBe('101');

  await dispatch(new SetMenu('old-market', pickup));

  expect(slice()).toMatchObject({ menu: { menuID: '102' }, allProductsAlwaysAvailable: false });
  expect(slice().menu?.categories[0]).toMatchObject({
    nameSlug: 'burgers-sandwiches',
    hasAvailableProducts: true,
  });
});

it('opens a category and a product by slug or id, with what can be chosen', async () => {
  const { slice, dispatch } = await openMenu();

  await dispatch(new SetCategory('101', pickup, '11'));
  const { products } = slice().selectedCategory!;
  expect(products.find(({ name }) => name === 'The Brinworth')).toMatchObject({
    canModify: true,
    requiresModification: false,
  });

  await dispatch(new SetProduct('101', 'burgers-sandwiches', 'the-brinworth', pickup));
  expect(slice().selectedProduct).toMatchObject({ productID: '1101', optionGroups: expect.any(Array) });

  const opening = dispatch(new SetProduct('101', 'burgers-sandwiches', 'no-such-burger', pickup));
  // The dispatch isn't awaited yet: the old product has to vanish at once, before the menu
  // answers.
  expect(slice().selectedProduct).toBeNull();
  await expect(opening).rejects.toThrow('This is not on the menu.');
});

it.each([
  ['says so', null],
  ['has forgotten the old one without a word', { call: 'modifiers', status: 404, body: {} }],
])(
  'opens a dish that has another id by now if the vendor %s, and asks for no other one twice',
  async (_case, answer) => {
    const { slice, dispatch } = await openMenu();
    const open = () => dispatch(new SetProduct('101', 'burgers-sandwiches', 'the-brinworth', pickup));
    await dispatch(new SetMenu('101', pickup));
    // The app still remembers the menu read above, so it asks with an outdated id first and must
    // find the dish again by its name.
    await meanwhile('publish-menu');
    if (answer) await answerNext(answer);
    await open();
    expect(slice().selectedProduct?.name).toBe('The Brinworth');

    // Makes the app read the menu again, so the ids it asks with are current. After the refusal
    // the new menu gives the same ids, and the first failure is passed on without another request
    // for the dish.
    TestBed.inject(OutdatedMenu).next();
    await answerNext({ call: 'modifiers', status: 400 });
    await expect(open()).rejects.toMatchObject({ status: 400 });

    const asked = vi.spyOn(globalThis, 'fetch');
    await answerNext({ call: 'modifiers', status: 503, count: 9 });
    await expect(open()).rejects.toMatchObject({ status: 503 });
    // This status doesn't suggest that the dish is gone, so the menu must not be read again.
    expect(asked.mock.calls.filter(([address]) => `${address}`.endsWith('/menu'))).toEqual([]);
  },
);

it('opens a category although the options of one dish can’t be read', async () => {
  const { slice, dispatch } = await openMenu();
  // The dish without options stays in the category as the menu lists it, so canModify isn't set.
  await answerNext({ call: 'products/1106/modifiers', status: 404, count: 9 });
  await dispatch(new SetCategory('101', pickup, 'burgers-sandwiches'));
  const { products } = slice().selectedCategory!;
  expect(products.filter(({ canModify }) => !canModify).map(({ name }) => name)).toEqual(['Garden Burger']);
});

it('drops a slow answer that something else has overtaken', async () => {
  const { slice, dispatch } = await openMenu();
  // Fills the field first, so that the check for null below proves that it was cleared.
  await dispatch(new SetMenu('103', pickup));
  const letThrough = holdBack('restaurants/102/menu');

  const slow = [new SetMenu('102', pickup), new SetCategory('102', pickup, 'sides')].map(dispatch);
  expect(slice().menu).toBeNull();
  await dispatch(new SetCategory('101', pickup, 'burgers-sandwiches'));
  letThrough();
  // Overtaken actions still have to end, and only then is it certain that they wrote nothing.
  await Promise.all(slow);

  expect(slice()).toMatchObject({
    menu: { menuID: '101' },
    selectedCategory: { nameSlug: 'burgers-sandwiches' },
  });
});
