/*
 * Walks through what members do with their accounts: signing up during an order, redeeming
 * rewards, reading messages, inviting a friend and choosing a default card. The journeys run in a
 * browser against the brands of the sample backend, and visit opens its default brand unless it is
 * given another. Those for members sign in first, each with an address of its own, because the
 * later pages show that member's data. Double clicks stand in for impatient guests, and the counts
 * after them show that an action took place once. The last journey goes through many of the same
 * pages with doubled letters on a narrow screen.
 */
import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { expect, expectNothingCutOff, goToCheckout, journey, orderForPickup, signIn } from './journey';

journey('a guest signs up in the middle of an order and goes on with it', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await visit('/menu/riverside');
  await orderForPickup(page, 'The Brinworth');

  await visit('/user/login');
  await press('Join Now');
  await page.getByLabel('First Name').fill('Mia');
  // Enter has to move the focus to the field for the last name. The next line types into whatever
  // has the focus, so without that move the name would end up in the wrong field.
  await page.keyboard.press('Enter');
  await page.keyboard.type('Berg');
  // The time in the address makes it a new one on each run, so that signing up doesn't meet an
  // account from an earlier run.
  await page.getByLabel('Email Address').fill(`mia-${Date.now()}@example.com`);
  await page.getByLabel('Phone Number').fill('6145550100');
  await page.getByLabel('Password*', { exact: true }).fill('Abcdefghi!');
  await page.getByLabel('Confirm Password').fill('Abcdefghi!');
  await press('Create Account');

  // Signing up leads back to the menu where the order began, not to a page of the account. The way
  // to the checkout then needs the basket from before.
  await expect(page).toHaveURL(/\/menu\/riverside$/);
  await goToCheckout(page);
  // No question about continuing as a guest is answered here, because the new member is already
  // signed in.
  await expect(page.getByRole('button', { name: 'Send Order' })).toBeVisible();
});

journey('a member redeems a reward at the checkout', async ({ page, visit }) => {
  await visit('/user/login', solmasa);
  await signIn(page, 'ana+reward@example.com');

  await visit('/menu/mercado', solmasa);
  await orderForPickup(page, 'Churros', 'Sweet');
  await visit('/checkout/details', solmasa);

  const reward = page.locator('app-reward-card').filter({ hasText: 'Free Churros' });
  const redeem = reward.getByRole('button', { name: 'Redeem' });
  await redeem.scrollIntoViewIfNeeded();
  const picture = (await reward.getByRole('img').boundingBox())!;
  // The button has to start to the right of the picture's right edge. With a picture at 20 that is
  // 100 wide, its x must be more than 120.
  expect((await redeem.boundingBox())!.x, 'beside the picture').toBeGreaterThan(picture.x + picture.width);
  await redeem.click();
  await expect(page.getByText('Free Churros applied to basket')).toBeVisible();
});

journey('a member reads a message, deletes another and invites a friend', async ({ page, visit }) => {
  await visit('/user/login', solmasa);
  await signIn(page, 'ana+inbox@example.com');

  await visit('/profile/inbox', solmasa);
  const messages = page.locator('app-inbox-card');
  await expect(messages).toHaveCount(5);

  const sheet = page.locator('ion-modal');
  // The second click must not open a second sheet, which the count of one below checks.
  await messages.filter({ hasText: 'less salt' }).dblclick();
  // A vendor's text is never read as HTML.
  await expect(sheet).toContainText('<b>tastes</b>');
  await expect(sheet).toHaveCount(1);
  await sheet.getByText('Close', { exact: true }).dblclick();
  await expect(sheet).toHaveCount(0);
  // Only the opened message loses its mark: of five, four are still unread.
  await expect(messages.filter({ hasText: 'Unread' })).toHaveCount(4);

  await messages.first().click();
  // A second click on Delete must not take the next message along, so five become four and not
  // three.
  await sheet.getByRole('button', { name: 'Delete' }).dblclick();
  await expect(messages).toHaveCount(4);

  await visit('/rewards/refer-a-friend', solmasa);
  await page.getByPlaceholder('Email 1').fill('fay@example.com');
  await page.getByRole('button', { name: 'Submit' }).dblclick();
  // The emptied field shows that the invitation has gone through. Leaving the page before that
  // could cut the request off.
  await expect(page.getByPlaceholder('Email 1')).toHaveValue('');
  await page.getByRole('link', { name: 'View Referral History' }).click();
  // Exactly one entry, although Submit was clicked twice.
  await expect(page.getByText('fay@example.com')).toHaveCount(1);
});

journey('a screen reader’s tap on the switch of a card makes it the default', async ({ page, visit }) => {
  await visit('/user/login');
  await signIn(page, 'ana+tap@example.com');
  await visit('/profile/saved-cards');
  const choice = page.getByRole('switch', { name: 'Select Mastercard' });
  await expect(choice).not.toBeChecked();
  // New content takes no taps at first.
  await expect(choice).not.toHaveCSS('pointer-events', 'none');
  // It taps the middle of what it reads, whatever lies there.
  const { x, y } = (await choice.boundingBox())!;
  await page.mouse.click(x, y);
  await expect(choice).toBeChecked();
  // The tap may only choose the card. All three still have their Delete button.
  await expect(page.getByRole('button', { name: /^Delete/ })).toHaveCount(3);
});

journey('large letters fit on a narrow phone', { tag: '@phone' }, async ({ page, visit }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  // An init script runs in each new document before the page's own scripts, so the large letters
  // outlast every visit below. With the usual 16 pixels, 1rem becomes 32.
  await page.addInitScript(() => {
    const style = new CSSStyleSheet();
    style.replaceSync('html { font-size: 200% !important }');
    document.adoptedStyleSheets.push(style);
  });
  // Each path comes with a text to wait for, since measuring a page that is still loading would
  // miss what is cut off later.
  for (const [path, lastText] of [
    ['/', 'Continue as Guest'],
    ['/user/forgot-password', 'Remember your password?'],
    ['/user/reset-password?resetcode=1', 'Back to Sign In'],
  ]) {
    await visit(path);
    await expect(page.getByText(lastText)).toBeVisible();
    await expectNothingCutOff(page);
  }
  await visit('/user/login', solmasa);
  await signIn(page, 'ana@example.com');
  for (const [path, text] of [
    ['/profile', 'lifetime points until'],
    ['/profile/edit', 'Save Updates'],
    ['/profile/orders', 'Receipt'],
    ['/profile/saved-cards', 'Valid Thru'],
  ]) {
    await visit(path, solmasa);
    await expect(page.getByText(text).first()).toBeVisible();
    await expectNothingCutOff(page);
  }

  await visit('/menu/mercado', solmasa);
  await orderForPickup(page, 'Al Pastor', 'Tacos');
  await visit('/checkout/details', solmasa);
  // Both rewards go onto the same basket. Waiting for the first confirmation keeps the second
  // press from overtaking it.
  for (const reward of ['Taco on Us', '$5 Off']) {
    await page.getByRole('button', { name: `Redeem ${reward}` }).click();
    await expect(page.getByText(`${reward} applied to basket`)).toBeVisible();
  }
  await page.setViewportSize({ width: 320, height: 560 });
  await visit('/cart/301', solmasa);
  await page.getByRole('button', { name: 'Edit' }).click();
  await expect(page.getByRole('button', { name: 'Update' })).toBeVisible();
});
