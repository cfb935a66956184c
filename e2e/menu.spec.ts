import { Page } from '@playwright/test';
import { expect, journey } from './journey';

async function order(page: Page): Promise<void> {
  await page.getByRole('dialog').getByRole('button', { name: 'Pickup' }).click();
  await page.getByRole('button', { name: 'Add The Brinworth' }).click();
  await expect(page.getByText('The Brinworth added to order')).toBeVisible();
}

// Phones have the basket on a page of its own.
journey('the keyboard gets from a menu to the checkout', { tag: '@desktop' }, async ({ page, visit }) => {
  await visit('/menu/riverside');
  await order(page);
  await page.locator('main').focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Skip to Cart' })).toBeFocused();
  await page.keyboard.press('Enter');
  const checkout = page.getByRole('button', { name: 'Checkout' });
  const isThere = () => checkout.evaluate((button) => button === document.activeElement);
  for (let presses = 0; presses < 10 && !(await isThere()); presses++) await page.keyboard.press('Tab');
  await expect(checkout).toBeFocused();
});

journey(
  'large letters leave the way to the checkout on the screen of a phone',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/menu/riverside');
    await order(page);
    await page.getByRole('banner').locator('#cartIcon').click();
    await page.addStyleTag({ content: 'html { font-size: 200% !important }' });
    await expect(page.getByRole('button', { name: 'Checkout' })).toBeInViewport({ ratio: 1 });
  },
);
