/*
 * Orders at a restaurant's table, which the query names together with the location. The first
 * journey takes two guests through the same page and checks that nothing of the first is left for
 * the second. The other two guard against taps that land on something that has just moved: one
 * with double taps around the basket, one by measuring where an option lies before and after it is
 * chosen.
 */
import { expect, expectNothingCutOff, journey, stopTime } from './journey';

journey('guests order at a table, one after the other', async ({ page, visit }) => {
  await visit('/?mode=tableside&location=101&tablenumber=5');
  // A locator looks the field up anew at each use, so it serves for the second guest too.
  const name = page.getByLabel('Who is this order for?*');
  await expectNothingCutOff(page);
  // Without a name the first press starts no order but leads to the empty field.
  await page.getByRole('button', { name: 'Start Order' }).click();
  await expect(name).toBeFocused();
  await name.fill('Ada');
  await page.getByRole('button', { name: 'Start Order' }).click();

  await page.getByText('Sides').click();
  await page.getByRole('button', { name: 'Skillet Cornbread' }).first().click();
  // The basket opens by itself.
  await expect(page.getByText('Order Name: Ada')).toBeVisible();
  const { width, height } = page.viewportSize()!;
  // Turns the device on its side and back: 390 by 844 becomes 844 by 390, where the button for the
  // check must still be in view.
  await page.setViewportSize({ width: height, height: width });
  await expect(page.getByRole('button', { name: 'Your Check (1)' })).toBeInViewport();
  await page.setViewportSize({ width, height });
  await page.getByRole('button', { name: 'Checkout' }).click();
  await page.getByRole('button', { name: 'Continue to Checkout' }).click();

  await page.getByLabel('Email Address').fill('ada@example.com');
  await page.getByLabel('Phone Number').fill('6145550123');
  await page.getByRole('button', { name: 'Send Order' }).click();
  // The guest is led to the ways to pay, and still sees what is wrong.
  await expect(page.getByRole('radiogroup', { name: 'Payment type' })).toBeFocused();
  await expect(page.getByRole('alert').filter({ hasText: 'Please select a payment type' })).toBeInViewport();
  await page.getByText('Pay In Store').click();
  await expectNothingCutOff(page);
  await page.getByRole('button', { name: 'Send Order' }).click();
  await expect(page.getByText('Thank you, Ada!')).toBeVisible();
  await page.getByRole('button', { name: 'Order Again' }).click();

  // Ada's name must not be offered to the next guest at the table.
  await expect(name).toHaveValue('');
  await name.fill('Bo');
  await page.getByRole('button', { name: 'Start Order' }).click();
  await page.getByText('Your Check', { exact: true }).click();
  await expect(page.getByText('Order Name: Bo')).toBeVisible();
  await expect(page.getByText('Nothing on the fire yet')).toBeVisible();
  // `exact` also minds upper and lower case, which tells this button from the dialog's "Cancel
  // Order".
  await page.getByRole('button', { name: 'CANCEL ORDER', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel Order' }).click();
  await expect(name).toHaveValue('');
});

journey(
  'a double tap at a table neither closes the basket that it has opened, nor opens the one that it has closed',
  async ({ page, visit }) => {
    const pressNew = await stopTime(page);
    await visit('/?mode=tableside&location=101&tablenumber=5');
    await page.getByLabel('Who is this order for?*').fill('Ada');
    await pressNew(page.getByRole('button', { name: 'Start Order' }));
    await pressNew(page.getByText('Sides'));
    await pressNew(page.getByRole('button', { name: 'Skillet Cornbread' }).first());
    // The position counts from the backdrop's top left corner. A plain click would go to its
    // centre.
    await page.locator('.backdrop.shown').click({ position: { x: 9, y: 99 } });
    await pressNew(page.getByRole('button', { name: 'Add More' }));
    // Matches only while the basket is closed. If the forced click below opened it, the second
    // click would find no button and the journey would fail.
    const check = page.getByRole('button', { name: 'Your Check (1)', expanded: false });
    // `force` skips the wait for a button that is still and uncovered, so this tap lands at once
    // after "Add More".
    await check.click({ force: true });
    // Ends what is still moving, because the next click waits for a button that stands still.
    await page.evaluate(() => document.getAnimations().forEach((animation) => animation.cancel()));
    await check.click();
    await pressNew(page.getByRole('button', { name: 'Checkout' }));
  },
);

journey(
  'the first choice for a dish at a table stays under the finger, and the last one that is taken off, too',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/?mode=tableside&location=101&tablenumber=5');
    await page.getByLabel('Who is this order for?*').fill('Ada');
    await page.getByRole('button', { name: 'Start Order' }).click();
    await page.getByText('From the Fire').click();
    await page.getByText('Oak-Smoked Wings').click();
    // Here the page is at its top. Further down some browsers scroll along by themselves.
    await page.getByRole('button', { name: 'Sauces and rubs' }).click();
    await page.getByRole('button', { name: 'Create your own heat' }).click();
    const sauce = page.getByRole('button', { name: 'Buffalo', exact: true });
    // `y` is measured from the top of the window, so it changes with scrolling as well as with the
    // layout.
    const top = async () => (await sauce.boundingBox())!.y;
    const strip = page.getByText('Oak-Smoked Wings - Options');
    // The first round chooses the sauce and brings the strip, the second takes both away again.
    // Waiting for the strip comes before measuring, since its coming or going is what could push
    // the button. `toBeCloseTo` allows less than 0.005 pixels.
    for (const isChosen of [true, false]) {
      const before = await top();
      await sauce.click({ position: { x: 9, y: 9 } });
      await expect(strip).toBeVisible({ visible: isChosen });
      expect(await top()).toBeCloseTo(before);
    }
  },
);
