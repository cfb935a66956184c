/*
 * Orders the dishes of several brands with random choices, to find combinations that break a rule.
 * The first test presses cards on a `Composition` without a page, checks the limits after each
 * press, sends the dish, then opens the new line again and saves it unchanged. The second compares
 * two ways to add an untouched dish. Both go through the store of a started app, so prices and
 * lines are those of the order and not of the test.
 */
import { TestBed } from '@angular/core/testing';
import { SetProduct } from '@app/actions/menu.actions';
import { AddToOrder, UpdateOrderItem } from '@app/actions/order.actions';
import { toOrderItem } from '@app/core/utility/order-item';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { MenuService } from '@app/pages/ordering/menu.service';
import { OrderItem } from '@app/records/order-item';
import { OptionGroup, Product } from '@app/records/product';
import { run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { Whim } from '@testing/whim';
import { firstValueFrom } from 'rxjs';
import { Composition } from './composition';
import { needsChoice } from './rules/completion';
import { countOf, isOrdered } from './rules/limits';

/** Presses any card in these groups, or its stepper. */
function press(composition: Composition, groups: OptionGroup[], whim: Whim): void {
  const group = whim.oneOf(groups);
  const option = whim.oneOf(group.options);
  // Read anew for each press, as an earlier choice can change what is still allowed.
  const { least, most, isCounted, isShutOut } = countOf(option, group, composition.chosen());
  if (option.isSelected && isCounted && whim.below(2)) {
    // Keeps the quantity within the limits: with `least` 1, `most` 2 and a draw of 2, `min(3, 2)`
    // gives 2. If `most` is below `least`, `least` wins.
    composition.count({ option, quantity: Math.max(Math.min(least + whim.below(3), most), least) });
    return;
  }
  // Two presses are left out: on a half-and-half option that is already selected, and on a counted
  // option that is shut out.
  const isDead = option.isSelected ? group.displayType === 'half-and-half' : isShutOut && isCounted;
  if (isDead) return;
  // The earliest choice is replaced, so no two are made at the same time.
  vi.setSystemTime(Date.now() + 1);
  composition.click({ option, quantity: isCounted && most > 1 ? 1 + whim.below(2) : 1 });
}

/**
 * Gives a fresh composition per call, so no choice passes from one dish to the next. Without a
 * line it starts with what the product itself preselects.
 */
function compose(product: Product, line?: OrderItem): Composition {
  const composition = TestBed.runInInjectionContext(() => new Composition());
  composition.start(product, { line });
  return composition;
}

/** The groups from which too much is sent. Vendors count a group once, even if it opens below several options. */
function overfull(composition: Composition): string[] {
  const groups = composition.groups();
  return groups
    .filter(({ optionGroupID, maxAllowed }) => {
      const copies = groups.filter((other) => other.optionGroupID === optionGroupID);
      const sent = copies.flatMap(({ options }) => options.filter(isOrdered));
      // The set counts an option once, even if several copies of the group send it. With a
      // `maxAllowed` of 2, copies that send A and B, and B, give 2 and pass; a C in one of them
      // gives 3 and is reported. A limit of 0 or none is no limit.
      return maxAllowed && new Set(sent.map(({ optionID }) => optionID)).size > maxAllowed;
    })
    .map(({ name }) => name);
}

it.each([
  ['brinworth', '101'],
  ['brinworth-itwercs', '101'],
  ['brinworth-novadine', '101'],
  ['brinworth-tastyigniter', '101'],
  ['solmasa', '301'],
])('at %s every dish keeps to its limits, and stays as it was chosen', async (brand, locationID) => {
  // Fakes the date alone, so `press` can move the clock while timers and promises of the app run
  // as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  const app = await startApp({ brand });
  const { handoffType } = await startOrder(app, { locationID });
  const whim = new Whim();
  const dishes = app.store.snapshot.menu.menu!.categories.flatMap(({ products }) => products);

  for (const { name, categoryID, productID } of dishes.filter((dish) => dish.currentlyAvailable)) {
    const { menu } = await run(app, new SetProduct(locationID, categoryID!, productID, handoffType));
    const product = menu.selectedProduct!;
    const composition = compose(product);
    // Leaves out hidden groups, except half-and-half ones, which are pressed even if they are
    // hidden.
    const shown = () =>
      composition.groups().filter((group) => !group.hideOnEdit || group.displayType === 'half-and-half');
    // Makes 60 presses anywhere, then goes on only in groups that still need a choice, until the
    // dish can be ordered. A dish without groups gets no press.
    for (let presses = 0; shown().length && (presses < 60 || shown().some(needsChoice)); presses++) {
      press(composition, presses < 60 ? shown() : shown().filter(needsChoice), whim);
      expect(overfull(composition), name).toEqual([]);
    }

    const { price } = composition;
    const quantity = composition.quantity();
    // Orders one more than the composition starts with, so the quantity is tested, too: at a price
    // of 500 and a quantity of 1, the line must have 2 and a total of 1000.
    const added = await run(app, new AddToOrder(toOrderItem(product, composition.chosen(), quantity + 1)));
    const line = added.order.order!.items.at(-1)!;
    expect(line, name).toMatchObject({ quantity: quantity + 1, totalCents: (quantity + 1) * price });

    // Nothing is pressed this time. The choices are restored from the line alone, so one that gets
    // lost on the way makes the updated line differ.
    const edited = compose(product, line);
    const item = toOrderItem(product, edited.chosen(), edited.quantity(), line.orderItemID);
    const updated = await run(app, new UpdateOrderItem(item, edited.quantity()));
    // Some vendors give the line another id.
    const { orderItemID } = updated.order.order!.items.at(-1)!;
    expect(updated.order.order!.items.at(-1), name).toEqual({ ...line, orderItemID });
  }
});

it.each(['brinworth', 'brinworth-itwercs', 'brinworth-novadine', 'brinworth-tastyigniter'])(
  'at %s "Add" orders what the page of the dish would',
  async (brand) => {
    const app = await startApp({ brand, providers: menuPageProviders });
    await startOrder(app);
    const menus = app.inject(MenuService);
    // Drops the ID, as two lines of the same dish differ in it.
    const lastLine = () => ({ ...app.store.snapshot.order.order!.items.at(-1)!, orderItemID: null });
    const dishes = app.store.snapshot.menu.menu!.categories.flatMap(({ products }) => products);

    for (const { name, categoryID, productID } of dishes.filter((dish) => dish.currentlyAvailable)) {
      const product = await firstValueFrom(menus.getProduct(categoryID, productID));
      // Dishes that must be customized first, and alcohol, aren't compared.
      if (product.requiresModification || product.isAlcohol) continue;
      const composition = compose(product);
      await run(app, new AddToOrder(toOrderItem(product, composition.chosen(), composition.quantity())));
      // Has to be read before the second dish is added, because `lastLine` looks at the current
      // order.
      const expected = lastLine();
      await firstValueFrom(menus.addProductToCart(product));
      expect(lastLine(), name).toEqual(expected);
    }
  },
);
