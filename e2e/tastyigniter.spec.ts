/*
 * Takes a guest from the search for a restaurant to the confirmed order, with the brand whose
 * vendor is TastyIgniter. The burger gets one option added and one taken off, and the last step
 * reads both back after a reload.
 */
import { brinworthWithTastyIgniter } from '../sample-backend/brands/brinworth/with-tastyigniter';
import { answerDialog, expect, journey } from './journey';

journey('a guest has a burger made to order with TastyIgniter, and pays there', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name }).click();
  const type = (label: string, text: string) => page.getByLabel(label).fill(text);

  await visit('/locations', brinworthWithTastyIgniter);
  await page.getByPlaceholder('Search by City or ZIP').fill('Columbus');
  await page.getByRole('option').first().click();
  const riverside = page.getByRole('listitem').filter({ hasText: 'Brinworth Riverside' });
  await riverside.getByRole('button', { name: 'Order Now' }).click();

  await page.getByRole('button', { name: 'The Brinworth', exact: true }).click();
  // This press adds an option, while the next one takes off the onion that the burger comes with;
  // hence "No Onion" below.
  await press('Gluten-free bun');
  await press('Onion');
  await press('Add to Order');
  await press('Checkout');
  await press('Continue to Checkout');
  await answerDialog(page, 'Continue as Guest');
  await type('First Name', 'Ana');
  await type('Last Name', 'Ruiz');
  await type('Email address', 'ana.ruiz@example.net');
  await type('Phone Number', '6145550100');
  await page.getByRole('radio', { name: 'Pay In Store' }).click();
  await press('Send Order');

  await expect(page.getByText('Order Confirmed')).toBeVisible();
  // What the restaurant has got.
  await page.reload();
  // Spaces and signs between the parts may differ, but their order and the price may not.
  await expect(page.getByRole('main')).toContainText(/The Brinworth\s*Gluten-free bun\W*No Onion\s*\$16\.45/);
});
