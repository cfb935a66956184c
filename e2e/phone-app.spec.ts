import { Page } from '@playwright/test';
import { brinworthWithRadar } from '../sample-backend/brands/brinworth/with-radar';
import { solmasaWithPunchh } from '../sample-backend/brands/solmasa/with-punchh';
import { answerDialog, expect, goToCheckout, journey, orderForPickup } from './journey';

// Each pair gives one journey. The phone's name goes into the title because Playwright refuses two
// tests with the same title in a file.
for (const [phone, settings] of [
  ['an iPhone', 'platform=ios&without=all'],
  ['an Android phone', 'platform=android&without=all'],
]) {
  journey(`the app on ${phone} does without its plugins`, { tag: '@phone' }, async ({ page, visit }) => {
    // Loads the page anew with the same settings, so the plugins are missing after each jump to
    // another path as well.
    const open = (path: string) => visit(`/api/scripts/phone.html?${settings}&path=${path}`);

    await open('/');
    // Without `exact` the text would also match "Continue as Guest".
    await page.getByText('Continue', { exact: true }).click();
    await expect(page.getByText('Continue as Guest')).toBeVisible();
    await open('/menu/riverside');
    await orderForPickup(page, 'The Brinworth');
    await expectClearOfSystemBars(page);
    await goToCheckout(page);
    await answerDialog(page, 'Continue as Guest');
    await page.getByLabel('First Name').fill('Ana');
    await page.getByLabel('Last Name').fill('Ruiz');
    await page.getByLabel('Email address').fill('ana.ruiz@example.net');
    await page.getByLabel('Phone Number').fill('6145550100');
    await page.getByRole('radio', { name: 'Pay In Store' }).click();
    // The check of the bars looks only once and doesn't wait, so the keyboard has to be gone
    // before it.
    await expect(page.getByText("The phone's keyboard")).toBeHidden();
    await expectClearOfSystemBars(page);
    await page.getByRole('button', { name: 'Send Order' }).click();
    await expect(page.getByText('Order Confirmed')).toBeVisible();

    await open('/user/login');
    await signIn(page, 'ana@example.com');
    await expect(page).toHaveURL(/\/welcome/);
    await expectClearOfSystemBars(page);
  });
}

journey('a member scans a receipt', { tag: '@phone' }, async ({ page, visit }) => {
  const without = 'AppUpdate,BiometricAuthNative,CapacitorUpdater,SavePassword';
  await visit(`/api/scripts/phone.html?without=${without}&path=/user/login`, solmasaWithPunchh);
  await page.getByText('Continue', { exact: true }).click();
  await signIn(page, 'ana+scan@example.com');
  await page.getByRole('button', { name: 'Show my code' }).click();
  // Opens the scanner and then presses the button that is named after what the camera is to see.
  const scan = async (seen: string) => {
    await page.getByRole('button', { name: 'Scan Code' }).click();
    await page.getByRole('button', { name: seen }).click();
  };
  await scan("A bottle's code");
  const warning = page.getByText("We couldn't read a receipt's code.");
  await expect(warning).toBeVisible();
  await scan('A new receipt');
  await expect(page.getByText('Done. Enjoy.')).toBeVisible();
  // By itself it would stay for eight seconds.
  await expect(warning).toBeHidden({ timeout: 4000 });
});

journey('a question can be read where the page is dark', { tag: '@phone' }, async ({ page, visit }) => {
  // `BiometricAuthNative` isn't in this list, unlike in the scan above, so the app can ask about
  // Face ID.
  const without = 'AppUpdate,CapacitorUpdater,SavePassword';
  await visit(`/api/scripts/phone.html?without=${without}&path=/user/login`, brinworthWithRadar);
  await page.getByText('Continue', { exact: true }).click();
  await signIn(page, 'ana+dark@example.com');
  const question = page.locator('ion-alert .alert-wrapper');
  await expect(question).toContainText('Would you like to use Face ID');
  await expect(question).toHaveCSS('background-color', 'rgb(34, 34, 34)');
});

/**
 * Returns right after the press. The caller has to wait for something that shows only after
 * signing in.
 */
async function signIn(page: Page, email: string): Promise<void> {
  await page.getByLabel('Email address').fill(email);
  await page.locator('input[type=password]').fill('sample-password');
  await page.getByRole('button', { name: 'Sign In', exact: true }).click();
}

/** A finger on one of these bars presses nothing of the app. */
async function expectClearOfSystemBars(page: Page): Promise<void> {
  const pressed = await page.evaluate(() => {
    const middles = ['top', 'bottom'].map((edge) => {
      // Reads the inline style of the root element, so the insets have to be set there. Without
      // them this is NaN, which `elementsFromPoint` refuses with an error.
      const size = parseFloat(document.documentElement.style.getPropertyValue(`--safe-area-inset-${edge}`));
      // The middle of each bar: with insets of 40 and 30 in a window 844 high, y is 20 at the top
      // and 829 at the bottom.
      return edge === 'top' ? size / 2 : innerHeight - size / 2;
    });
    const places = middles.flatMap((y) => [0.1, 0.3, 0.5, 0.7, 0.9].map((x) => [x * innerWidth, y]));
    // `elementsFromPoint` gives the whole stack at a point, so a control counts even if something
    // lies over it. The texts are returned to let a failure name the control.
    return places
      .flatMap(([x, y]) => document.elementsFromPoint(x, y))
      .filter((element) => element.matches('app-root :is(a, button, input)'))
      .map((element) => element.textContent);
  });
  expect(pressed).toEqual([]);
}
