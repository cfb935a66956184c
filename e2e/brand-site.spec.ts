/*
 * Checks what a brand's own content does to the site. One journey is made for each brand of the
 * sample backend and takes a guest from the home page through the search to a pickup and a
 * delivery order, with expectations read from that brand's data. The others look at single effects
 * of edited content: line breaks, margins, promotions that are too wide or too long, and contrast
 * on dark pages. Where a journey needs a special promotion, promote replaces the backend's answer
 * before the page is opened.
 */
import { Page } from '@playwright/test';
import axe from 'axe-core';
import { brands } from '../sample-backend/brands/brands';
import { brinworth } from '../sample-backend/brands/brinworth/brinworth';
import { picture } from '../sample-backend/brands/brinworth/picture';
import { brinworthWithRadar } from '../sample-backend/brands/brinworth/with-radar';
import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import {
  answerDialog,
  expect,
  expectNothingCutOff,
  goToCheckout,
  journey,
  orderForPickup,
  signIn,
} from './journey';

// The brand's name is part of the title, and Playwright refuses two tests with the same title in a
// file. Brands therefore need different names.
for (const brand of brands) {
  journey(`a guest of ${brand.name} finds its restaurants, and orders`, async ({ page, visit }) => {
    const { main_settings: settings, text_fields: texts, theme_colors: themes } = brand.collections;
    // Restaurants that aren't live are left out, because the first of this list is the one that
    // the guest searches for and orders from.
    const restaurants = brand.restaurants.filter(({ isLive }) => isLive);

    await visit('/', brand);
    await expect(page).toHaveTitle(settings.seo_title || settings.title);
    // Phones can show it in the side menu alone.
    await expect(page.getByAltText(/logo/).first()).toHaveAttribute(
      'src',
      new RegExp(`/${brand.projectKey}/files/`),
    );
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
    // The browser reports computed colours as rgb(), whatever the style sheet says, so the theme's
    // hex value is converted before comparing.
    await expect(page.locator('main .ov-primary-btn').first()).toHaveCSS(
      'background-color',
      toRGB(themes[0].primary_color!),
    );
    await expectNothingCutOff(page);

    // Brands word this button differently. A click needs exactly one match, so a second link with
    // one of these texts in the main part would fail the journey.
    await page
      .getByRole('main')
      .locator('a, button')
      .filter({ hasText: /^\s*(Order now|Continue as Guest|Get tacos)\s*$/ })
      .click();
    const [first] = restaurants;
    const search = page.getByPlaceholder('Search by City or ZIP');
    const pickup = page.getByRole('dialog').getByRole('button', { name: 'Pickup' });
    // Some brands ask for pickup or delivery first, others show the search at once. The combined
    // locator waits for whichever comes, and a click into the search field does no harm.
    await pickup.or(search).click();
    await search.fill(first.city);
    await page.getByRole('option').first().click();
    const card = page.getByRole('listitem').filter({ hasText: first.name });
    await expect(card).toContainText(first.street);
    await expectNothingCutOff(page);

    // The whole markup is searched, attributes included, so that another brand's name can't hide
    // in a link or an alternative text either.
    const content = (await page.content()).toLowerCase();
    for (const { name } of brands.filter((other) => other !== brand)) {
      expect(content).not.toContain(name.toLowerCase());
    }

    await card.getByRole('button', { name: 'Order Now' }).click();
    await expect(page).toHaveURL(new RegExp(`/menu/${first.slug}$`));
    const header = page.getByRole('banner');
    // The bar may leave the brand's name out of the restaurant's, so only the rest is expected.
    await expect(header).toContainText(first.name.replace(`${brand.name} `, ''));

    await header.locator('#location-dropdown').click();
    await page.getByRole('button', { name: texts.choose_location_copy || 'Start New Order' }).click();
    const dialog = page.getByRole('dialog');
    await dialog.getByRole('button', { name: 'Delivery' }).click();
    await dialog.getByLabel('Delivery Address*').fill(`12 Main Street ${first.city}`);
    await page.getByText(`12 Main Street ${first.city}`).click();
    await dialog.getByRole('button', { name: /Start Order|Select Location/ }).click();
    // With this setting, guests choose the restaurant that delivers, which takes one more press
    // before the order starts.
    if (settings.allow_users_to_pick_delivery_location) {
      await dialog.getByRole('button', { name: 'Order Now' }).click();
    }
    await expect(header).toContainText('12 Main Street');
  });
}

journey('a text has the lines and margins that its editor expects', async ({ page, visit }) => {
  await visit('/harvest');
  const news = page.getByText('A new shake');
  // innerText gives lines as they are rendered, so the \n stands for a visible break and not for
  // one in the markup.
  expect(await news.innerText()).toBe('A new shake,\ntaken as far as it goes');

  // With large letters, the brand's own sizes are too large for a phone.
  await visit('/gift-cards', solmasa);
  await page.addStyleTag({ content: 'html { font-size: 400% }' });
  const banner = page.locator('app-promotional-content > div').filter({ visible: true });
  // What sticks out sideways makes scrollWidth larger than clientWidth. A difference of 0 means
  // that everything fits.
  expect(await banner.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);

  const edges = [];
  for (const path of ['/terms-and-conditions', '/privacy-policy']) {
    await visit(path);
    edges.push((await page.locator('app-custom-page h1').boundingBox())!.x);
  }
  expect(edges[1]).toBe(edges[0]);
});

journey('pages are in line with what stands above them', { tag: '@desktop' }, async ({ page, visit }) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  await visit('/privacy-policy');
  const heading = await page.getByRole('heading', { name: 'Privacy policy' }).boundingBox();
  const logo = await page.getByRole('button', { name: 'Home' }).boundingBox();
  expect(heading!.x).toBe(logo!.x);

  await page.setViewportSize({ width: 1920, height: 1080 });
  await visit('/user/login', solmasa);
  await signIn(page, 'ana+edges@example.com');
  const link = await page.getByRole('link', { name: 'Dashboard' }).boundingBox();
  const greeting = await page.getByText('Hello,', { exact: true }).boundingBox();
  expect(link!.x).toBe(greeting!.x);
});

journey('a text that is made for a wide promotion fits a narrow one, too', async ({ page, visit }) => {
  // The answer has to be replaced before the visit, as a route only catches requests that start
  // after it is set.
  await promote(
    page,
    '<h2 style="width: 1000px; font-size: 4rem; white-space: nowrap">Thanksgiving for you and your friends</h2>',
  );
  await visit('/menu/riverside');
  const heading = page.getByText('Thanksgiving').filter({ visible: true });
  await expect(heading).toBeVisible();
  const menu = (await page.locator('app-promotional-content').boundingBox())!;
  // scrollWidth counts what overflows, too. If the heading kept its 1000 pixels in a menu 390
  // wide, this would be about 1000 and the comparison would fail.
  const banner = await heading.evaluate(
    (element) => element.closest('app-promotional-content > div')!.scrollWidth,
  );
  expect(banner).toBeLessThanOrEqual(menu.width);
});

journey('a promotion grows with its words, and its logo keeps its height', async ({ page, visit }) => {
  const logo = `src="${picture('logo').data.full_url}" alt="Our logo"`;
  // Editors set a height in either way, and they behave differently: any style rule for images
  // beats the height attribute, while the inline style beats ordinary rules. Both logos have to
  // stay 40 high.
  const logos = `<img height="40" ${logo}><img style="height: 40px; width: auto" ${logo}>`;
  await promote(page, `${logos}<p>${'A chicken, two large sides, cornbread and a pie. '.repeat(40)}</p>`);
  await visit('/menu/riverside');
  const banner = page.locator('app-promotional-content > div').filter({ visible: true });
  await expect(banner).toBeVisible();
  const heightsOf = (elements: Element[]) => elements.map(({ clientHeight }) => clientHeight);
  const [pictureHeight, textHeight] = await banner.locator('> *').evaluateAll(heightsOf);
  // The two children of the banner stand side by side, so the picture has to grow along with the
  // long text.
  expect(pictureHeight).toBe(textHeight);
  expect(await banner.getByAltText('Our logo').evaluateAll(heightsOf)).toEqual([40, 40]);
});

journey('every text can be read where a brand’s pages are dark', async ({ page, visit }) => {
  const expectLegible = async (text: string) => {
    await expect(page.getByText(text, { exact: true }).first()).toBeVisible();
    // Axe lives in the document that is open at the time, so it has to be put in again after each
    // visit.
    await page.evaluate(axe.source);
    const findPale = async () => {
      const { violations } = await page.evaluate<axe.AxeResults>("axe.run({ runOnly: 'color-contrast' })");
      // The markup of the pale elements is returned instead of their number, so that a failure
      // names them.
      return violations.flatMap(({ nodes }) => nodes.map(({ html }) => html));
    };
    // Asked repeatedly, because colours and pictures can still be loading when the text is already
    // there.
    await expect.poll(findPale).toEqual([]);
  };

  // A text that is measured halfway through fading in would count as pale.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  for (const [path, text] of [
    ['/', 'Hot when you get here'],
    ['/404', 'Back to Home'],
    ['/user/login', 'Forgot Password?'],
  ]) {
    await visit(path, brinworthWithRadar);
    await expectLegible(text);
  }

  await visit('/menu/riverside', brinworthWithRadar);
  await orderForPickup(page, 'The Brinworth');
  await expectLegible('Burgers & Sandwiches');
  await goToCheckout(page);
  await answerDialog(page, 'Continue as Guest');
  await page.getByRole('radio', { name: 'Credit/Debit Card' }).click();
  await expectLegible('Payment Info');
  // The vendor writes into it in black.
  await expect(page.locator('[data-olo-pay-card-single-line]')).toHaveCSS(
    'background-color',
    'rgb(255, 255, 255)',
  );
});

/** Puts the text on the menu's promotion. */
async function promote(page: Page, text: string): Promise<void> {
  // A copy with one field replaced; the brand's own data is shared between journeys and stays as
  // it is. Since the rest is Brinworth's, this suits only visits to that brand.
  const data = { ...brinworth.collections.promotional_content, menu_promotion_text: text };
  await page.route('**/promotional_content?*', (route) => route.fulfill({ json: { data } }));
}

/**
 * Needs six digits. '#0a64ff' splits into 0a, 64 and ff and gives 'rgb(10, 100, 255)', with the
 * spaces that the browser writes. A short form such as '#fff' would yield only one pair and leave
 * green and blue undefined.
 */
function toRGB(hex: string): string {
  const [red, green, blue] = hex.match(/\w\w/g)!.map((part) => parseInt(part, 16));
  return `rgb(${red}, ${green}, ${blue})`;
}
