/*
 * Drives the account entry pages from the address that a guest opens to the address where they
 * land. Most tests call open, which starts the app, runs an optional preparation, creates the page
 * and returns helpers that find buttons by their text, fill fields by their label and wait for an
 * address. Failures are staged with answerNext, which has to be called before the press that sends
 * the request. Outcomes are read from the router, the store, the page and the browser's storage.
 */
import { formatDate } from '@angular/common';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { FacebookLoginService } from '@app/core/platform/facebook-login.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { ClearOrder } from '@app/actions/order.actions';
import { ConnectWithFacebook, LogOut, SendPasswordResetCode, SignIn } from '@app/actions/user.actions';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { TestAppOptions, startApp } from '@testing/start-app';
import { AuthService } from '../sign-in/auth.service';

const password = 'sample-password';

async function open(address: string, { before, ...options }: TestAppOptions & Partial<Before> = {}) {
  const app = await startApp(options);
  // Runs before the harness opens the address, so the page finds the order or the member already
  // in the store when it is created.
  await before?.(app);
  const harness = await RouterTestingHarness.create(address);
  const page = harness.fixture.nativeElement as HTMLElement;
  const router = app.inject(Router);
  return {
    app,
    page,
    button: (name: string) =>
      vi.waitFor(() => {
        // The whole trimmed text has to match, so a longer caption that merely contains the name
        // isn't taken. The expectation below throws while the button is missing, and that makes
        // waitFor try again.
        const found = [...page.querySelectorAll('button')].find((each) => each.textContent?.trim() === name);
        expect(found, name).toBeDefined();
        return found!;
      }),
    // Compares the whole address with its query, so the path '/incomplete-profile' alone wouldn't
    // meet a goal that also names a returnUrl.
    expectToLandOn: (url: string) => vi.waitFor(() => expect(router.url).toBe(url)),
    /** By their labels, the star left out. */
    fill: (answers: Record<string, string>) => {
      for (const [label, answer] of Object.entries(answers)) {
        const labels = [...page.querySelectorAll('label')];
        // The text has to be the label plus its star: 'Password' looks for 'Password*' and so
        // doesn't hit 'Confirm Password*'. A label that isn't there makes the destructuring throw,
        // which fails the test at once.
        const { htmlFor } = labels.find(({ textContent }) => textContent === `${label}*`)!;
        const input = page.querySelector<HTMLInputElement>(`#${htmlFor}`)!;
        input.value = answer;
        // Setting a value from a script fires no event. Angular's forms take the text from the
        // input event and mark the control as touched on blur, so both are sent by hand.
        input.dispatchEvent(new Event('input'));
        input.dispatchEvent(new Event('blur'));
      }
    },
  };
}

// The tests' window has nothing to scroll.
beforeEach(() => (Element.prototype.scrollIntoView = () => {}));

interface Before {
  before(app: Awaited<ReturnType<typeof startApp>>): Promise<unknown>;
}

/**
 * Leaves one product in an order at the default brand, since guests with an order are led to other
 * goals than those without.
 */
const withOrder: Before = {
  before: async (app) => {
    await startOrder(app);
    await addProduct(app, 'The Brinworth');
  },
};

// The rows show which goal wins. Without an order it is the wanted page, with an order it is the
// menu of its restaurant, and after an expired sign-in it is the wanted page again, order or not.
// An unfinished profile comes before all that, and an address on another site ends at '/404'.
it.each<[string, string, string, Partial<Before>]>([
  ['ana@example.com', 'login?returnUrl=%2Fprofile%2Fsaved-cards', '/profile/saved-cards', {}],
  ['ana@example.com', 'login?returnUrl=%2Fprofile%2Fsaved-cards', '/menu/riverside', withOrder],
  ['ana@example.com', 'login?returnUrl=%2Fprofile&expired=true', '/profile', withOrder],
  ['ana@example.com', 'create-account', '/profile', {}],
  ['phoneless@example.com', 'login?returnUrl=%2Flocations', '/incomplete-profile?returnUrl=%2Fprofile', {}],
  ['ana@example.com', 'login?returnUrl=https:%2F%2Felsewhere.example', '/404', {}],
])('leads %s from %s to %s', async (username, address, goal, circumstances) => {
  const { button, fill, expectToLandOn } = await open(`/user/${address}`, circumstances);
  if (address === 'create-account') (await button('Sign In')).click();
  // The sign-up has a button 'Sign In' too, so waiting for 'Forgot Password?' makes sure that the
  // sign-in form is the one that gets filled.
  await button('Forgot Password?');

  fill({ 'Email address': username, Password: password });
  (await button('Sign In')).click();

  await expectToLandOn(goal);
});

it.each([
  ['login', 'Sign In'],
  ['create-account', 'Create Account'],
  ['forgot-password', 'Reset Password'],
  ['reset-password', 'Confirm Reset'],
])('shows the form of %s although the brand has no theme', async (address, name) => {
  const { button } = await open(`/user/${address}`, { brand: 'brinworth-novadine-paytronix' });
  // The forgot-password form draws nothing without a first theme entry, so finding its button
  // shows that the page got one even at this brand.
  await button(name);
});

it.each([
  ['', []],
  ['?returnUrl=group-order%2Fdetails', ['You need an account to start a group order.']],
  ['?returnUrl=%2Fprofile&expired=true', ['Your sign-in has expired.']],
])('says why a guest has to sign in (login%s)', async (query, reasons) => {
  const { page, button } = await open(`/user/login${query}`);
  await button('Forgot Password?');
  // Comparing the list of all hits also catches a reason that doesn't belong to the address or
  // that appears twice. Without a hit match gives null, which becomes the empty list of the first
  // row.
  expect(
    page.textContent.match(/You need an account to start a group order\.|Your sign-in has expired\./g) ?? [],
  ).toEqual(reasons);
});

it('leads guests who asked for their past orders back to the receipt', async () => {
  const app = await startApp();
  await startOrder(app);
  await addProduct(app);
  const { orderID } = await placeOrder(app);
  await run(app, new ClearOrder());
  const receipt = pageSlug('confirmation', orderID);
  await RouterTestingHarness.create(receipt);
  // The guest isn't signed in, so this navigation ends at the login page. Its way back has to be
  // the receipt that was open before, and not the page of past orders that was refused.
  await app.inject(Router).navigateByUrl(pageSlug('previousOrders'));
  await vi.waitFor(() =>
    expect(app.store.snapshot.app).toMatchObject({ title: 'Login', backRoute: receipt }),
  );
});

it.each([
  ['a partner’s site, who goes on to the restaurants', 'solmasa', '/user/login', '', '/locations'],
  ['the vendor’s page', 'solmasa-oauth', '/profile?oauth_vendor=paytronix', '&state=7', '/profile'],
])('signs in who comes with a code from %s', async (_from, brand, returnTo, state, goal) => {
  const app = await startApp({ brand });
  sessionStorage.setItem('oauthState', '7');
  // Encoded whole, because the address goes in as a single query value and that of the second row
  // has a query of its own.
  const address = encodeURIComponent(location.origin + returnTo);
  const vendorPage = await fetch(
    `${environment.domainAPI}/${brand}/custom/orvanta/vendor/paytronix/guest/accountlogin?redirect_uri=${address}`,
  );
  // Takes the letters, digits, underscores and hyphens after 'code=' from the vendor's page. If
  // there is no code, exec gives null and the destructuring fails the test here instead of at a
  // later wait.
  const [, code] = /code=([\w-]+)/.exec(await vendorPage.text())!;
  await RouterTestingHarness.create(`/user/login?code=${code}${state}`);
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(goal));
  // Only the row without a state expects the wrapped sign-in: '' makes the right side true,
  // '&state=7' makes it false.
  expect(!!app.store.snapshot.user.thirdPartyWrapped).toBe(!state);
});

it('leads who comes in with Facebook to where they wanted to go, and not to their profile', async () => {
  const account = { userID: '1', token: 't', email: 'ana@example.com' };
  // Gives the account at once, so the test needs neither Facebook's script nor its window.
  const facebook = { prepare: () => {}, logIn: async () => account, logOut: async () => {} };
  const { app, expectToLandOn } = await open('/user/login?returnUrl=%2Fprofile%2Fsaved-cards', {
    brand: 'solmasa',
    providers: [{ provide: FacebookLoginService, useValue: facebook }],
    // Signs in with the password once, connects the Facebook account and signs out again. The
    // Facebook sign-in below then meets a member who is already connected, which is the case that
    // the test is about.
    before: async (app) => {
      await run(app, new SignIn(account.email, password));
      await run(app, new ConnectWithFacebook(account.email, account.token, account.userID));
      await run(app, new LogOut());
    },
  });
  await app.inject(AuthService).facebookLogin();
  await expectToLandOn('/profile/saved-cards');
});

it('fetches a reCAPTCHA token before it looks at the form', async () => {
  // Called before open, so the answer is ready whenever the app first asks for the reCAPTCHA
  // settings.
  await answerNext({
    call: 'items/recaptcha',
    status: 200,
    body: { data: { enabled: true, site_key: 'k' } },
  });
  // The script loader below loads nothing, so the global that the script would bring is set here.
  // Its ready runs the callback straight away.
  vi.stubGlobal('grecaptcha', { ready: (go: () => void) => go(), execute: async () => 'token' });
  const scripts = { load: async () => {}, unload: () => {} };
  const providers = [{ provide: ScriptLoaderService, useValue: scripts }];
  const { page, button, fill } = await open('/user/login', { providers });

  (await button('Sign In')).click();
  await vi.waitFor(() => expect(page.textContent).toContain('Please correct the errors and try signing in'));
  expect(page.textContent).toContain('Email address required.');
  expect(page.textContent).toContain('Password required.');
  // The form was empty and the sign-in refused, yet the token is stored, so fetching it doesn't
  // depend on a valid form.
  expect(sessionStorage.getItem('recaptchaToken')).toBe('token');

  // 'mia' is no longer empty but isn't an address either, so the message changes from the required
  // one to the one about the format.
  fill({ 'Email address': 'mia' });
  await vi.waitFor(() => expect(page.textContent).toContain('Invalid Email Address'));
});

it('remembers the e-mail address of who asks for it, and no password', async () => {
  const { page, button, fill, expectToLandOn } = await open('/user/login');
  fill({ 'Email address': 'ana@example.com', Password: password });
  page.querySelector<HTMLInputElement>('[type=checkbox]')!.click();
  (await button('Sign In')).click();
  await expectToLandOn('/profile');
  // Waited for separately, since landing on the profile doesn't prove that the address has been
  // written yet.
  await vi.waitFor(() => expect(localStorage.getItem('memberEmail')).toBe('ana@example.com'));
  // Spreading a storage gives its entries as a plain object, so the search goes through the keys
  // and values of both storages.
  expect(JSON.stringify([{ ...localStorage }, { ...sessionStorage }])).not.toContain(password);
});

it.each([
  ['tableside', '/profile'],
  // Kiosks have no pages for members.
  ['kiosk', '/'],
])('neither shows nor keeps an e-mail address in %s mode', async (mode, next) => {
  // The address of an earlier guest. The field must not show it, and after Ana's sign-in it must
  // still be there, neither replaced by hers nor removed.
  localStorage.setItem('memberEmail', 'mia@example.com');
  const { page, button, fill, expectToLandOn } = await open('/user/login', {
    brand: 'solmasa',
    path: `/?mode=${mode}&location=301&tablenumber=5&kiosknumber=1`,
  });
  const signIn = await button('Sign In');
  expect(page.querySelector<HTMLInputElement>('[type=email]')!.value).toBe('');
  expect(page.textContent).not.toContain('Remember Me');

  fill({ 'Email address': 'ana@example.com', Password: password });
  signIn.click();
  await expectToLandOn(next);
  expect(localStorage.getItem('memberEmail')).toBe('mia@example.com');
});

it('leads guests of a kiosk who would rather not sign in back to their order', async () => {
  const path = '/?mode=kiosk&location=101&kiosknumber=1';
  const { app, button } = await open('/user/login', { path, ...withOrder });
  // The navigation is recorded and not carried out, so the test sees exactly which address the
  // button asks for. The 101 in it is the location from the kiosk's path.
  const lead = vi.spyOn(app.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  (await button('Back')).click();
  expect(lead).toHaveBeenCalledWith('/menu/101');
});

it('offers no way around the sign-in where only members can order', async () => {
  const { page, button } = await open('/user/login', { brand: 'solmasa-personica' });
  // Waits until the form is drawn; on an empty page the missing text below would prove nothing.
  await button('Sign In');
  expect(page.textContent).not.toContain('Continue as Guest');
});

describe('the sign-up', () => {
  // Enough to enable the button at the default brand. The brand 'solmasa' asks for a birthday and
  // a ZIP code on top, which its test adds.
  const contact = {
    'First Name': 'Mia',
    'Last Name': 'Berg',
    'Email Address': 'mia@example.com',
    'Phone Number': '6145550100',
    Password: 'Abcdefghi!',
    'Confirm Password': 'Abcdefghi!',
  };

  it('asks no birthday of members who collect no points, and keeps what was typed when it fails', async () => {
    const { app, page, button, fill, expectToLandOn } = await open('/user/create-account', withOrder);
    const create = await button('Create Account');
    expect(create.disabled).toBe(true);
    fill(contact);
    await vi.waitFor(() => expect(create.disabled).toBe(false));
    // The staged 422 serves one request. The first press fails with it, and the second one gets
    // the usual answer and creates the account without anything being typed again.
    await answerNext({ call: 'POST .*/users/create', status: 422, body: {} });
    create.click();
    await vi.waitFor(() =>
      expect(page.querySelector('[role=alert]')?.textContent).toContain('already exists'),
    );
    expect(page.querySelector('input')!.value).toBe('Mia');

    pressAgain(create);
    await expectToLandOn('/menu/riverside');
    // The order was begun before the guest had an account, and its one product has to survive the
    // sign-up.
    expect(app.store.snapshot.order.order?.items).toHaveLength(1);
  });

  it('says that the account is ready where nobody signs in', async () => {
    const { page, button, fill, expectToLandOn } = await open('/user/create-account', {
      brand: 'solmasa-joining',
    });
    const create = await button('Create Account');
    fill(contact);
    await vi.waitFor(() => expect(create.disabled).toBe(false));
    create.click();
    // The brand creates the account without a sign-in, so the guest stays on the page and goes on
    // with a button instead of being led away.
    await vi.waitFor(() => expect(page.textContent).toContain('Your account has been created.'));
    (await button('Order Now')).click();
    await expectToLandOn('/locations');
  });

  it('asks what the brand wants to know, and turns children away', async () => {
    const { app, page, button, fill, expectToLandOn } = await open('/user/create-account', {
      brand: 'solmasa',
    });
    const create = await button('Create Account');
    const form = page.querySelector('form')!;
    const alert = () => page.querySelector('[role=alert]')?.textContent;
    // waitUntil tries until the result is truthy and then returns it, so this gives the field
    // itself once it is drawn.
    const location = await vi.waitUntil(() =>
      page.querySelector<HTMLInputElement>('[placeholder="Select favorite location"]'),
    );
    location.focus();
    await vi.waitFor(() => expect(location.getAttribute('aria-expanded')).toBe('true'));
    // A text that matches no location closes the list. Emptying the field and clicking into it
    // opens the list again, so that a location can be chosen.
    location.value = 'Nowhere';
    location.dispatchEvent(new Event('input'));
    await vi.waitFor(() => expect(location.getAttribute('aria-expanded')).toBe('false'));
    location.value = '';
    location.click();
    // Searched for in the whole document, as the list need not be drawn inside the page's own
    // element.
    (await vi.waitUntil(() => document.querySelector<HTMLElement>('ngb-typeahead-window button'))).click();

    // Somebody born today is 0 years old and so below the limit of 13. The date goes in without
    // slashes here and with them further down, so both ways of typing are covered.
    fill({ ...contact, Birthday: formatDate(new Date(), 'MMddyyyy', 'en-US') });
    // The button is enabled although the ZIP code is still missing. That gap comes up at the
    // submit, and only after the age has been accepted.
    await vi.waitFor(() => expect(create.disabled).toBe(false));
    form.requestSubmit();
    await vi.waitFor(() => expect(alert()).toBe('You must be at least 13 years old to create an account.'));
    fill({ Birthday: '02/29/2000' });
    form.requestSubmit();
    await vi.waitFor(() => expect(alert()).toBe('Please correct the errors and try submitting again.'));
    expect(page.textContent).toContain('ZIP Code required.');

    fill({ 'ZIP Code': '43215' });
    create.click();
    await expectToLandOn('/profile');
    const { user } = app.store.snapshot.user;
    // Months count from 0, so 1 is February. The 29th exists in 2000, a leap year, and a birthday
    // that slipped by a day on its way to the store would show here.
    const birthday = new Date(2000, 1, 29);
    expect(user).toMatchObject({ email: 'mia@example.com', birthday, favoriteLocation: expect.anything() });
    expect(user!.providerSpecificFields).toMatchObject({ postalCode: '43215' });
  });
});

it('takes a tick for a question that has to be answered', async () => {
  const { app, page, button } = await open('/user/create-account', { brand: 'solmasa-delivery' });
  await button('Create Account');
  // The inputs carry the providerFieldName of their question as id, which is how the test finds
  // them. The first question is answered with a tick, the second with text.
  const [rules, salsa] = app.store.snapshot.user.additionalUserFields;
  const box = await vi.waitUntil(() => page.querySelector<HTMLInputElement>(`#${rules.providerFieldName}`));
  const salsaField = page.querySelector<HTMLInputElement>(`#${salsa.providerFieldName}`)!;
  expect(salsaField.type).toBe('text');
  salsaField.dispatchEvent(new Event('blur'));
  page.querySelector('form')!.requestSubmit();
  await vi.waitFor(() => expect(page.textContent).toContain('I accept the house rules required.'));
  box.click();
  await vi.waitFor(() => expect(page.textContent).not.toContain('I accept the house rules required.'));
});

it('says that an e-mail is on its way, or why not', async () => {
  const { page, button, fill } = await open('/user/forgot-password');
  const reset = await button('Reset Password');
  page.querySelector('form')!.requestSubmit();
  await vi.waitFor(() => expect(page.textContent).toContain('Please correct the errors and try again.'));
  expect(page.textContent).toContain('Please enter a valid email');

  fill({ 'Email Address': 'ana@example.com' });
  // Makes the first request fail, so the alert appears and the form stays with its address. The
  // second press goes through, and the notice then names that address.
  await answerNext({ call: 'forgotpassword' });
  reset.click();
  await vi.waitFor(() => expect(page.querySelector('[role=alert]')?.textContent).toMatch(/try again/i));
  pressAgain(reset);
  await vi.waitFor(() =>
    expect(page.textContent).toContain('An email has been sent to ana@example.com with a link'),
  );
  (await button('Done')).click();
  await button('Sign In');
});

it('says that the new password may be set if the answer got lost, also once the link is used up', async () => {
  const { page, button, fill } = await open('/user/reset-password?resetcode=used', { brand: 'solmasa' });
  const confirm = await button('Confirm Reset');
  fill({ 'Enter New Password': 'Abcdefghi!', 'Confirm New Password': 'Abcdefghi!' });
  await answerNext({ call: 'resetGuestPassword', status: 404, body: { message: 'Not found' } });
  // The staged 404 counts as a request without an answer, so the first press warns that the
  // password may have been changed. The second press is refused because the link has expired, and
  // the warning has to stay, as the form remembers the first failure.
  for (const reason of ['Something went wrong', 'expired']) {
    await vi.waitFor(() => expect(confirm.disabled).toBe(false));
    pressAgain(confirm);
    const text = new RegExp(`may have been changed.*${reason}`);
    await vi.waitFor(() => expect(page.querySelector('[role=alert]')?.textContent).toMatch(text));
  }
});

it('sets the new password with the code of the link', async () => {
  const email = 'ana@example.com';
  const { app, page, button, fill } = await open('/user/reset-password?resetcode=old', { brand: 'solmasa' });
  const confirm = await button('Confirm Reset');
  fill({ 'Enter New Password': 'Abcdefghi!' });
  // With an empty repetition the form is invalid, however good the password is.
  expect(confirm.disabled).toBe(true);
  fill({ 'Confirm New Password': 'Abcdefghi!' });
  await vi.waitFor(() => expect(confirm.disabled).toBe(false));
  confirm.click();
  await vi.waitFor(() => expect(page.querySelector('[role=alert]')?.textContent).toContain('expired'));
  // A refusal keeps what was typed, since the form is emptied only after a success.
  expect(page.querySelector('input')!.value).toBe('Abcdefghi!');

  await run(app, new SendPasswordResetCode(email));
  await app.inject(Router).navigateByUrl(`/user/reset-password?resetcode=code-for-${email}`);
  await button('Confirm Reset');
  fill({ 'Enter New Password': 'Abcdefghi!', 'Confirm New Password': 'Abcdefghi!' });
  page.querySelector('form')!.requestSubmit();
  await vi.waitFor(() => expect(page.textContent).toContain('Success'));
  // Signing in with the new password proves that the change reached the account and isn't just a
  // message on the page.
  await run(app, new SignIn(email, 'Abcdefghi!'));
  expect(app.store.snapshot.user.user).toMatchObject({ email });
});
