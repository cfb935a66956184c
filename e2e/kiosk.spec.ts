/*
 * Drives the app as a kiosk, which the address switches on. One journey lets a guest walk away and
 * then takes the next order through to its end, another makes sure that freshly shown buttons
 * ignore a hasty second tap, and the last checks that the buttons leading back stay white under a
 * different brand setup.
 */
import { brinworthWithTastyIgniter } from '../sample-backend/brands/brinworth/with-tastyigniter';
import { expect, journey, stopTime } from './journey';

journey('a kiosk starts over when a guest walks away, and serves the next one', async ({ page, visit }) => {
  // Has to come before the visit, so that the app's timers run on the clock that is moved forward
  // below.
  await page.clock.install();
  await visit('/?mode=kiosk&location=101&kiosknumber=1');
  const startPage = page.getByRole('button', { name: 'Tap Here to Start Order' });
  // A finger would otherwise lead back to the page before the app.
  await expect(page.locator('html')).toHaveCSS('overscroll-behavior-x', 'none');
  const orderBurger = async () => {
    await startPage.click();
    await page.getByRole('button', { name: 'Select Takeout' }).click();
    const add = page.getByRole('button', { name: 'Add' }).first();
    await add.click();
    // Enough for a finger, without hiding the dish.
    const { height } = (await add.boundingBox())!;
    // A scrolled page can make it a hair smaller.
    expect(Math.round(height)).toBeGreaterThanOrEqual(64);
    // The lower bound is rounded and the upper one is not: 63.6 passes as 64, 63.4 fails, and so
    // does 70.
    expect(height).toBeLessThan(70);
    // Without the exact name, this would also match "Checkout, 1 products".
    await expect(page.getByRole('button', { name: 'Checkout', exact: true })).toBeInViewport({ ratio: 1 });
    await page.getByRole('button', { name: 'Checkout, 1 products' }).click();
  };

  await orderBurger();
  await expect(page.getByRole('heading', { name: 'Room for one more?' })).toBeVisible();
  await page.clock.fastForward(60_000);
  await expect(page.getByText('Do you need more time?')).toBeVisible();
  // After 92 seconds in all without a touch, the kiosk must be back at its start. The next order
  // proves it, as it begins with the start button and then expects one product, not two.
  await page.clock.fastForward(32_000);

  // Some kiosks are tablets, held across.
  await page.setViewportSize({ width: 1024, height: 768 });
  await orderBurger();
  await page.getByRole('button', { name: 'Checkout', exact: true }).click();
  await page.getByLabel('First Name').fill('Bo');
  await page.getByLabel('Phone Number').fill('6145550123');
  const next = page.getByRole('button', { name: 'Next Step' });
  await expect(next).toBeInViewport({ ratio: 1 });
  await next.click();
  // The table number is left empty, and the order must go on without it.
  await expect(page.getByLabel('Table Number')).toHaveValue('');
  await next.click();
  await page.getByRole('button', { name: '20%' }).click();
  await next.click();
  await page.getByRole('button', { name: 'Pay at Counter' }).click();
  const submit = page.getByRole('button', { name: 'Submit Order' });
  // The lower edge of the total must lie above the button: a total at 600 with a height of 24
  // needs a button that starts below 624.
  const total = (await page.getByText('Total', { exact: true }).boundingBox())!;
  expect(total.y + total.height).toBeLessThan((await submit.boundingBox())!.y);
  await expect(page.getByRole('button', { name: 'Back to Payment Selection' })).toBeInViewport({ ratio: 1 });
  await submit.click();
  await expect(page.getByText('Thank You, Bo')).toBeVisible();
  await page.getByRole('button', { name: 'Start New Order' }).first().click();
  await expect(startPage).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Welcome' })).toBeAttached();
});

journey('a double tap at a kiosk presses nothing that it has opened', async ({ page, visit }) => {
  // Comes before the visit, because the stopped time applies only to pages loaded afterwards.
  const pressNew = await stopTime(page);
  await visit('/?mode=kiosk&location=101&kiosknumber=1');
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  await pressNew(button('Tap Here to Start Order'));
  await pressNew(button('Select Takeout'));
  await pressNew(page.getByRole('button', { name: 'Add' }).first());
  // A plain click, as the other helper insists that its target refuses taps at first.
  await button('Checkout, 1 products').click();
  await pressNew(button('Checkout'));
  await page.getByLabel('First Name').fill('Bo');
  await page.getByLabel('Phone Number').fill('6145550123');
  await pressNew(button('Next Step'));
  // Waits for the new step, since the button of the step before has the same name and could be
  // pressed in its place.
  await expect(page.getByLabel('Table Number')).toBeVisible();
  await pressNew(button('Next Step'));
  await expect(page.getByRole('button', { name: '20%' })).toBeVisible();
  await pressNew(button('Next Step'));
  await pressNew(button('Pay at Counter'));
  await button('Cancel').click();
  await pressNew(button('Start Over'));
});

journey('a kiosk whose bars have the brand’s main colour shows the way back', async ({ page, visit }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const expectReadable = (name: string) => expect(button(name)).toHaveCSS('color', 'rgb(255, 255, 255)');

  await visit('/?mode=kiosk&location=101&kiosknumber=1', brinworthWithTastyIgniter);
  await button('Tap Here to Start Order').click();
  await button('Select Takeout').click();
  await button('The Brinworth').click();
  await expectReadable('Back');
  await button('Back').click();
  await page.getByRole('button', { name: 'Add' }).first().click();
  await button('Checkout, 1 products').click();
  await expectReadable('Add More');
  await button('Checkout').click();
  await expectReadable('Menu');
});
