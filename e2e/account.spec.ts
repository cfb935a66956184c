import { expect, journey } from './journey';

journey('a guest signs up in the middle of an order and goes on with it', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await visit('/menu/riverside');
  await page.getByRole('dialog').getByRole('button', { name: 'Pickup' }).click();
  await press('Add The Brinworth');
  // Beside it, desktops show the basket already.
  const checkout = page.getByRole('button', { name: 'Checkout' });
  const cart = page.getByRole('banner').locator('#cartIcon');
  await expect(checkout.or(cart)).toBeVisible();

  await visit('/user/login');
  await press('Join Now');
  await page.getByLabel('First Name').fill('Mia');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Berg');
  await page.getByLabel('Email Address').fill(`mia-${Date.now()}@example.com`);
  await page.getByLabel('Phone Number').fill('6145550100');
  await page.getByLabel('Password*', { exact: true }).fill('Abcdefghi!');
  await page.getByLabel('Confirm Password').fill('Abcdefghi!');
  await press('Create Account');

  await expect(page).toHaveURL(/\/menu\/101$/);
  await expect(checkout.or(cart)).toBeVisible();
  if (await cart.isVisible()) await cart.click();
  await checkout.click();
  await press('Continue to Checkout');
  await expect(page.getByRole('button', { name: 'Send Order' })).toBeVisible();
});
