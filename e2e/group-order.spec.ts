/*
 * Plays both sides of a shared order. The host is signed in through the vendor's API, starts the
 * order and copies its link, and a friend opens that link in a second page and adds a dish. The
 * host's cart must then list both people.
 */
import { answerDialog, expect, journey, open } from './journey';

journey('a friend joins a group order and adds a burger', async ({ page, visit, site, browser }) => {
  const vendor = `http://localhost:${site.port}/api/brinworth/custom/orvanta/vendor/olo`;
  const login = { login: 'ana@example.com', password: 'sample-password' };
  const { token } = await (await page.request.post(`${vendor}/users/authenticate`, { data: login })).json();
  // Runs before the app's own code on every load of this page, so the app finds the token already
  // stored.
  await page.addInitScript((key) => localStorage.setItem('CapacitorStorage.OLOAuthToken', key), token);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);

  await visit('/menu/riverside');
  await answerDialog(page, 'Pickup');
  await visit('/group-order/start');
  await page.getByRole('button', { name: '30 minutes' }).click();
  await page.getByLabel('Send a Note').fill('Lunch is on me!');
  await page.getByRole('button', { name: 'Start Group Order' }).click();
  await page.getByRole('button', { name: 'Copy Group Link' }).click();
  await expect(page.getByText('Group Link Copied')).toBeVisible();
  const invitation = await page.evaluate(() => navigator.clipboard.readText());

  // A page made from the browser has its own storage, so the friend arrives without the host's
  // token.
  const friend = await browser.newPage();
  await open(friend, invitation);
  await expect(friend.getByText('Lunch is on me!')).toBeVisible();
  await friend.getByLabel('Enter Your Name').fill('Ben');
  await friend.getByRole('button', { name: 'Join Group Order' }).click();
  await friend.getByRole('button', { name: 'Add' }).first().click();
  await expect(friend.getByText('added to order')).toBeVisible();
  await friend.close();

  await visit('/cart/101');
  await expect(page.getByRole('heading', { name: "Ben's Order" })).toBeVisible();
  await expect(page.getByRole('heading', { name: "Ana Lee's Group Order" })).toBeVisible();
});
