/*
 * Tests how ProfileForm fills itself from the store, which fields it locks and what it hands to
 * the vendor. Some tests put a made-up member straight into the store through `openForm`; others
 * sign in or create an account in a started app and run the update, so that the saved user flows
 * back into the form. Setting a value in code leaves a control pristine, so tests mark it dirty
 * where a rule depends on the member's own change.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { latestBirthday } from '@app/core/forms/birthday';
import { vendors } from '@app/integrations/vendors';
import { LoyaltyLocation, User } from '@app/records/user';
import { NovadineAPIService } from '@app/integrations/novadine/novadine-api.service';
import { VendorProvider } from '@app/integrations/vendor-provider';
import { CreateAccount, SetLoyaltyLocations, SignIn, UpdateProfileInfo } from '@app/actions/user.actions';
import { Store } from '@ngxs/store';
import { bo } from '@testing/new-member';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { of } from 'rxjs';
import { ProfileForm } from './profile-form';

const mercado = { locationID: '2', name: 'Mercado' } as LoyaltyLocation;

/** A member of a loyalty program. */
async function openForm(stored: Partial<User> = {}) {
  @Injectable({ providedIn: 'root' })
  class LoyaltyProgram extends VendorProvider {
    readonly key = 'paytronix';
    registerApp = () => of(true);
  }
  // Loading this vendor yields the class above, whose `registerApp` succeeds at once.
  vi.spyOn(vendors.find('paytronix')!, 'load').mockResolvedValue(LoyaltyProgram);
  const app = await startApp({ brand: 'solmasa', providers: [ProfileForm] });
  const names = { userID: '7', isGuest: false, firstName: 'Lu', lastName: 'Paz', email: 'lu@example.com' };
  const user = { ...names, phoneNumber: '6145550101', ...stored };
  const { snapshot } = app.store;
  // The reset replaces the whole state, so the other slices are spread back in. A list of
  // locations that isn't null makes `toUser` include `favoriteLocation`.
  app.inject(Store).reset({ ...snapshot, user: { ...snapshot.user, user, loyaltyLocations: [mercado] } });
  return app.inject(ProfileForm);
}

it('asks members of a loyalty program for a birthday, which stays once they are old enough', async () => {
  const wishes = { emailOptIn: false, sMSOptIn: false };
  const profile = await openForm(wishes);
  const { birthday } = profile.form.controls;
  expect(birthday.errors).toEqual({ required: true });
  // January 1 of the current year, so the member is less than a year old on whatever day the test
  // runs.
  birthday.setValue(`0101${new Date().getFullYear()}`);
  expect(profile.isOldEnough).toBe(false);
  // Slashes are read as well as bare digits.
  birthday.setValue('01/31/1990');
  expect([profile.isOldEnough, profile.form.valid]).toEqual([true, true]);
  // The keyboards of phones add a blank.
  profile.form.controls.firstname.setValue('Lucía ');
  expect(profile.toUser()[0]).toMatchObject({
    firstName: 'Lucía',
    birthday: new Date(1990, 0, 31),
    email: 'lu@example.com',
    pushOptIn: false,
    ...wishes,
  });
});

it.each([
  [undefined, false],
  [false, false],
  [true, true],
])(
  'signs nobody up for text messages who has not asked for them (stored: %s)',
  async (sMSOptIn, isTicked) => {
    const profile = await openForm({ sMSOptIn });
    const { smsOpt } = profile.form.controls;
    // The box can't show undefined and stays unticked, yet `toUser` returns the stored undefined
    // as long as the box is pristine.
    expect([smsOpt.value, profile.toUser()[0].sMSOptIn]).toEqual([isTicked, sMSOptIn]);

    // Without this, `toUser` would ignore the new value and return the stored one.
    smsOpt.markAsDirty();
    smsOpt.setValue(!isTicked);
    expect(profile.toUser()[0].sMSOptIn).toBe(!isTicked);
  },
);

it('fixes a stored birthday', async () => {
  const birthday = new Date(1990, 6, 4);
  const profile = await openForm({ birthday });
  // The member is well past the age limit, so `show` disables the field. `toUser` still gets the
  // date, because it reads raw values, which include disabled controls.
  expect(profile.form.controls.birthday.disabled).toBe(true);
  expect(profile.toUser()[0].birthday).toEqual(birthday);
});

it('leaves the youngest members the choice', async () => {
  // A birthday on the cutoff day isn't earlier than the start of that day, so the strict
  // comparison in `show` leaves the field open.
  const { form } = await openForm({ birthday: latestBirthday() });
  expect(form.controls.birthday.disabled).toBe(false);
});

it('leaves the choice of e-mails to NovaDine, which doesn’t tell it, until the member makes it', async () => {
  const app = await startApp({ brand: 'brinworth-novadine', providers: [ProfileForm] });
  await run(app, new SignIn('ana+mails@example.com', 'sample-password'));
  const profile = app.inject(ProfileForm);
  const update = vi.spyOn(app.inject(NovadineAPIService), 'updateCustomerInfo');
  const save = async () => {
    await run(app, new UpdateProfileInfo(...profile.toUser()));
    return update.mock.lastCall![1].email_optin;
  };

  // The box is ticked by default, but while it is pristine the stored choice is passed on, which
  // is undefined here.
  expect(await save()).toBeUndefined();
  const { emailOpt } = profile.form.controls;
  emailOpt.markAsDirty();
  emailOpt.setValue(false);
  expect(await save()).toBe(false);
  // A second form takes its values from the store, so false here shows that the choice was kept
  // there and not just in the first form. It needs an injection context because its fields call
  // `inject`.
  const reopened = TestBed.runInInjectionContext(() => new ProfileForm());
  expect(reopened.form.controls.emailOpt.value).toBe(false);
});

it('asks for a favorite restaurant only where the vendor has a list of them', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  const { user } = await run(app, new SetLoyaltyLocations());
  // With null, `toUser` leaves `favoriteLocation` out altogether.
  expect(user.loyaltyLocations).toBeNull();
});

it.each([
  ['solmasa-spendgo', 'phoneless@example.com', 'phone', '6145550199'],
  ['solmasa', 'mailless@example.com', 'username', 'may@example.com'],
] as const)(
  'lets members at %s add what they need for an order, but not change it',
  async (brand, name, field, value) => {
    const app = await startApp({ brand, providers: [ProfileForm] });
    const control = app.inject(ProfileForm).form.controls[field];
    // The form exists before the sign-in and follows the store: the missing value arrives as an
    // empty string, which leaves the field enabled.
    await run(app, new SignIn(name, 'sample-password'));
    expect(control.enabled).toBe(true);

    control.setValue(value);
    const { user } = await run(app, new UpdateProfileInfo(...app.inject(ProfileForm).toUser()));
    const { phoneNumber, email } = user.user!;
    expect({ phone: phoneNumber, username: email }[field]).toBe(value);
    // The update brings the value back as stored data, and `show` locks the field on seeing it.
    expect(control.enabled).toBe(false);
  },
);

it('asks for a favorite location only who begins to choose one', async () => {
  const profile = await openForm({ birthday: new Date(1990, 6, 4) });
  const { favoriteLocation } = profile.form.controls;
  expect(profile.form.valid).toBe(true);
  expect(profile.toUser()[0].favoriteLocation).toBeNull();

  // Marking comes first because it runs no validators. The `setValue` after it does, and
  // `onceChanged` then finds the control dirty.
  favoriteLocation.markAsDirty();
  favoriteLocation.setValue(null);
  expect(profile.form.valid).toBe(false);
  favoriteLocation.setValue(mercado);
  expect(profile.toUser()[0].favoriteLocation).toBe(mercado);
});

it.each([
  ['solmasa', true],
  ['solmasa-punchh', true],
  ['solmasa-spendgo', false],
  ['solmasa-personica', false],
])('at %s the ZIP code of the sign-up can be changed: %s', async (brand, isOpen) => {
  const app = await startApp({ brand, providers: [ProfileForm] });
  const [zip] = app.store.snapshot.user.additionalUserFields;
  await run(app, new CreateAccount(bo, [{ ...zip, value: '43215' }]));
  await app.settled();

  const profile = app.inject(ProfileForm);
  const control = profile.additionalFields.controls[zip.providerFieldName];
  expect([control.value, control.enabled]).toEqual(['43215', isOpen]);
  if (isOpen) control.setValue('43201');
  const { user } = await run(app, new UpdateProfileInfo(...profile.toUser()));
  // The stored value ends as 43201 for the two open brands and stays 43215 for the two locked
  // ones.
  expect(user.user!.providerSpecificFields![zip.providerFieldName]).toBe(control.value);
});
