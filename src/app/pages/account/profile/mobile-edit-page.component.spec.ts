/*
 * Drives the profile page as a member would, by typing and clicking, and judges the result by
 * toasts, fields and the user in the store. openPage() starts the app, signs a member in and
 * renders the page. Prepared answers have to be queued with answerNext() before the click whose
 * request they are meant for.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InitializeUser, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { run } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { MobileEditPageComponent } from './mobile-edit-page.component';
import { ProfileForm } from './profile-form';
import { ResponsiveProfileComponent } from './responsive-profile.component';

/** A member of her own for each test, with her data on the screen. */
async function openPage(
  name: string,
  { brand, page = MobileEditPageComponent }: { brand?: string; page?: Type<unknown> } = {},
) {
  // The edit page provides a ProfileForm of its own. This one is there for a page type that brings
  // none.
  const app = await startApp({ brand, providers: [ProfileForm] });
  const email = `ana+${name}@example.com`;
  await run(app, new SignIn(email, 'sample-password'));
  const fixture = TestBed.createComponent(page);
  fixture.autoDetectChanges();
  await app.settled();
  const element: HTMLElement = fixture.nativeElement;
  // Looks the field up at each call, so an element that was rendered anew is not missed.
  const field = (id: string) => element.querySelector<HTMLInputElement>(`#${id}`)!;
  return {
    app,
    email,
    page: element,
    field,
    type(id: string, text: string) {
      field(id).value = text;
      // Setting the value from code fires no event, so the form would not notice the text without
      // this one.
      field(id).dispatchEvent(new Event('input'));
    },
    click(text: string) {
      const buttons = [...element.querySelectorAll('button')];
      pressAgain(buttons.find((button) => button.textContent.trim() === text)!);
    },
    user: () => app.store.snapshot.user.user!,
    said: (text: string) => vi.waitFor(() => expect(toasts()).toContain(text)),
  };
}

it('keeps what is typed through late answers and failures until it is saved', async () => {
  const { app, field, type, click, user, said } = await openPage('save');
  expect(field('phoneNumber').value).toBe('(614) 555-0106');

  type('phoneNumber', '6145550199');
  type('firstName', 'Bea');
  // Reads the member again while the typed values are unsaved. The late answer must not put the
  // old number back.
  await run(app, new InitializeUser());
  await app.settled();
  expect(field('phoneNumber').value).toBe('(614) 555-0199');

  // Refuses one request only, so the second click on the same button saves.
  await answerNext({ call: 'PUT .*/users/', status: 400, body: { num: 200, message: 'Not now.' } });
  click('Save Updates');
  await said('Not now.');
  expect(field('firstName').value).toBe('Bea');

  click('Save Updates');
  await said('Member info updated');
  expect(user()).toMatchObject({ firstName: 'Bea', lastName: 'Lee' });
  // Compares digits alone, so the test doesn't depend on the punctuation with which the number is
  // kept.
  expect(user().phoneNumber!.replace(/\D/g, '')).toBe('6145550199');
});

it('says beside the fields what is wrong', async () => {
  // A DOM without layout may not implement scrolling, so a stub takes its place.
  Element.prototype.scrollIntoView = vi.fn();
  const { page, type, click, said } = await openPage('faults', { brand: 'solmasa' });
  type('firstName', 'R2D2');
  type('phoneNumber', '614');
  // There is no month 13, so the date has the right shape but can't be a birthday.
  page.querySelector<HTMLInputElement>('input[autocomplete=bday]')!.value = '13/01/1990';
  page.querySelector('input[autocomplete=bday]')!.dispatchEvent(new Event('input'));
  click('Save Updates');

  await said('Please check that all info is valid');
  await vi.waitFor(() => {
    const errors = [...page.querySelectorAll('.error')].map(({ textContent }) => textContent.trim());
    // The ZIP code was left empty, hence "required" where the others are "invalid". The list is
    // exact, so an additional error fails the test.
    expect(errors).toEqual([
      'Invalid First Name',
      'Invalid Birthday',
      'Invalid Phone Number',
      'ZIP Code required.',
    ]);
  });
});

it.each([MobileEditPageComponent, ResponsiveProfileComponent])(
  'sends a mail with which the password can be changed',
  async (page) => {
    const { click, said } = await openPage('password', { page });
    click('Change Password');
    await said('Password reset email sent');
  },
);

it('says so when a member can’t be signed out or sent a mail', async () => {
  const { email, click, user, said } = await openPage('refused');
  await answerNext({ call: 'POST .*/forgotpassword', status: 400, body: { num: 200, message: 'No mail.' } });
  click('Change Password');
  await said('No mail.');
  await answerNext({ call: 'DELETE .*/users/', status: 400, body: { num: 200, message: 'Stay.' } });
  click('Sign Out');
  await said('Stay.');
  expect(user()).toMatchObject({ email });
});

it('deletes an account only when its owner agrees', async () => {
  const { click, user, said } = await openPage('leaving');
  click('Delete Account');
  await press('Cancel');
  // The first dialog has to be gone before the second opens, or the next press could hit the old
  // one.
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  expect(user().isGuest).toBe(false);

  click('Delete Account');
  await press('Delete Account');
  await said('Account deleted');
  expect(user().isGuest).toBe(true);
});
