/*
 * Runs the sign-in invitation against a started test app: who is invited, how often, and how the
 * dialog behaves on a wrong password, on leaving early and on a competing dialog. `openCheckout`
 * brings the app to a settled state and starts the service, and the tests then work the real
 * dialog through its labels and buttons. The dialog loads lazily, so they wait for its text before
 * they touch it.
 */
import { TestBed } from '@angular/core/testing';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { ToastService } from '@app/core/messages/toast.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { AgeCheckComponent } from '@app/core/ui/age-check.component';
import { SignIn } from '@app/actions/user.actions';
import { dialogText, press } from '@testing/dialogs';
import { holdUp } from '@testing/hold-up';
import { run } from '@testing/orders';
import { TestApp, TestAppOptions, startApp } from '@testing/start-app';
import { clearTimers } from '@testing/timers';
import { checkoutProviders } from '../checkout.providers';
import { SignInPromptService } from './sign-in-prompt.service';

const signIn = new SignIn('ana@example.com', 'sample-password');

/**
 * The order matters. `before` runs ahead of the spy, so a dialog it opens isn't counted as the
 * invitation. The app is settled before `start()`, because `isAsked` is read right afterwards,
 * without waiting: it relies on the store's values being there, and on `openLoyaltyLogin()`
 * calling `open` ahead of its first `await`.
 */
async function openCheckout(options?: TestAppOptions, before?: (app: TestApp) => Promise<unknown>) {
  const app = await startApp({ ...options, providers: checkoutProviders });
  await before?.(app);
  await app.settled();
  const open = vi.spyOn(app.inject(DialogService), 'open');
  app.inject(SignInPromptService).start();
  return { app, isAsked: open.mock.calls.length > 0 };
}

/** Types into the field with this label in the dialog. */
function type(label: string, text: string): void {
  // The label has to match exactly, including the asterisk, as in "Password*". A wrong label makes
  // the destructuring throw.
  const { htmlFor } = [...document.querySelectorAll('label')].find((each) => each.textContent === label)!;
  const input = document.getElementById(htmlFor) as HTMLInputElement;
  input.value = text;
  // Setting `value` from code fires no event, and without one the form control would keep its old
  // value.
  input.dispatchEvent(new Event('input', { bubbles: true }));
}

it.each<[string, boolean, TestAppOptions?, ((app: TestApp) => Promise<unknown>)?]>([
  ['a guest', true],
  ['a member', false, {}, (app) => run(app, signIn)],
  ['a guest of a brand that doesn’t want it', false, { brand: 'solmasa' }],
  ['a guest at a table', false, { path: '/?mode=tableside&location=101&tablenumber=5' }],
  ['a guest at a kiosk', false, { path: '/?mode=kiosk&location=101&kiosknumber=1' }],
  ['who has another dialog open', false, {}, (app) => app.inject(DialogService).open(AgeCheckComponent)],
])('invites %s to sign in: %s', async (_, isInvited, options, before) => {
  const { isAsked } = await openCheckout(options, before);
  expect(isAsked).toBe(isInvited);
});

it('asks once a visit, also when the page is loaded again', async () => {
  expect((await openCheckout()).isAsked).toBe(true);
  // The visit counts as asked once the dialog has opened, not when it is requested. Resetting
  // before that would let the second checkout ask again.
  await vi.waitFor(() => expect(dialogText()).toContain('Forgot Password?'));
  // Discards the app and its services, which stands for leaving the page, while what the browser
  // has stored stays for the next start.
  TestBed.resetTestingModule();
  // The closing dialog is gone with its page.
  clearTimers();
  expect((await openCheckout()).isAsked).toBe(false);
});

it('stays open after a wrong password, and closes behind a member', async () => {
  const { app } = await openCheckout();
  await vi.waitFor(() => expect(dialogText()).toContain('Forgot Password?'));
  type('Email address*', 'ana@example.com');
  type('Password*', 'wrong');
  await press('Sign In');
  await vi.waitFor(() => expect(dialogText()).toContain('The e-mail address or the password is not right.'));

  // Planted between the two attempts, so the check at the end shows that a successful sign-in
  // leaves it in place.
  sessionStorage.setItem('recaptchaToken', 'x');
  type('Password*', 'sample-password');
  // Typing alone takes the message away, before the second attempt is sent.
  await vi.waitFor(() => expect(dialogText()).not.toContain('not right'));
  await press('Sign In');
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  // The payment sends this token, too.
  expect(sessionStorage.getItem('recaptchaToken')).toBe('x');
  expect(app.store.snapshot.user.user).toMatchObject({ firstName: 'Ana', isGuest: false });
});

// Two moments at which a sign-in can be cut short: while the credentials are under way, and after
// that, while the member's details are being fetched.
it.each([
  ['before the vendor has let the member in', /users\/authenticate/],
  ['before the member’s details are there', /contactdetails/],
])('leaves a guest a guest who stops waiting %s', async (_, request) => {
  const { app } = await openCheckout();
  await vi.waitFor(() => expect(dialogText()).toContain('Forgot Password?'));
  const release = holdUp(request);
  type('Email address*', 'ana@example.com');
  type('Password*', 'sample-password');
  await press('Sign In');
  // Makes sure that the held request has really been sent. Leaving earlier would test a sign-in
  // that never got that far.
  await vi.waitFor(() => expect(vi.mocked(fetch).mock.calls.join()).toMatch(request));

  await press('Continue as Guest');
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  // The answer arrives after the dialog has closed. It must not make the guest a member, store a
  // token or raise a toast.
  release();
  await app.settled();
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: true });
  expect(await app.inject(PreferencesService).get(PreferencesKey.OLO_AUTH_TOKEN)).toBeNull();
  expect(app.inject(ToastService).toasts()).toEqual([]);
});

it('stays away when the guest opens another dialog before it is there', async () => {
  const app = await startApp({ providers: checkoutProviders });
  // Not awaited on purpose: the invitation has passed its first check for open dialogs and is
  // still loading its component when the age check opens. The `unless` condition has to catch
  // this, so one window remains.
  const invitation = app.inject(SignInPromptService).openLoyaltyLogin();
  await app.inject(DialogService).open(AgeCheckComponent);
  await invitation;
  expect(document.querySelectorAll('ngb-modal-window')).toHaveLength(1);
});

it('switches to the other form once for a double tap', async () => {
  await openCheckout();
  await vi.waitFor(() => expect(dialogText()).toContain("Don't have an account?"));
  const link = document.querySelector<HTMLElement>('app-form-switch button')!;
  // Both clicks land before the view is drawn again. If each one toggled the form, the second
  // would lead back to the login.
  link.click();
  link.click();
  await vi.waitFor(() => expect(dialogText()).toContain('Already have an account?'));
});

it('leaves the password to the vendor’s own page, if there is one', async () => {
  await openCheckout({ brand: 'solmasa-oauth' });
  await vi.waitFor(() => expect(dialogText()).toContain('Continue as Guest'));
  // The sign-in side has no password field for this brand. Joining still asks for one here, as the
  // last line shows.
  expect(document.querySelector('ngb-modal-window [type=password]')).toBeNull();
  await press('Join Now');
  await vi.waitFor(() => expect(document.querySelector('ngb-modal-window [type=password]')).not.toBeNull());
});
