/*
 * Walks one guest through buying two gift cards for different recipients in a single cart. The
 * first goes out at once, the second on a chosen date. Before paying, the guest leaves the payment
 * step and returns twice, so the cart has to survive both ways back. The journey ends on the
 * backend's mail page, which shows what was really ordered.
 */
import { Page } from '@playwright/test';
import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { expect, journey, seeChange } from './journey';

journey('a guest gives eGift cards to two people, and pays for both at once', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await visit('/gift-cards', solmasa);
  await page.getByRole('radio', { name: 'eGift Card' }).click();
  await page.getByRole('radio', { name: 'Solmasa gift card with tacos' }).check({ force: true });
  await press('$50');
  await fill(page, { 'From:': 'Ana', 'To:': 'Ben', 'Message for Recipient:': 'Enjoy!' });
  await fill(page, { 'Recipient Email': 'ben@example.com', 'Confirm Recipient Email': 'ben@example.com' });
  await page.getByRole('radio', { name: 'Now' }).click();
  await press('Add to Cart');
  await expect(page.getByText('Recipient: Ben')).toBeVisible();

  // The ISO string cut to ten characters leaves the UTC date, such as 2040-12-01. The mail is
  // expected to carry the same text.
  const nextWeek = new Date(Date.now() + 7 * 24 * 3600 * 1000).toISOString().slice(0, 10);
  // "From:" is not filled again, yet the mail to Mia must still name Ana.
  await fill(page, { 'Or Enter Desired Gift Card Amount': '12.50', 'To:': 'Mia' });
  await fill(page, { 'Recipient Email': 'mia@example.com', 'Confirm Recipient Email': 'mia@example.com' });
  await page.getByRole('radio', { name: 'Choose Date' }).click();
  await fill(page, { 'Delivery date': nextWeek });
  await press('One more');
  await press('Add to Cart');
  await expect(page.getByText('Recipient: Mia')).toBeVisible();
  await press('Continue');

  const title = page.getByRole('heading', { level: 1 });
  // Functions, so that neither way back starts before its turn. Each pass begins at the payment
  // and ends by pressing Continue, which puts the next pass there too.
  for (const goBack of [() => page.goBack(), () => press('Back')]) {
    await expect(title).toHaveText('Payment Info');
    await goBack();
    await expect(title).toHaveText('eGift Card Info');
    await seeChange(page);
    await press('Continue');
  }
  await expect(title).toHaveText('Payment Info');
  // The card number and its code sit in frames of their own, which a label lookup on the page does
  // not reach.
  await page.frameLocator('#spreedly-number iframe').getByRole('textbox').fill('4242424242424242');
  await page.frameLocator('#spreedly-cvv iframe').getByRole('textbox').fill('123');
  await fill(page, { 'Name On Card*': 'Ana Lee', 'Exp. Date*': '2040-12' });
  await page.getByLabel('Credit/Debit Card Type*').selectOption('Visa');
  for (const zipCode of await page.getByLabel('ZIP Code*').all()) await zipCode.fill('43215');
  await fill(page, { 'First Name*': 'Ana', 'Last Name*': 'Lee', 'Street Address*': '12 Ferry Lane' });
  await page.getByLabel('State/Province*').selectOption('Ohio');
  await page.getByLabel('Country*').selectOption('United States');
  await fill(page, {
    'City*': 'Columbus',
    'Phone Number*': '6145550100',
    'Email Address*': 'ana@example.com',
  });
  // One card of $50.00 and two of $12.50 make $75.00.
  await expect(page.locator('app-wizard-cart')).toContainText('Total:$75.00');
  await press('Submit Order');
  await expect(page.getByText('Thank you for your order')).toBeVisible();

  await page.goto(new URL('/api/solmasa/mail', page.url()).href);
  const mails = await page.locator('p').allTextContents();
  expect(mails.slice(0, 3)).toEqual([
    `To mia@example.com: Ana gives you 2 x $12.50 on ${nextWeek}`,
    'To ben@example.com: Ana gives you 1 x $50.00',
    'To ana@example.com: Your gift cards: $75.00 paid',
  ]);
});

/**
 * Labels must match in full, as "Recipient Email" would otherwise also find "Confirm Recipient
 * Email" and fail for being ambiguous.
 */
async function fill(page: Page, values: Record<string, string>): Promise<void> {
  for (const [label, value] of Object.entries(values)) {
    await page.getByLabel(label, { exact: true }).fill(value);
  }
}
