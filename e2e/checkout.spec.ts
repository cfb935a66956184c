/*
 * Takes guests from the menu to a paid order, once with the card fields in a vendor's frame and
 * once with Datacap, where they belong to the page. The first journey also goes wrong on purpose:
 * it reloads, steps back and has a card refused before it pays. Between the two, another checks
 * when the button for the order may stay in view on a low window.
 */
import { brinworthWithItwercs } from '../sample-backend/brands/brinworth/with-itwercs';
import { answerDialog, expect, goToCheckout, journey, orderForPickup } from './journey';

journey('a guest orders, pays and sees the confirmation', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await visit('/menu/riverside');
  await orderForPickup(page, 'The Brinworth');
  await goToCheckout(page);
  await answerDialog(page, 'Continue as Guest');
  // The history still has an entry for the closed dialog.
  await page.reload();
  await expect(page.getByLabel('First Name')).toBeVisible();
  // A single step back has to reach the place with the button for the checkout, and not the
  // leftover entry of the dialog. The basket must have outlived the reload, too.
  await page.goBack();
  await press('Continue to Checkout');

  await page.getByLabel('First Name').fill('Ana');
  await page.getByLabel('Last Name').fill('Ruiz');
  await page.getByLabel('Email address').fill('ana.ruiz@example.net');
  await page.getByLabel('Phone Number').fill('6145550100');
  await page.getByRole('radio', { name: 'Credit/Debit Card' }).click();
  const card = page.frameLocator('iframe[title="Secure card payment input frame"]');
  // The last digit breaks the card's checksum: the digits add up to 79 instead of 80, which the
  // valid number below reaches.
  await card.getByLabel('Card number').fill('4242424242424241');
  await card.getByLabel('Expiration date').fill('1240');
  await card.getByLabel('Security code').fill('123');
  await card.getByLabel('ZIP code').fill('43215');
  await expect(page.getByText(/^\s*Total\s+\$16\.17\s*$/)).toBeVisible();
  await press('Send Order');
  const refusal = page.locator('#payment-fault');
  await expect(refusal).toContainText('card number');
  // Turning to the field again is enough to take the refusal away, even before anything is
  // corrected.
  await card.getByLabel('Card number').click();
  await expect(refusal).toBeHidden();

  // Only the number is entered again, so the frame has to keep the date, the security code and the
  // ZIP code after a refusal.
  await card.getByLabel('Card number').fill('4242424242424242');
  await press('Send Order');

  await expect(page).toHaveURL(/\/checkout\/confirmation\//);
  await expect(page.getByText('Order Confirmed')).toBeVisible();
  // The guest is charged the total that the checkout showed before.
  await expect(page.getByText('$16.17').first()).toBeVisible();
  expect(await page.getByText('Your order waits').innerText()).toContain('counter.\nIt has');
  // From the confirmation, Back passes over the checkout, where the same order could otherwise be
  // sent again.
  await page.goBack();
  await expect(page).toHaveURL(/\/menu\/riverside$/);
});

journey('a low window shows the whole button for the order', { tag: '@desktop' }, async ({ page, visit }) => {
  await visit('/menu/riverside');
  await orderForPickup(page, 'The Brinworth');
  await goToCheckout(page);
  await answerDialog(page, 'Continue as Guest');
  const button = page.getByRole('button', { name: 'Send Order' });
  await page.setViewportSize({ width: 1024, height: 460 });
  // A ratio of 1 asks for the whole button. Without it, a single visible pixel would be enough.
  await expect(button).toBeInViewport({ ratio: 1 });
  // Here it would cover the order.
  await page.setViewportSize({ width: 1024, height: 340 });
  await expect(button).not.toBeInViewport({ ratio: 1 });
});

journey('a guest pays with Datacap where the app itself keeps the basket', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

  // In this brand the dish goes into the basket with one press, and neither pickup nor continuing
  // as a guest is asked about. The helpers that answer those questions would wait in vain.
  await visit('/menu/riverside', brinworthWithItwercs);
  await press('Add The Brinworth');
  await goToCheckout(page);

  await page.getByLabel('First Name').fill('Ana');
  await page.getByLabel('Last Name').fill('Ruiz');
  await page.getByLabel('Email address').fill('ana.ruiz@example.net');
  await page.getByLabel('Phone Number').fill('6145550100');
  await page.getByRole('radio', { name: 'Credit/Debit Card' }).click();
  // Unlike the frame above, these fields are part of the page, with month and year apart, so the
  // page's own locators reach them.
  await page.getByLabel('Name on Card').fill('Ana Ruiz');
  await page.getByLabel('Card Number').fill('4242424242424242');
  await page.getByLabel('Exp. Month').fill('12');
  await page.getByLabel('Exp. Year').fill('2040');
  await page.getByLabel('Security Code').fill('123');
  await page.getByLabel(/^Zip Code/).fill('43215');
  await expect(page.getByText(/^\s*Total\s+\$16\.07\s*$/)).toBeVisible();
  await press('Send Order');

  await expect(page).toHaveURL(/\/checkout\/confirmation\/\d+$/);
  await expect(page.getByText('Order Confirmed')).toBeVisible();
  await expect(page.getByText('$16.07').first()).toBeVisible();
});
