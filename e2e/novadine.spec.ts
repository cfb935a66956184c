/*
 * Reorders a meal as a signed-in member with the NovaDine setup of the brand. The first saved card
 * is declined, and the order must still go through with the second from the same form.
 */
import { brinworthWithNovadine } from '../sample-backend/brands/brinworth/with-novadine';
import { expect, journey, signIn } from './journey';

journey('a member orders from NovaDine, with a second card after the first', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name }).first().click();
  const type = (label: string, text: string) => page.getByLabel(label).fill(text);

  await visit('/profile/orders', brinworthWithNovadine);
  await signIn(page, `ana+${Date.now()}@example.com`);
  await press('Reorder');
  await press('Curbside');
  // NovaDine takes only gift cards that are saved.
  await page.getByRole('radio', { name: 'Apply Gift Card Balance' }).click();
  await expect(page.getByLabel('Saved Gift Cards')).toBeVisible();
  await expect(page.getByPlaceholder('Enter gift card number')).toHaveCount(0);
  await page.getByRole('radio', { name: 'Credit/Debit Card' }).click();
  await page.getByLabel('Saved Cards').selectOption('Mastercard — 0002 — 08/40');
  await type('Security Code (CVV)', '123');
  await press('Send Order');
  await expect(page.getByText('This transaction has been declined.').first()).toBeVisible();
  await page.getByLabel('Saved Cards').selectOption('Visa — 4242 — 08/40');
  // Changing the card must empty the code, or the 123 of the first card could be sent with the
  // second.
  await expect(page.getByLabel('Security Code (CVV)')).toBeEmpty();
  await type('Security Code (CVV)', '456');
  await press('Send Order');

  await expect(page.getByText('Order Confirmed')).toBeVisible();
  await expect(page.getByText('$28.92').first()).toBeVisible();
});
