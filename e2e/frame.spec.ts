import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { expect, journey } from './journey';

journey(
  'a guest leaves the side menu with the Back button, also before it is open',
  async ({ page, visit }) => {
    await visit('/our-masa', solmasa);
    await page.getByRole('button', { name: 'Taste it' }).click();
    await expect(page).toHaveURL(/\/locations/);
    const opener = page.getByRole('button', { name: 'Open menu' });
    const menu = page.locator('ion-menu');

    for (const moment of ['ionDidOpen', 'ionWillOpen']) {
      const opening = await menu.evaluateHandle(
        (element, moment) => ({
          isLeft: new Promise<void>((resolve) => {
            element.addEventListener(moment, () => resolve(history.back()), { once: true });
          }),
        }),
        moment,
      );
      await opener.click();
      await opening.evaluate(({ isLeft }) => isLeft);
      await expect(menu).not.toHaveClass(/show-menu/);
      await expect(page).toHaveURL(/\/locations/);
    }
  },
);

journey('a phone held sideways leaves the screen to the restaurants', async ({ page, visit }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await visit('/locations');
  await page.getByRole('combobox').fill('Columbus');
  await page.getByRole('option').first().click();
  const list = page.locator('.page');
  await expect(list.getByRole('listitem').nth(3)).toBeAttached();
  const room = () =>
    list.evaluate((element) => {
      const { top, bottom } = element.getBoundingClientRect();
      return Math.min(bottom, innerHeight) - Math.max(top, 0);
    });

  await list.hover();
  await page.mouse.wheel(0, 300);
  await expect.poll(room).toBe(390);
  await page.mouse.wheel(0, -300);
  await expect(page.getByRole('button', { name: 'Open menu' })).toBeInViewport();
});

journey('closing a question returns the focus to its button', async ({ page, visit }) => {
  await visit('/locations/riverside');
  const delivery = page.locator('app-handoff-choice').getByRole('button', { name: 'Delivery' });
  await delivery.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(delivery).toBeFocused();
});

journey('a menu of the navbar leads to its place each time', { tag: '@desktop' }, async ({ page, visit }) => {
  await page.setViewportSize({ width: 1440, height: 300 });
  await visit('/about');
  const place = page.getByRole('heading', { name: 'Who grows it' });
  for (const _time of ['first', 'second']) {
    await page.getByRole('button', { name: 'Our fire' }).click();
    await page.getByRole('button', { name: 'Who grows it' }).click();
    await expect(place).toBeInViewport();
    await page.getByText('Brinworth began in 2011').scrollIntoViewIfNeeded();
    await expect(place).not.toBeInViewport();
  }
});
