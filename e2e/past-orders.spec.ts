/*
 * Repeats a past order whose salmon is no longer sold, sends what is left, then cancels it from
 * the list of orders.
 */
import { expect, journey, signIn } from './journey';

journey('a member orders last week’s meal again, and thinks better of it', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name }).first().click();

  await visit('/profile/orders');
  await signIn(page, `ana+${Date.now()}@example.com`);

  // Picks the card by its dish, so its position in the list doesn't matter.
  const lastWeek = page.locator('app-reorder-card', { hasText: 'Cedar Plank Salmon' });
  await lastWeek.getByRole('button', { name: 'Reorder' }).click();
  await expect(page.getByText('No longer available, so left out: Cedar Plank Salmon')).toBeVisible();
  await page.getByRole('radio', { name: 'Pay In Store' }).click();
  await press('Send Order');
  await expect(page.getByText('Order Confirmed')).toBeVisible();

  await visit('/profile/orders');
  await press('Cancel');
  // The shorter name above matches this button too, as names match in part and the first match is
  // pressed.
  await press('Cancel Order');
  await expect(page.locator('app-reorder-card').first()).toContainText('Canceled');
});
