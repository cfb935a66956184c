/*
 * Tests ContactService without its page. openCheckout puts the checkout's providers into the app
 * and returns the service with two forms: one for the contact data and one for what a new member
 * adds. Three things are then watched: check() throws what is missing, contact holds what goes
 * with the order, and signUp() opens an account if the guest has asked for one. Signing in and out
 * changes the same forms through the store, so several tests call app.settled() before they look.
 */
import { formatDate } from '@angular/common';
import { latestBirthday } from '@app/core/forms/birthday';
import { User } from '@app/records/user';
import { NewMemberForm } from '@app/pages/account/sign-in/new-member-form';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { InitializeUser, LogOut, SignIn } from '@app/actions/user.actions';
import { Store } from '@ngxs/store';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { TestApp, TestAppOptions, startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { ContactService } from './contact.service';

/**
 * Complete and valid, so each test only changes the field it is about. The apostrophe has to pass
 * as part of a name.
 */
const guest = {
  firstName: 'Bea',
  lastName: "O'Neill",
  emailAddress: 'bea@example.com',
  phoneNumber: '6145550100',
};
/**
 * February 29 existed in 2000, so this birthday is a real day. The two passwords must be equal.
 */
const answers = { birthday: '02292000', password: 'Abcdefghi!', password2: 'Abcdefghi!' };
/**
 * Table 5 comes back below as the last name "Table#: 5".
 */
const table = '/?mode=tableside&location=101&tablenumber=5';

async function openCheckout(options?: TestAppOptions) {
  // The providers come last, so options can't replace them.
  const app = await startApp({ ...options, providers: checkoutProviders });
  const contact = app.inject(ContactService);
  // Taken from the same injector as the service, so what a test types here is what signUp() reads.
  return { app, contact, form: contact.userForm, member: app.inject(NewMemberForm).form };
}

/** MMDDYYYY, so many days after the latest birthday with which a guest may have an account. */
function birthday(daysLater: number): string {
  // setDate carries over into the next month, so adding a day is also right at the end of one.
  // With 0 days the birthday is just accepted, with 1 day the guest is too young.
  const date = latestBirthday();
  date.setDate(date.getDate() + daysLater);
  return formatDate(date, 'MMddyyyy', 'en-US');
}

/**
 * Turns the thrown message into a value, so that a table of cases can state null for "nothing
 * missing".
 */
function faultOf(contact: ContactService): string | null {
  try {
    contact.check();
    return null;
  } catch (fault) {
    return (fault as Error).message;
  }
}

const incomplete = 'Please fill out all contact info';

it('names everything that is missing for an order', async () => {
  const { contact, form, member } = await openCheckout();
  // Each case holds its name, what differs in the contact data, what differs in the member's
  // answers, and the expected message. Null as the third entry means no sign-up, while {} means
  // one with valid answers.
  const cases: [string, object, object | null, string | null][] = [
    ['a guest', {}, null, null],
    ['no last name', { lastName: '' }, null, incomplete],
    ['a name with a digit', { firstName: 'Bea2' }, null, incomplete],
    ['half an e-mail address', { emailAddress: 'bea@' }, null, incomplete],
    ['half a phone number', { phoneNumber: '614555' }, null, incomplete],
    ['a new member', {}, {}, null],
    ['two passwords', {}, { password2: 'Abcdefghi?' }, 'Passwords do not match'],
    ['a weak password', {}, { password: 'abc', password2: 'abc' }, incomplete],
    ['no birthday', {}, { birthday: '' }, incomplete],
    ['a day that never was', {}, { birthday: '13012000' }, incomplete],
    ['the day after the 13th birthday', {}, { birthday: birthday(0) }, null],
    ['the 13th birthday', {}, { birthday: birthday(1) }, 'You must be 13 or older to create an account'],
  ];
  for (const [name, contactData, memberData, message] of cases) {
    // An empty object is truthy, so {} ticks the sign-up and only null leaves it out.
    form.patchValue({ ...guest, ...contactData, signUpOptIn: !!memberData });
    // Starts from the valid answers each time, as the forms are shared and the weak password of
    // one case would otherwise spoil the next.
    member.patchValue({ ...answers, ...memberData });
    // The name appears with a failure, which tells the cases of the loop apart.
    expect(faultOf(contact), name).toBe(message);
  }
});

it('leaves out the blanks that the keyboards of phones add to names', async () => {
  const { contact, form } = await openCheckout();
  form.patchValue({ ...guest, firstName: 'Bea ', lastName: "O'Neill " });
  expect(contact.contact).toMatchObject(guest);
});

it('asks guests at a table only how to reach them', async () => {
  const { contact, form } = await openCheckout({ path: table });
  // Neither the empty last name nor the ticked sign-up may matter at a table.
  form.patchValue({ ...guest, lastName: '', signUpOptIn: true });
  contact.check();
  expect(contact.contact).toMatchObject({ firstName: 'Bea', lastName: 'Table#: 5' });

  // Resolves without opening an account, although the box is ticked.
  await contact.signUp();
  expect(contact.displayUser()).toBeNull();
  // The phone number stays required, so a table isn't excused from everything.
  form.patchValue({ phoneNumber: '' });
  expect(() => contact.check()).toThrow(incomplete);
});

it('asks them only for their name if the restaurant wants nothing else', async () => {
  const { contact, form } = await openCheckout({ brand: 'brinworth-itwercs', path: table });
  // The message differs from the usual one, since the name is all that is asked for.
  expect(() => contact.check()).toThrow('Please enter your name');
  form.patchValue({ firstName: 'Bea' });
  contact.check();
});

it('calls a member at a kiosk on the number that was just given there', async () => {
  const { app, contact, form } = await openCheckout({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  // The form now holds the name Bea and a new number. The order takes the name Ana from the
  // account, but the number from the form.
  form.patchValue({ ...guest, phoneNumber: '6145550199' });
  expect(contact.contact).toMatchObject({ firstName: 'Ana', phoneNumber: '6145550199' });
});

it('makes a member of a guest who asks for it, once', async () => {
  const { app, contact, form, member } = await openCheckout();
  form.patchValue({ ...guest, signUpOptIn: true });
  member.patchValue(answers);

  await contact.signUp();
  await app.settled();

  expect(contact.displayUser()).toMatchObject({ email: guest.emailAddress, firstName: 'Bea' });
  // The tick is taken back and the password emptied, so the next attempt to order doesn't ask for
  // the account again.
  expect(form.value.signUpOptIn).toBe(false);
  expect(member.value.password).toBe('');
  // Stands for a second attempt to order: it has to resolve without another registration.
  await contact.signUp();
});

it('says why there is no account, and keeps what was typed', async () => {
  const { contact, form, member } = await openCheckout();
  form.patchValue({ ...guest, emailAddress: 'refused@example.com', signUpOptIn: true });
  member.patchValue(answers);

  await expect(contact.signUp()).rejects.toThrow('not able to accept new registrations');
  // Nothing is cleared after a refusal, so the guest can correct one entry and try again.
  expect(member.value).toMatchObject(answers);
});

it.each([
  ['solmasa-spendgo', 'unverified@example.com', 'you must verify your email'],
  ['solmasa-joining', 'bea@example.com', null],
])('at %s asks once for an account that signs nobody in', async (brand, emailAddress, message) => {
  const { app, contact, form, member } = await openCheckout({ brand });
  const typed = { ...guest, emailAddress };
  form.patchValue({ ...typed, signUpOptIn: true });
  // The refused e-mails must still be refused in the order, which is why guestOptIn is expected to
  // be false below.
  member.patchValue({ ...answers, emailOptIn: false });

  const signUp = contact.signUp();
  // Not awaited before, because one brand rejects and the other resolves without signing anybody
  // in.
  await (message ? expect(signUp).rejects.toThrow(message) : signUp);
  await app.settled();

  // The contact data stays for the order, and only the tick is gone.
  expect(form.value).toMatchObject({ ...typed, signUpOptIn: false });
  expect(contact.contact).toMatchObject({ ...typed, guestOptIn: false });
  // Would reject again for the unverified address if it asked for the account once more.
  await contact.signUp();
});

it.each([
  ['refuses it', { status: 400, body: { num: 200, message: 'Not today.' } }, 'Not today.'],
  ['can’t be reached', { status: 503, count: 2 }, 'Your account is ready. Please sign in.'],
])('joins Punchh once, if Olo is to open an account, too, and %s', async (_case, trouble, message) => {
  const { app, contact, form, member } = await openCheckout({ brand: 'solmasa-punchh' });
  form.patchValue({ ...guest, signUpOptIn: true });
  member.patchValue(answers);
  // Queued only after the start, so that it meets the request made by the sign-up.
  await answerNext({ call: 'getorcreate', ...trouble });

  await expect(contact.signUp()).rejects.toThrow(message);
  // The first call has failed, yet this one must resolve: Punchh already has the member and
  // mustn't be asked again.
  await contact.signUp();
  await app.settled();
  expect(contact.displayUser()).toBeNull();
  // The guest can still order with the data that was typed.
  expect(contact.contact).toMatchObject(guest);
});

it.each([
  ['solmasa-joining', '/', {}, true],
  ['solmasa-joining', '/', { signUpOptIn: true }, false],
  ['solmasa-joining', '/?mode=tableside&location=301&tablenumber=5', {}, false],
  ['solmasa-oauth', '/', {}, false],
])('at %s%s with %o sends a preselected opt-in for e-mails: %s', async (brand, path, typed, isSent) => {
  // The opt-in itself is never touched here, so its value comes from what the brand, the table or
  // the ticked sign-up make of it.
  const { contact, form } = await openCheckout({ brand, path });
  form.patchValue(typed);
  expect(contact.contact.guestOptIn).toBe(isSent);
});

it('offers no account where the brand has none', async () => {
  const { main_settings, vendor_setup } = solmasa.collections;
  // This setting alone would tick the sign-up in advance. The missing user provider has to
  // outweigh it.
  const settings = { ...main_settings, auto_select_sign_up: true };
  await answerNext({ call: 'main_settings', status: 200, body: { data: settings } });
  const vendors = { ...vendor_setup, user_provider: 'none' };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data: vendors } });
  const { contact, form } = await openCheckout({ brand: 'solmasa' });
  expect([contact.offersSignUp(), form.value.signUpOptIn]).toEqual([false, false]);
});

it('keeps what a guest has typed, and forgets a member with the sign-out', async () => {
  const { app, contact, form } = await openCheckout();
  form.patchValue(guest);
  // Loads the user again while nobody is signed in, which must not empty the form.
  await run(app, new InitializeUser());
  expect(form.value).toMatchObject(guest);

  // Here the data of the account does replace what Bea had typed.
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  expect(form.value).toMatchObject({ firstName: 'Ana', emailAddress: 'ana@example.com' });
  contact.check();

  await run(app, new LogOut());
  await app.settled();
  // Bea's entries don't return either: the fields are empty for whoever comes next.
  expect(form.value).toMatchObject({ firstName: '', lastName: '', emailAddress: '', phoneNumber: '' });
});

/** As if the member had signed in, or out, in another tab. */
function become(app: TestApp, user: User): void {
  // Writes the state directly and runs no action, so the service has to react to the user in the
  // store. reset() replaces the whole state, hence the copies of everything else.
  const store = app.inject(Store);
  store.reset({ ...store.snapshot(), user: { ...app.store.snapshot.user, user } });
}

it('goes back to the name that was typed at the table when a member’s sign-in ends', async () => {
  const { app, form } = await openCheckout({ path: table });
  app.inject(TableGuestService).rememberName('Bea');
  // Nothing is awaited after this, so the form must follow the store at once.
  become(app, { userID: '7', isGuest: false, firstName: 'Ana', email: 'ana@example.com' });
  expect(form.value).toMatchObject({ firstName: 'Ana' });
  become(app, { userID: null, isGuest: true });
  // The name comes from TableGuestService, while the member's e-mail address has to vanish.
  expect(form.value).toMatchObject({ firstName: 'Bea', emailAddress: '' });
});

it('ticks again for the next guest what the brand wants ticked', async () => {
  const data = { ...solmasa.collections.main_settings, auto_select_sign_up: true };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  const { app, form } = await openCheckout({ brand: 'solmasa' });
  // Read again on each call, as the tick changes twice.
  const isTicked = () => form.value.signUpOptIn;
  expect(isTicked()).toBe(true);

  become(app, { userID: '7', isGuest: false });
  // A member needs no account, so the tick goes with the sign-in and returns when it ends.
  expect(isTicked()).toBe(false);
  become(app, { userID: null, isGuest: true });
  expect(isTicked()).toBe(true);
});
