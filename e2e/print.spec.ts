/*
 * Checks that printing isn't cut to the part of a scrolling page that is on the screen, for a
 * receipt and for a menu. One helper looks for content that overflows its frame in print, the
 * other prints to PDF, counts the sheets and compares the scroll position before and after.
 */
import { Page } from '@playwright/test';
import { answerDialog, expect, journey, signIn } from './journey';

journey('a member prints the whole receipt and menu, and is where they were', async ({ page, visit }) => {
  const press = (name: string) => page.getByRole('button', { name }).first().click();

  await visit('/profile/orders');
  // The time makes a new address for each run, so runs against the same backend don't share a
  // member.
  await signIn(page, `ana+${Date.now()}@example.com`);
  await press('Reorder');
  await page.getByRole('radio', { name: 'Pay In Store' }).click();
  await expectNothingCovered(page);
  await press('Send Order');
  await expect(page.getByText('Order Summary')).toBeVisible();
  await printAll(page);

  await visit('/menu/riverside');
  await answerDialog(page, 'Pickup');
  await expect(page.getByRole('heading', { name: 'From the Fire' })).toBeVisible();
  await printAll(page);
});

/** Scrolls down a little, prints, and expects several sheets and an unmoved page. */
async function printAll(page: Page): Promise<void> {
  // Collects every scroll position that isn't 0. A result of [300] therefore means that exactly
  // one element has scrolled, whichever it is.
  const scrollTops = () =>
    page.locator('main, main *').evaluateAll((all) => all.map(({ scrollTop }) => scrollTop).filter(Boolean));
  // The wheel turns whatever is under the mouse, so the mouse has to be over the page's main part
  // first.
  await page.getByRole('main').hover();
  await page.mouse.wheel(0, 300);
  // `wheel` returns before the scrolling is done.
  await expect.poll(scrollTops).toEqual([300]);

  // Latin-1 turns each byte into one character, which keeps the binary file searchable. The `\b`
  // leaves out `/Type /Pages`, the node that only groups the sheets.
  const sheets = (await page.pdf()).toString('latin1').match(/\/Type \/Page\b/g);
  expect(sheets!.length).toBeGreaterThan(1);
  expect(await scrollTops()).toEqual([300]);
}

/** What is higher than its frame would lie over what follows, once it no longer scrolls. */
async function expectNothingCovered(page: Page): Promise<void> {
  const size = page.viewportSize()!;
  // A low window makes frames that depend on its height too small for their content.
  await page.setViewportSize({ ...size, height: 500 });
  await page.emulateMedia({ media: 'print' });
  // Up to 20 pixels too many are let pass: a frame of 100 with content of 115 is fine, one with
  // 130 is reported.
  const findTooHigh = () =>
    page.locator('main *').evaluateAll((all) =>
      all
        .filter(({ clientHeight, scrollHeight }) => clientHeight > 20 && scrollHeight > clientHeight + 20)
        .filter((element) => element.checkVisibility({ visibilityProperty: true }))
        .map(({ localName, className }) => `${localName}.${className}`),
    );
  // What the last press has opened may still be growing.
  await expect.poll(findTooHigh).toEqual([]);
  // The caller goes on pressing buttons, so the screen's styles and size have to be back.
  await page.emulateMedia({ media: null });
  await page.setViewportSize(size);
}
