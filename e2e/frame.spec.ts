import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { answerDialog, expect, goToCheckout, journey, orderForPickup, seeChange } from './journey';

journey(
  'a guest leaves the side menu with the Back button, also before it is open',
  async ({ page, visit }) => {
    // Going to a second page first gives the Back button somewhere to go. If it did more than
    // close the menu, the address would be that of this page again.
    await visit('/our-masa', solmasa);
    await page.getByRole('button', { name: 'Taste it' }).click();
    await expect(page).toHaveURL(/\/locations/);
    const opener = page.getByRole('button', { name: 'Open menu' });
    const menu = page.locator('ion-menu');

    // Ionic sends ionWillOpen before the menu's animation and ionDidOpen after it, so the second
    // round goes back while the menu is still on its way.
    for (const moment of ['ionDidOpen', 'ionWillOpen']) {
      // The promise is wrapped in an object because evaluateHandle waits for a promise that it
      // gets directly. It would then wait for an opening that only the click below brings about.
      const opening = await menu.evaluateHandle(
        (element, moment) => ({
          isLeft: new Promise<void>((resolve) => {
            // With once, the listener of the first round is gone before the menu opens again.
            // Otherwise one opening could go back twice.
            element.addEventListener(moment, () => resolve(history.back()), { once: true });
          }),
        }),
        moment,
      );
      await opener.click();
      await opening.evaluate(({ isLeft }) => isLeft);
      await expect(menu).not.toHaveClass(/show-menu/);
      await expect(page).toHaveURL(/\/locations/);
    }
  },
);

journey('a phone held sideways leaves the screen to the restaurants', async ({ page, visit }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await visit('/locations');
  await page.getByRole('combobox').fill('Columbus');
  await page.getByRole('option').first().click();
  const list = page.locator('.page');
  // Enough restaurants have to be there before the wheel turns, or the list would have nothing to
  // scroll.
  await expect(list.getByRole('listitem').nth(3)).toBeAttached();
  const room = () =>
    list.evaluate((element) => {
      // The height of the list that lies within the window. With top at 120 and bottom at 510 in a
      // window of 390, it is 390 - 120 = 270. Only a list that fills the window gives 390.
      const { top, bottom } = element.getBoundingClientRect();
      return Math.min(bottom, innerHeight) - Math.max(top, 0);
    });

  await list.hover();
  await page.mouse.wheel(0, 300);
  await expect.poll(room).toBe(390);
  // While the list still moves, the browser may not pass a turn of the wheel on to the page around it.
  await expect(async () => {
    await page.mouse.wheel(0, -300);
    await expect(page.getByRole('button', { name: 'Open menu' })).toBeInViewport({ timeout: 1000 });
  }).toPass();
});

journey(
  'a page that the browser translates goes on saying what changes',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/menu/riverside');
    await answerDialog(page, 'Pickup');
    const shown = page.locator('app-menu-limit-toggle');
    // The second round starts from a text that was already replaced once, and leads back to the
    // first.
    for (const [now, next] of [
      ['Current Menu', 'Full Menu'],
      ['Full Menu', 'Current Menu'],
    ]) {
      await shown.evaluate((element) => {
        const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
        // The texts are collected before any is replaced. Taking out the node on which the walker
        // stands would end its walk.
        const found: Text[] = [];
        while (texts.nextNode()) found.push(texts.currentNode as Text);
        // Nodes with nothing but white space stay, as there is nothing in them to translate.
        for (const text of found.filter(({ data }) => data.trim())) {
          const translation = document.createElement('font');
          translation.append(document.createElement('font'));
          // Translators in browsers swap a text node for nested font elements in this way. The app
          // then holds a node that is no longer on the page, and writing to it would change
          // nothing visible.
          translation.firstElementChild!.append(`${text.data} in Spanish`);
          text.replaceWith(translation);
        }
      });
      await expect(shown).toHaveText(`${now} in Spanish`);
      await page.getByRole('switch').click();
      // The full text is compared, so neither the old translation nor a second copy may remain
      // beside the new words.
      await expect(shown).toHaveText(next);
    }
  },
);

journey('closing a question returns the focus to its button', async ({ page, visit }) => {
  await visit('/locations/riverside');
  const delivery = page.locator('app-handoff-choice').getByRole('button', { name: 'Delivery' });
  // Opened with a key and not a click, since it is keyboard users who lose their place when the
  // focus doesn't return.
  await delivery.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(delivery).toBeFocused();
});

journey(
  'a dialog of the bars that led to another page leaves the focus there',
  { tag: '@desktop' },
  async ({ page, visit }) => {
    await visit('/about');
    await page.getByRole('banner').getByRole('button', { name: 'Delivery' }).press('Enter');
    const address = page.getByRole('dialog').getByLabel('Delivery Address*');
    await address.fill('12 Main Street Columbus');
    await page.getByText('12 Main Street Columbus').click();
    await page.getByRole('button', { name: 'Start Order' }).focus();
    await seeChange(page);
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(/\/menu\//);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The button that opened the dialog stands in the bars and not in the page. Returning the
    // focus to it, as after a closed question, would take the guest away from the new content.
    await expect(page.getByRole('main')).toBeFocused();
  },
);

journey(
  'keys scroll a page that was opened by its address, and Tab begins with the bars',
  { tag: '@desktop' },
  async ({ page, visit }) => {
    // The second page leaves the scrolling to the frame.
    for (const [path, last] of [
      ['/', 'Version:'],
      ['/harvest', 'The fire has been going since'],
    ]) {
      await visit(path);
      const end = page.getByRole('main').getByText(last);
      await expect(end).toBeAttached();
      // The end must lie below the window at first, or the End key would have nothing to do.
      await expect(end).not.toBeInViewport();
      // While the page's live blocks are loading, its end moves away.
      await expect(async () => {
        await page.keyboard.press('End');
        await expect(end).toBeInViewport({ timeout: 1000 });
      }).toPass();
    }
    // Loads the page afresh, so that the focus isn't left somewhere by the keys before and Tab
    // starts from the beginning.
    await visit('/');
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', { name: 'Skip to Content' })).toBeFocused();
  },
);

journey(
  'the search for restaurants hides none that the keyboard reaches, and typing there leaves the list where it is',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/locations');
    await page.getByRole('combobox').fill('Columbus');
    await page.getByRole('option').first().click();
    const isCovered = await page
      .getByRole('listitem')
      .nth(1)
      .getByText('More Info')
      .evaluate((button) => {
        // The browser does the same when the button gets the focus.
        button.scrollIntoView();
        // The point that is tested lies in the middle of the button's width, one pixel below its
        // upper edge, where a bar at the top would cover it first. With x 20, y 60 and width 100,
        // that is (70, 61).
        const { x, y, width } = button.getBoundingClientRect();
        return !button.contains(document.elementFromPoint(x + width / 2, y + 1));
      });
    expect(isCovered).toBe(false);

    const place = () => page.locator('.page').evaluate(({ scrollTop }) => scrollTop);
    const before = await place();
    // A list that is still at its top couldn't show whether typing sends it back there.
    expect(before).toBeGreaterThan(0);
    // Sends real key presses one by one, each of which could make the list jump. Filling the field
    // would set its value in one go.
    await page.getByRole('combobox').pressSequentially(' OH');
    expect(await place()).toBe(before);
  },
);

journey(
  'what is closed shows in a brand that chose no colour for its pages',
  { tag: '@phone' },
  async ({ page, visit }) => {
    // The null comes after the spread and so replaces the brand's colour. The other fields of the
    // theme stay.
    const data = [{ ...solmasa.collections.theme_colors[0], light_color: null }];
    await page.route('**/theme_colors?*', (route) => route.fulfill({ json: { data } }));
    await visit('/locations/jardin', solmasa);
    const badge = page.getByText('Closed', { exact: true });
    // This is how the browser reports a background that isn't set. Any other colour makes the
    // badge visible.
    await expect(badge).not.toHaveCSS('background-color', 'rgba(0, 0, 0, 0)');
  },
);

journey('a menu of the navbar leads to its place each time', { tag: '@desktop' }, async ({ page, visit }) => {
  // The window is so low that the heading can leave it again between the rounds.
  await page.setViewportSize({ width: 1440, height: 300 });
  await visit('/about');
  const place = page.getByRole('heading', { name: 'Who grows it' });
  for (const _time of ['first', 'second']) {
    await page.getByRole('button', { name: 'Our fire' }).click();
    await page.getByRole('button', { name: 'Who grows it' }).click();
    await expect(place).toBeInViewport();
    // Scrolls away, so that the second round has to bring the guest back to a place that was
    // already chosen once.
    await page.getByText('Brinworth began in 2011').scrollIntoViewIfNeeded();
    await expect(place).not.toBeInViewport();
  }
});

journey(
  'a finger beside an open list of the bars only closes it',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/user/login');
    const toggle = page.locator('#location-dropdown');
    const list = page.getByRole('heading', { name: 'Recents' });
    const email = page.getByLabel('Email address');
    const tapEmail = async () => {
      // The locator's own tap would wait until nothing covers the field, but the open list may do
      // just that. A tap on coordinates lands on whatever is there, as a finger does.
      const { x, y } = (await email.boundingBox())!;
      await page.touchscreen.tap(x + 9, y + 9);
    };

    await toggle.tap();
    await expect(list).toBeVisible();
    await tapEmail();
    await expect(list).toBeHidden();
    // The first tap is used up by closing the list. Only the second one below may reach the field.
    await expect(email).not.toBeFocused();
    await tapEmail();
    await expect(email).toBeFocused();

    await toggle.tap();
    await expect(list).toBeVisible();
    // The browser takes the finger for scrolling.
    await toggle.dispatchEvent('pointercancel');
    // After pointercancel, neither pointerup nor click follows, so the list has to close without
    // them.
    await expect(list).toBeHidden();
  },
);

journey(
  'only who uses the keyboard sees which button opened the menu, also in Safari',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await page.addInitScript(() => {
      // The browser's own method is kept before it is replaced. Calling this.focus() inside the
      // replacement would call itself without end.
      const { focus } = HTMLElement.prototype;
      // Safari does so by itself.
      HTMLElement.prototype.focus = function (options) {
        // focusVisible stands last and so overrides what the app passes. It makes the browser show
        // the ring even after a tap.
        focus.call(this, { ...options, focusVisible: true } as FocusOptions);
      };
    });
    await visit('/about');
    const opener = page.getByRole('button', { name: 'Open menu' });
    const close = page.getByRole('button', { name: 'Close menu' });

    await opener.tap();
    await close.tap();
    await expect(opener).toBeFocused();
    // The focus returns to the button in both cases. After a tap the ring must be missing, after
    // the keys further down it must be there.
    await expect(opener).toHaveCSS('outline-style', 'none');
    await opener.press('Enter');
    // Opened with a key, the menu itself takes the focus, so that the next Tab leads to its first
    // button.
    await expect(page.getByRole('navigation', { name: 'Menu' })).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(close).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(opener).toBeFocused();
    await expect(opener).toHaveCSS('outline-style', 'solid');
  },
);

journey(
  'guests stay at their place when they turn the phone, or its keyboard opens',
  { tag: '@phone' },
  async ({ page, visit }) => {
    // The second page scrolls by itself.
    for (const [path, text] of [
      ['/harvest', 'For ten weeks the farms around'],
      ['/menu/riverside', 'Half Roast Chicken'],
    ]) {
      await visit(path);
      // The menu asks how the order is handed over first, and its dialog would lie over the text.
      if (path.startsWith('/menu')) await answerDialog(page, 'Pickup');
      const place = page.getByText(text).first();
      await expect(page.locator('#location-dropdown')).toBeVisible();
      await place.evaluate((element) => element.scrollIntoView({ block: 'center' }));
      await seeChange(page);
      // Turned once and back again, because the place can get lost in either direction.
      for (const [width, height] of [
        [844, 390],
        [390, 844],
      ]) {
        await page.setViewportSize({ width, height });
        await expect(place).toBeInViewport();
        await seeChange(page);
      }
    }

    await page.setViewportSize({ width: 360, height: 640 });
    await visit('/contact-form');
    const message = page.getByRole('main').locator('textarea');
    await message.tap();
    // Stands in for the keyboard of a phone, which takes 300 of the 640 pixels while the field has
    // the focus.
    await page.setViewportSize({ width: 360, height: 340 });
    await expect(message).toBeInViewport();
  },
);

journey(
  'a screen reader gets the open dialog alone, and the suggested addresses',
  async ({ page, visit }) => {
    await visit('/locations/riverside');
    // The tree that a screen reader gets is only available through Chrome's own protocol, so this
    // journey needs a browser based on Chromium.
    const browser = await page.context().newCDPSession(page);
    const read = async () => {
      const { nodes } = await browser.send('Accessibility.getFullAXTree');
      // Ignored nodes are in the tree but are not handed to screen readers. Counting them would
      // make the hidden page seem readable.
      return nodes.filter(({ ignored }) => !ignored).map(({ role }) => role?.value);
    };
    const opener = page.locator('app-handoff-choice').getByRole('button', { name: 'Delivery' });
    const open = async () => {
      await opener.press('Enter');
      await expect(page.getByRole('heading', { name: 'Delivery Info' })).toBeFocused();
    };
    await open();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Shift+Tab');
    // One step forward and one back ends at the Close button, not at the heading where the focus
    // began and not on the page behind.
    await expect(page.getByRole('button', { name: 'Close', exact: true })).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(opener).toBeFocused();

    // If the focus has returned too early, Chrome doesn't hide the page again.
    await open();
    // The tree follows the page with a delay, so the dialog is waited for before the main part is
    // expected to be missing.
    await expect.poll(read).toContain('dialog');
    expect(await read()).not.toContain('main');
    // Who leaves the field before the suggestions are read out hears them on coming back.
    await expect(async () => {
      // Filling the field anew in each attempt brings the focus back to it.
      await page.getByLabel('Delivery Address*').fill('12 Main Street Columbus');
      const suggested = page.getByRole('status').filter({ hasText: '1 address suggested' });
      await expect(suggested).toBeAttached({ timeout: 3000 });
    }).toPass();
    await page.getByRole('button', { name: '12 Main Street' }).click();
    // Only an address that was chosen from the suggestions completes the form; until then the test
    // can't count on the button.
    await expect(page.getByRole('button', { name: 'Start Order' })).toBeEnabled();
  },
);

journey(
  'the keyboard of a phone leaves the suggested addresses free',
  { tag: '@phone' },
  async ({ page, visit }) => {
    await visit('/locations/riverside');
    await page.locator('app-handoff-choice').getByRole('button', { name: 'Delivery' }).click();
    await page.getByRole('dialog').getByLabel('Delivery Address*').fill('12 Main Street Columbus');
    const { y, height } = (await page.locator('.pac-item').first().boundingBox())!;
    // The keyboard is taken to cover the lower half. In a window 800 high, the first suggestion
    // has to end above 400.
    expect(y + height).toBeLessThan(page.viewportSize()!.height / 2);
  },
);

journey(
  'a tablet that is turned at the checkout shows no frame around the page',
  { tag: '@desktop' },
  async ({ page, visit }) => {
    await visit('/menu/riverside');
    await orderForPickup(page, 'The Brinworth');
    await goToCheckout(page);
    await answerDialog(page, 'Continue as Guest');
    // Puts the focus into a field of the wide layout, which goes away when the tablet is turned.
    await page.getByLabel('First Name').pressSequentially('Ana');
    await page.setViewportSize({ width: 820, height: 1180 });
    const view = page.locator('app-mobile-checkout');
    // With its field gone, the focus has to move to the new view as a whole, or it would fall back
    // to the document. A ring around all of it would look like a frame.
    await expect(view).toBeFocused();
    await expect(view).toHaveCSS('outline-style', 'none');
  },
);
