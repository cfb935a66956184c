/*
 * Drives the app through its drawn page and compares what the guest sees with the order line that
 * results. The enter function starts the app and an order for one kind of screen, and its open
 * function brings up a dish. Tests then press controls by name, or at random from a fixed seed,
 * and read choices and price back from the DOM. That reading has to happen before the add button
 * is pressed, since it is the drawing at that moment that the new line must match.
 */
import { ToastService } from '@app/core/messages/toast.service';
import { ProductOpenerService } from '@app/pages/ordering/customize/product-opener.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { categorySlug } from '@app/records/menu';
import { drawChanges } from '@testing/draw-changes';
import { visit } from '@testing/group-pages';
import { startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { Whim } from '@testing/whim';

type Screen = 'phone' | 'desktop' | 'kiosk' | 'table' | 'dialog' | 'sheet';

/**
 * Screens without an entry here start with no mode in the address.
 */
const modes: Partial<Record<Screen, string>> = { kiosk: 'mode=kiosk', table: 'mode=tableside&tablenumber=5' };
/**
 * Screens with an entry open a dish in an overlay through the opener service; the others visit the
 * dish's own page.
 */
const frames: Partial<Record<Screen, string>> = { dialog: 'ngb-modal-window', sheet: 'ion-modal' };

const all = <T extends HTMLElement>(selector: string) => [...document.querySelectorAll<T>(selector)];
const textOf = (element?: Element | null) => element?.textContent?.replace(/\s+/g, ' ').trim() ?? '';
const isOpen = (tab: Element) => tab.getAttribute('aria-expanded') === 'true';
const isPressed = (button?: Element | null) => button?.getAttribute('aria-pressed') === 'true';

/** Opens dishes of a restaurant on one kind of screen. */
async function enter(screen: Screen, brand: string, locationID: string) {
  // Set before the app starts, so that it sees the width from the beginning. Only the phone is
  // narrow; a sheet is opened at 1024, too.
  window.innerWidth = screen === 'phone' ? 390 : 1024;
  const path = `/?${modes[screen] ?? ''}&location=${locationID}`;
  const app = await startApp({ brand, path, providers: menuPageProviders });
  const { location } = await startOrder(app, { locationID });
  const opener = app.inject(ProductOpenerService);
  hurryTimers();

  return {
    app,
    // Reads the store at each call, so a test can compare the lines before and after a press.
    lines: () => app.store.snapshot.order.order!.items,
    async open(name: string) {
      const { categories } = app.store.snapshot.menu.menu!;
      const category = categories.find(({ products }) => products.some((each) => each.name === name))!;
      const dish = category.products.find((each) => each.name === name)!;
      const slug = categorySlug(category);
      if (frames[screen]) {
        // The overlay of the previous dish has to be gone, or its controls would be taken for
        // those of the new one.
        await vi.waitFor(() => expect(all(frames[screen]!)).toEqual([]));
        await opener.setProduct(dish, slug);
        if (screen === 'dialog') opener.useWebCustomizationModal();
        else await opener.useMobileCustomizationModal(dish);
      } else {
        await visit(app, `/menu/${location.slugURL}/${slug}/${dish.nameSlug}`);
      }
      // The first usable control is the sign that the dish has been drawn.
      await vi.waitFor(() => expect(buttons()).not.toEqual([]));
      return dish;
    },
  };
}

/** Everything with which the guest composes the dish, as it is drawn now. */
function buttons(): HTMLElement[] {
  const areas = ['app-option-selector', 'app-ingredient-card', '.panel li', '#scrollzone section'];
  const inAreas = areas.map((area) => `${area} :is(button, select, input)`);
  // Controls that are marked as disabled are left out, so a random press doesn't land on them.
  return all([...inAreas, '.back, ngb-modal-window [aria-label=Back]'].join()).filter(
    (each) => !each.matches('[aria-disabled=true]'),
  );
}

/** What a screen reader says about the last press. */
const said = () => textOf(document.querySelector('body > [role=status]'));

const addButton = () =>
  all<HTMLButtonElement>('app-add-bar button').find((button) => /Add to (Cart|Order)$/.test(textOf(button)));

function press(element: HTMLElement, whim = new Whim()): void {
  if (element instanceof HTMLButtonElement) {
    pressAgain(element);
  } else {
    if (element instanceof HTMLSelectElement) element.selectedIndex = whim.below(element.length);
    else if (element instanceof HTMLInputElement) element.value = `${1 + whim.below(Number(element.max))}`;
    // Setting a value from code fires no events, so both are sent by hand, in the order in which a
    // browser sends them.
    element.dispatchEvent(new Event('input'));
    element.dispatchEvent(new Event('change'));
  }
  drawChanges();
}

/** The choices that are drawn, also in closed tabs and on the levels below chosen options. */
function drawnChoices(): string[] {
  const tabs = all('.tab').flatMap((tab) => {
    // Closed tabs are opened before they are read, so this changes what is open on the page as a
    // side effect.
    if (!isOpen(tab)) press(tab);
    const parts = all('.part').flatMap((part) => {
      if (!isOpen(part)) press(part);
      return marks();
    });
    // A tab whose parts yield nothing, or that has no parts, is read as a whole.
    return parts.length ? parts : marks();
  });
  // Only chosen options are followed to the level below. Their names are collected first, because
  // each press redraws the page and the elements found now may be replaced.
  const levels = all('.edit[aria-label]')
    .filter((edit) => isPressed(edit.parentElement!.querySelector('button')))
    .map((edit) => edit.ariaLabel)
    .flatMap((name) => {
      press(all('.edit').find((edit) => edit.ariaLabel === name)!);
      const below = drawnChoices();
      // Goes back up before the next name is looked up, as that button is on this level. Deeper
      // levels are handled by the recursion in between.
      press(all('.back')[0]);
      return below;
    });
  return [...(tabs.length ? tabs : marks()), ...levels];
}

/** What comes with the dish is only sent if the guest has taken it off. */
function marks(): string[] {
  const chosen = all('section [aria-pressed]').flatMap((button) => {
    const name = button.ariaLabel ?? textOf(button.querySelector('.name') ?? button);
    const isIncluded = textOf(button.closest('section')).includes('Comes with');
    // Skips what is as the menu has it: an included item still pressed, or an extra not pressed.
    // What remains is an extra that was chosen or an included item that was taken off.
    if (isPressed(button) === isIncluded) return [];
    const stepper = all('section app-stepper').find(
      ({ ariaLabel }) => ariaLabel?.toLowerCase() === name.toLowerCase(),
    );
    // Without a stepper the count is 1, as in "1 Ranch". An included Onion that was taken off
    // gives "No 1 Onion"; the odd order doesn't matter once the choices are split into words.
    return `${isIncluded ? 'No ' : ''}${textOf(stepper?.querySelector('output')) || 1} ${name}`;
  });
  // Lists and heat sliders carry no count, so they add the bare text, and a list set to "None"
  // adds nothing.
  const listed = all<HTMLSelectElement>('section select').map((list) => textOf(list.selectedOptions[0]));
  const heats = all('section [aria-label="How hot"]').map((slider) => slider.getAttribute('aria-valuetext')!);
  return [...chosen, ...listed.filter((name) => name !== 'None'), ...heats];
}

/** For all units; "" where the screen shows none. A sheet only names what the choices add to the dish's price. */
function drawnPrice(priceCents: number): string {
  // A text such as "+$1.50" becomes "+1.50", which Number reads as 1.5.
  const added = all('app-ingredient-card .price').map((price) => Number(textOf(price).replace('$', '')));
  // The dish's price is in cents and the added ones are in dollars: 1000 cents with 1.5 and 0.5
  // give "$12.00".
  if (added.length) return `$${added.reduce((total, each) => total + each, priceCents / 100).toFixed(2)}`;
  const places = all('app-customize-product-summary .total, app-add-bar');
  // The first amount found wins, so the summary or bar that comes first in the document decides.
  return /\$[\d.]+/.exec(places.map(textOf).join(' '))?.[0] ?? '';
}

/** A topping's "Left half" is sold as "Ham - Left" or as "Left" and "Ham", so only the words count. */
function wordsOf(choices: string[]): string[] {
  const words = choices.flatMap((choice) => choice.toLowerCase().split(/[\s-]+/));
  // "1 Ham - Left" and the pair "1 Left half" and "1 Ham" both end as 1, ham, left. Duplicates go
  // as well, so a count shared by several options appears once.
  return [...new Set(words)].filter((word) => word !== 'half').sort();
}

const brinworth = [
  'The Brinworth',
  'Double Decker',
  'Oak-Smoked Wings',
  'Half Rack of Ribs',
  'Family Chicken Dinner',
  'Build Your Own Flatbread',
];
const solmasa = ['Queso Fundido', 'Taco Dozen', 'Burrito Grande', 'Quesadilla de la Casa'];

// Replaced by an empty function, so that code which scrolls to an element can run here without any
// layout.
beforeEach(() => (Element.prototype.scrollIntoView = () => {}));
// The window is shared by the tests, so a phone's width must not leak into the next one.
afterEach(() => (window.innerWidth = 1024));

/**
 * Each name is looked up after the press before it, so a tab can be named first and then a choice
 * inside it. A name that isn't found makes the test fail.
 */
const choose = (...names: string[]) =>
  names.forEach((name) => press(buttons().find((button) => textOf(button).includes(name))!));

it('replaces a needed choice at a table, and gives each sauce the heat that its slider shows', async () => {
  const { app, lines, open } = await enter('table', 'brinworth', '101');
  await open('Oak-Smoked Wings');
  choose('Instruction - Wings', 'A little softer', 'Extra crisp', 'Extra crisp', 'All on one plate');
  await vi.waitFor(() => expect(said()).toBe('A little softer removed'));
  // The second press on "Extra crisp" must not take it off again or count it twice.
  expect(marks()).toEqual(['1 Extra crisp', '1 All on one plate']);
  choose('Sauces and rubs', 'Create your own heat', 'Buffalo', 'Smoked chile');
  // The second slider belongs to the smoked chile. The first is left alone, which is why the order
  // below has "Mild" for the Buffalo sauce and "Hot" for this one.
  const slider = all<HTMLInputElement>('[aria-label="How hot"]')[1];
  slider.value = '3';
  slider.dispatchEvent(new Event('change'));
  drawChanges();
  choose('Buffalo made with', 'Butter');
  const drawn = drawnChoices();
  press(addButton()!);
  await vi.waitFor(() => expect(lines()).toHaveLength(1));
  const [{ options, productID, orderItemID }] = lines();
  const names = ['Extra crisp', 'All on one plate', 'Buffalo', 'Mild', 'Butter', 'Smoked chile', 'Hot'];
  expect(options.map(({ name }) => name)).toEqual(names);

  const dish = '/menu/riverside/from-the-fire/oak-smoked-wings';
  await visit(app, `${dish}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
  await vi.waitFor(() => expect(buttons()).not.toEqual([]));
  // The line is opened again from the cart, and the page must show the same choices in the same
  // order as before it was added.
  expect(drawnChoices()).toEqual(drawn);
});

it.each([
  ['brinworth', '101', 'Double Decker', ['Smoked Cheddar', 'Hot honey'], 'Smoked Cheddar +$1.50 +$1.00'],
  // The CMS lacks the cheeses.
  ['solmasa', '301', 'Quesadilla de la Casa', ['Cotija'], 'Cotija+$0.50'],
])('names in a dialog what a choice costs (%s)', async (brand, locationID, dish, choices, expected) => {
  const { open } = await enter('dialog', brand, locationID);
  await open(dish);
  choose(...choices);
  // One button's whole text has to equal the expected one; a part of it isn't enough.
  expect(buttons().map(textOf)).toContain(expected);
});

it('names at a table what a choice with a picture costs', async () => {
  const { open } = await enter('table', 'brinworth', '101');
  await open('Half Rack of Ribs');
  choose('Choose your side');
  expect(buttons().map(textOf)).toContain('Onion Rings+$1.00');
});

it('takes a note at a table, also where no dish bears a name', async () => {
  const { lines, open } = await enter('table', 'brinworth-novadine', '101');
  await open('The Brinworth');
  expect(all('[formControlName=recipient]')).toEqual([]);
  const note = all<HTMLInputElement>('[formControlName=specInstr]')[0];
  note.value = 'No nuts, please';
  // The form takes over a value set from code only when this event arrives.
  note.dispatchEvent(new Event('input'));
  press(addButton()!);
  await vi.waitFor(() => expect(lines()).toMatchObject([{ instructions: 'No nuts, please' }]));
});

it.each<Screen>(['desktop', 'sheet'])('says which extra has made room for another (%s)', async (screen) => {
  const { open } = await enter(screen, 'brinworth', '101');
  await open('The Brinworth');
  // Of the six names after the wrap, the first one pressed is the one that must make room for the
  // last.
  choose('Lettuce Wrap', 'Smoked Cheddar', 'Bacon', 'Fried Egg', 'Mushrooms', 'Jalapeños', 'Second Patty');
  await vi.waitFor(() => expect(said()).toBe('Smoked cheddar removed'));
});

it('lets a table order a preselected sauce as its slider shows it, and says where a choice is missing', async () => {
  const { lines, open } = await enter('table', 'brinworth', '101');
  await open("Kid's Chicken Strips");
  const missing = () => all('.tab').filter((tab) => textOf(tab).includes('Required')).length;
  expect(missing()).toBe(2);
  expect(addButton()!.getAttribute('aria-description')).toBe('A required choice is missing');
  choose('To dip them in', 'Create your own heat');
  // Nobody pressed either of these: the sauce was selected beforehand, and its heat is what the
  // untouched slider shows.
  expect(marks()).toEqual(['1 Barbecue', 'Mild']);
  choose('Choose a side', 'Apple Slices', 'Choose a drink', 'Milk');
  expect(missing()).toBe(0);
  expect(addButton()!.hasAttribute('aria-description')).toBe(false);
  press(addButton()!);
  await vi.waitFor(() => expect(lines()).toHaveLength(1));
  expect(lines()[0].options.map(({ name }) => name)).toEqual(['Barbecue', 'Mild', 'Apple slices', 'Milk']);
});

it.each<[screen: Screen, dish: string, choices: string[]]>([
  ['table', 'Oak-Smoked Wings', ['Sauces and rubs', 'Create your own heat', 'Buffalo']],
  ['sheet', 'Family Chicken Dinner', ['Apple Slaw']],
])('changes nothing if a finger on a slider scrolls the page (%s)', async (screen, dish, choices) => {
  const { open } = await enter(screen, 'brinworth', '101');
  await open(dish);
  choose(...choices);
  const before = marks();
  const slider = all<HTMLInputElement>('section [type=range]')[0];
  slider.dispatchEvent(new Event('pointerdown'));
  // Jumps to the opposite end, so the value surely differs from the one before.
  slider.value = slider.value === slider.min ? slider.max : slider.min;
  // A browser sends pointercancel when it takes a touch over for scrolling. The input before it
  // and the change after it must both leave the choices as they were.
  for (const event of ['input', 'pointercancel', 'change']) slider.dispatchEvent(new Event(event));
  drawChanges();
  expect(marks()).toEqual(before);
});

describe.each<[brand: string, restaurant: string, dishes: string[]]>([
  ['brinworth', '101', brinworth],
  ['solmasa', '301', solmasa],
])('%s', (brand, locationID, dishes) => {
  it.each<Screen>(['phone', 'desktop', 'kiosk', 'table', 'dialog', 'sheet'])(
    'adds what is drawn, at the drawn price (%s)',
    async (screen) => {
      const { app, lines, open } = await enter(screen, brand, locationID);

      for (const dish of dishes) {
        // This seed leads to the flatbread's chicken, the topping that comes in amounts.
        const whim = new Whim(13);
        const { priceCents } = await open(dish);
        // All dishes go into the same order, so a new line is recognized by the count having grown
        // from here.
        const { length } = lines();
        const pressed: string[] = [];
        let drawn = { choices: [''], price: '' };
        while (lines().length === length) {
          const button = whim.oneOf(buttons());
          // Kept for the message of the last check, where the list of presses shows how the guest
          // got there.
          pressed.push(button.ariaLabel ?? textOf(button));
          press(button, whim);
          // After a press, a sheet can lead on to the choices below.
          await new Promise((resolve) => setTimeout(resolve, 250));
          await app.settled();
          // Tries to add after presses 12, 24 and so on, and only if the add button is there and
          // enabled; a missing button also leads on to the next press.
          if (pressed.length % 12 || addButton()?.disabled !== false) continue;

          // Read before the press, while the dish is still on the screen.
          drawn = { choices: wordsOf(drawnChoices()), price: drawnPrice(priceCents) };
          press(addButton()!);
          // Amounts that don't add up are refused, and the guest goes on.
          app.inject(ToastService).toasts.set([]);
          await vi.waitFor(() => expect(lines().length > length || toasts().length).toBeTruthy());
          // A refusal is accepted only for amounts that don't add up; then the loop goes on from
          // the choices as they stand.
          if (lines().length === length) expect(toasts()).toEqual([expect.stringContaining('in total')]);
        }
        const { options, totalCents } = lines().at(-1)!;
        const choices = wordsOf(options.map(({ name, quantity }) => `${quantity} ${name}`));
        // A line of 1250 cents gives "$12.50". Where the screen drew no price this stays empty
        // too, so only the choices are compared.
        const price = drawn.price && `$${(totalCents / 100).toFixed(2)}`;
        expect(drawn, `${dish}: ${pressed.join(', ')}`).toEqual({ choices, price });
      }
    },
  );
});

it('counts what would be sent, also if it is too much, and lets the guest take some off', async () => {
  const { app, lines, open } = await enter('phone', 'brinworth', '101');
  await open('Hand-Cut Fries');
  // Narrower than the shared helper of the same name: the text must start with the name, in any
  // case of letters.
  const choose = (name: string) =>
    press(buttons().find((button) => textOf(button).toLowerCase().startsWith(name.toLowerCase()))!);
  const step = (name: string, way: string) =>
    press(all(`app-stepper[aria-label="${name}"] [aria-label="${way}"]`)[0]);
  const counts = () => all('section app-stepper output').map(textOf).join(' ');

  // One press and three steps make 4 of each dip. With one hot honey that is 9, one above the
  // limit of 8.
  for (const dip of ['House sauce', 'Ranch']) {
    choose(dip);
    for (let more = 0; more < 3; more++) step(dip, 'One more');
  }
  choose('Hot honey');
  expect(counts()).toBe('4 4 1');
  press(addButton()!);
  await vi.waitFor(() => expect(toasts()).toEqual([expect.stringContaining('no more than 8 in total')]));
  step('Ranch', 'One less');
  // The refused amounts are still there, so one step down is enough: 4, 3 and 1 make 8.
  expect(counts()).toBe('4 3 1');
  press(addButton()!);
  await vi.waitFor(() => expect(lines()).toHaveLength(1));
  // The leading 1 belongs to an option that this test didn't press; the others are the three dips
  // as counted above.
  expect(lines()[0].options.map(({ quantity }) => quantity)).toEqual([1, 4, 3, 1]);
  await app.settled();
});
