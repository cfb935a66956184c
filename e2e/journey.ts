/**
 * `journey('a guest ...', async ({ page, visit }) => ...)` walks through the built app in a real browser, on
 * a phone and on a desktop. `visit('/locations', solmasa)` opens a brand's site, served by this worker's own
 * backend. Each journey also fails if the console reports an error, if an outside host is asked, or if its
 * last page is cut off.
 */
import { Locator, Page, expect, test } from '@playwright/test';
import { Brand } from '../sample-backend/brand';
import { brinworth } from '../sample-backend/brands/brinworth/brinworth';
import { SampleBackend, startSampleBackend } from '../sample-backend/server';

export { expect };

export const journey = test.extend<
  { visit(path: string, brand?: Brand): Promise<void> },
  { site: SampleBackend }
>({
  site: [
    async ({}, use) => {
      const site = await startSampleBackend({ webRoot: 'www' });
      await use(site);
      await site.close();
    },
    { scope: 'worker' },
  ],

  visit: async ({ page, site }, use) => {
    await use(async (path, { hosts } = brinworth) => {
      await open(page, `http://${hosts[0]}:${site.port}${path}`);
    });
  },

  page: async ({ page, site }, use) => {
    const complaints: string[] = [];
    page.on('console', (message) => {
      if (message.type() === 'error') complaints.push(`${message.text()} ${message.location().url}`);
    });
    page.on('pageerror', (error) => complaints.push(`${error}`));
    page.on('request', (request) => {
      const { protocol, hostname, href } = new URL(request.url());
      const isOutside = protocol.startsWith('http') && !/(localhost|^graph\.instagram\.com)$/.test(hostname);
      if (isOutside) complaints.push(`Asked ${href}`);
    });
    await page.route('https://graph.instagram.com/**', async (route) => {
      const { pathname, search } = new URL(route.request().url());
      const response = await fetch(`http://localhost:${site.port}/api/instagram${pathname}${search}`);
      await route.fulfill({ json: await response.json() });
    });
    await use(page);
    expect(complaints).toEqual([]);
    await expectNothingCutOff(page);
  },
});

/**
 * Opens the address and waits for the app, since the browser reports the page as loaded before the app's code
 * is there.
 */
export async function open(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await page.locator('app-root[ng-version]').waitFor({ state: 'attached' });
}

/** Signs a demo member in with the form on the open page, which leads to the profile. */
export async function signIn(page: Page, email: string): Promise<void> {
  await page.getByLabel('Email address').fill(email);
  await page.locator('input[type=password]').fill('sample-password');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/profile/);
}

/** Waits as a person does. Right after a change, a press there counts as the second one of a double press. */
export async function seeChange(page: Page): Promise<void> {
  await page.waitForTimeout(500);
}

/** Presses a button of the dialog, and waits until no dialog is left to hide the page or to repeat its labels. */
export async function answerDialog(page: Page, name: string): Promise<void> {
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name, exact: true }).click();
  await expect(dialog).toHaveCount(0);
  // Screen readers leave it at once, but it fades out first.
  await expect(page.locator('ngb-modal-window')).toHaveCount(0);
  await seeChange(page);
}

/** Chooses pickup on the open menu and adds the product, which may be in a category that is still closed. */
export async function orderForPickup(page: Page, product: string, category?: string): Promise<void> {
  await answerDialog(page, 'Pickup');
  if (category) await page.getByText(category, { exact: true }).click();
  await page.getByRole('button', { name: `Add ${product}` }).click();
  await expect(page.getByText(`${product} added to order`)).toBeVisible();
}

/** Goes from the menu to the checkout. On desktops the basket shows beside the menu. */
export async function goToCheckout(page: Page): Promise<void> {
  const checkout = page.getByRole('button', { name: 'Checkout' });
  const cart = page.getByRole('banner').locator('#cartIcon');
  await expect(checkout.or(cart)).toBeVisible();
  if (await cart.isVisible()) await cart.click();
  await checkout.click();
  await page.getByRole('button', { name: 'Continue to Checkout', exact: true }).click();
}

/**
 * Stops the time in which new content takes no taps, on every page that is visited afterwards. The answer presses
 * something that has just appeared, after making sure that it takes no tap before its time, also for guests who
 * want no motion.
 */
export async function stopTime(page: Page): Promise<(target: Locator) => Promise<void>> {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.addInitScript(() => {
    const style = new CSSStyleSheet();
    style.replaceSync('*, ::after { animation-play-state: paused !important }');
    document.adoptedStyleSheets.push(style);
  });
  return async (target) => {
    await expect(target).toHaveCSS('pointer-events', 'none');
    await page.evaluate(() => document.getAnimations().forEach((animation) => animation.cancel()));
    await target.click();
  };
}

/**
 * Fails if anything reaches beyond the sides of the screen, except for maps and strips that are meant to
 * scroll.
 */
export async function expectNothingCutOff(page: Page): Promise<void> {
  const width = page.viewportSize()!.width;
  const cutOff = await page.evaluate((width) => {
    // An element that scrolls up and down holds a page. One that only moves sideways is a strip.
    const isStrip = (element: Element) =>
      /^(auto|scroll|clip visible)/.test(getComputedStyle(element).overflow) &&
      element.scrollHeight <= element.clientHeight;
    const isInStrip = (element: Element | null): boolean =>
      !!element && element !== document.body && (isStrip(element) || isInStrip(element.parentElement));

    return [...document.body.querySelectorAll('*:not(.leaflet-container *)')]
      .filter((element) => element.checkVisibility({ visibilityProperty: true, opacityProperty: true }))
      .filter((element) => {
        const { left, right } = element.getBoundingClientRect();
        return (left < -1 || right > width + 1) && !isInStrip(element);
      })
      .map((element) => `<${element.localName} class="${element.className}">`);
  }, width);
  expect(cutOff, 'cut off at the side').toEqual([]);
}
