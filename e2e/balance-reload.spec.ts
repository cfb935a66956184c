/*
 * Lets a signed-in member buy loyalty balance with a new card and then looks for the amount on the
 * rewards page. The card's number and security code go into the vendor's frames, the rest into the
 * page's own form.
 */
import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { expect, journey, signIn } from './journey';

journey('a member reloads the loyalty balance', async ({ page, visit }) => {
  await visit('/user/login', solmasa);
  await signIn(page, 'ana+reload@example.com');

  await visit('/rewards/balance-reload', solmasa);
  await page.getByRole('button', { name: '$50' }).click();
  await page.getByLabel('Name On Card').fill('Ana Lee');
  // Fields inside an iframe are out of reach for the page's own locators, so each is looked up
  // through the frame in its container, as #spreedly-cvv for the security code.
  const vault = (place: string) => page.frameLocator(`#spreedly-${place} iframe`).getByRole('textbox');
  await vault('number').fill('4242424242424242');
  await vault('cvv').fill('123');
  await page.getByLabel('Exp. Date').fill('2040-12');
  await page.getByLabel('Credit/Debit Card Type').selectOption('Visa');
  // Two fields have this label: the first belongs to the card, the last to the address.
  await page.getByLabel('ZIP Code').first().fill('02134');
  await page.getByLabel('First Name').fill('Ana');
  await page.getByLabel('Last Name').fill('Lee');
  await page.getByLabel('Street Address').fill('12 Main Street');
  await page.getByLabel('City').fill('Boston');
  await page.getByLabel('State/Province').selectOption('Massachusetts');
  await page.getByLabel('Country').selectOption('United States');
  await page.getByLabel('ZIP Code').last().fill('02134');
  await page.getByLabel('Phone Number').fill('6145550100');
  await page.getByLabel('Email Address').fill('ana@example.com');
  // Leaves the last field, so that its blur is handled before the button is pressed.
  await page.keyboard.press('Tab');

  await page.getByRole('button', { name: 'Add to Cart' }).click();
  await page.getByRole('button', { name: 'Submit Order' }).click();
  await expect(page.getByRole('heading', { name: 'Thank you for your order' })).toBeInViewport();
  await page.getByRole('link', { name: 'rewards page' }).click();
  await expect(page.getByText('$50.00').first()).toBeVisible();
});
