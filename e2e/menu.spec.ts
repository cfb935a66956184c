/*
 * Covers the menu on desktops and phones: reaching the checkout by keyboard or with doubled
 * letters, scrolling and returning to the same place, double taps on a dish, and content that
 * jumps during loading. Most journeys first choose pickup in the dialog that covers a newly opened
 * menu. Scroll positions are compared as exact pixels, so each step builds on the one before it.
 */
import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { answerDialog, expect, journey, orderForPickup, stopTime } from './journey';

// Phones have the basket on a page of its own.
journey('the keyboard gets from a menu to the checkout', { tag: '@desktop' }, async ({ page, visit }) => {
  await visit('/menu/riverside');
  await orderForPickup(page, 'The Brinworth');
  // Gives Tab a known starting point, from which the skip button must be the very next stop.
  await page.locator('main').focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Skip to Cart' })).toBeFocused();
  await page.keyboard.press('Enter');
  const checkout = page.getByRole('button', { name: 'Checkout' });
  // Answers for this moment without waiting, so the loop can stop as soon as the focus arrives.
  // After ten presses it gives up, and the check below it fails.
  const isThere = () => checkout.evaluate((button) => button === document.activeElement);
  for (let presses = 0; presses < 10 && !(await isThere()); presses++) await page.keyboard.press('Tab');
  await expect(checkout).toBeFocused();
});

journey(
  'large letters leave the way to the checkout on the screen of a phone',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/menu/riverside');
    await orderForPickup(page, 'The Brinworth');
    await page.getByRole('banner').locator('#cartIcon').click();
    // The style lasts only as long as the loaded document, so it is added after the visit.
    await page.addStyleTag({ content: 'html { font-size: 200% !important }' });
    await expect(page.getByRole('button', { name: 'Checkout' })).toBeInViewport({ ratio: 1 });

    // The price and the button of the cutlery fit on a narrow one.
    await page.setViewportSize({ width: 320, height: 568 });
    await page.getByRole('button', { name: 'Add Cutlery & Napkins' }).click();
    await expect(page.getByText('$0.25')).toBeVisible();
    // Content wider than the screen would raise this number, for example to 340.
    expect(await page.locator('app-cart').evaluate(({ scrollWidth }) => scrollWidth)).toBe(320);
  },
);

journey(
  'the tabs and pages of a menu show what stands at its end',
  { tag: '@desktop' },
  async ({ page, visit }) => {
    await visit('/menu/riverside');
    await page.getByRole('dialog').getByRole('button', { name: 'Pickup' }).click();
    await page.addStyleTag({ content: 'html { font-size: 200% !important }' });
    await page.getByRole('button', { name: 'Beer & Cider', exact: true }).click();
    await expect(page.getByRole('heading', { name: 'Beer & Cider' })).toBeInViewport({ ratio: 1 });

    await page.getByRole('button', { name: 'View All Burgers & Sandwiches' }).click();
    const key = page.locator('app-nutrition-key');
    await key.scrollIntoViewIfNeeded();
    await expect(key.getByRole('paragraph')).toBeInViewport({ ratio: 1 });
  },
);

journey(
  'the wheel moves the menu from anywhere beside it, and Back leads to where the guest was',
  { tag: '@desktop' },
  async ({ page, visit }) => {
    await visit('/menu/riverside');
    await answerDialog(page, 'Pickup');
    const basket = page.getByRole('region', { name: 'Cart' });
    // Measured before any scrolling and compared after 900 pixels of it, to show that the basket
    // stays put while the menu moves.
    const place = await basket.boundingBox();
    // Keeps checking until the position matches, which gives the scrolling time to finish.
    const expectTop = (top: number) => expect(page.locator('.columns')).toHaveJSProperty('scrollTop', top);
    // The far left edge, beside the menu. The wheel is then turned over the categories and over
    // the basket, and each turn must add 300.
    await page.mouse.move(8, 600);
    await page.mouse.wheel(0, 300);
    await expectTop(300);
    await page.getByRole('navigation', { name: 'Categories' }).hover();
    await page.mouse.wheel(0, 300);
    await expectTop(600);
    await basket.hover();
    await page.mouse.wheel(0, 300);
    await expectTop(900);
    expect(await basket.boundingBox()).toEqual(place);

    await page.getByRole('banner').getByText('Sign In').click();
    // Makes sure that the menu is really gone. Otherwise the last check could pass on the old page
    // before anything was restored.
    await expect(basket).toHaveCount(0);
    await page.goBack();
    await expectTop(900);
  },
);

journey(
  'tabs lead to the top of a category, and Back to where the guest was',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/menu/riverside/burgers-sandwiches');
    await answerDialog(page, 'Pickup');
    const list = page.locator('app-mobile-category > .page');
    // The function runs in the browser and can't see variables of the test, so the position is
    // handed over as an argument.
    const scrollTo = (top: number) => list.evaluate((element, top) => element.scrollTo({ top }), top);
    const expectTop = (top: number) => expect(list).toHaveJSProperty('scrollTop', top);
    const press = (tab: string) => page.getByRole('button', { name: tab, exact: true }).click();
    // Attached is enough, as the heading may be scrolled out of view.
    const expectCategory = (name: string) =>
      expect(page.getByRole('heading', { name, level: 2 })).toBeAttached();
    await expectCategory('Burgers & Sandwiches');
    await scrollTo(600);
    await expectTop(600);
    await press('Sides');
    await expectCategory('Sides');
    await expectTop(0);
    await page.goBack();
    await expectCategory('Burgers & Sandwiches');
    await expectTop(600);
    // Pressing the tab of the category that is already open must also lead to its top, from 600 to
    // 0.
    await press('Burgers & Sandwiches');
    await expectTop(0);
  },
);

journey(
  'a double tap on a dish presses nothing in its sheet',
  { tag: '@desktop' },
  async ({ page, visit }) => {
    const pressNew = await stopTime(page);
    await visit('/menu/riverside');
    await pressNew(page.getByRole('dialog').getByRole('button', { name: 'Pickup' }));
    await page.getByRole('button', { name: 'Hot Honey Chicken Sandwich', exact: true }).click();
    // A laptop shows the first choices without scrolling.
    await page.setViewportSize({ width: 1366, height: 650 });
    await expect(page.getByText('With A Side And A Drink')).toBeInViewport({ ratio: 1 });
    await pressNew(page.locator('ion-modal').getByRole('button', { name: 'Close' }));
  },
);

journey('dishes and basket stay in their place while the page loads', async ({ page, visit }) => {
  // Adds up the layout shifts reported in the first batch, including those from before the call.
  // Shifts of 0.01 and 0.012 give 0.022, which passes the first limit below but not the second.
  // Without any shift the observer stays silent, so the timer answers 0 after half a second.
  const moved = () =>
    page.evaluate(
      () =>
        new Promise<number>((resolve) => {
          const sum = (entries: PerformanceEntryList) =>
            entries.reduce(
              (total, entry) => total + (entry as PerformanceEntry & { value: number }).value,
              0,
            );
          new PerformanceObserver((list) => resolve(sum(list.getEntries()))).observe({
            type: 'layout-shift',
            buffered: true,
          });
          setTimeout(resolve, 500, 0);
        }),
    );
  await visit('/menu/mercado/tacos', solmasa);
  // The switch may be hidden from screen readers and still be visible, so the lookup by role has
  // to include hidden ones.
  await expect(page.getByRole('switch', { name: 'Current Menu', includeHidden: true })).toBeVisible();
  await expect(page.getByText('Al Pastor', { exact: true })).toBeVisible();
  expect(await moved()).toBeLessThan(0.03);

  await visit('/menu/riverside');
  await answerDialog(page, 'Pickup');
  await expect(page.getByText('The Brinworth', { exact: true })).toBeVisible();
  expect(await moved()).toBeLessThan(0.02);
});
