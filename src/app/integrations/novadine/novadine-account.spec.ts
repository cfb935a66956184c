/*
 * Takes members of two NovaDine brands through password reset, sign-in, registration and their
 * first lists, using the whole app. Each test starts an app of its own, some arrange for a vendor
 * call to go wrong, and the outcome is read from the store or from the failure of an action.
 */
import {
  CreateAccount,
  InitializeUser,
  LogOut,
  SetPastOrders,
  SetRewards,
  SetSavedCards,
  SignIn,
} from '@app/actions/user.actions';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { riverside, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { NovadineProviderService } from './novadine-provider.service';

it.each(['brinworth-novadine', 'brinworth-novadine-paytronix'])(
  'gives a new password to members of %s who follow the link in their e-mail',
  async (brand) => {
    const app = await startApp({ brand });
    const email = 'ana+forgetful@example.com';
    const novadine = app.inject(NovadineProviderService);
    await firstValueFrom(novadine.forgotPassword(email));

    const mails = await (await fetch(`${environment.domainAPI}/${brand}/mail`)).text();
    const [link] = mails.match(/\/user\/reset-password\?[^"]+/)!;
    // When NovaDine itself keeps the passwords, the service asks for the query parameter t, so the
    // page must stand at the link before resetPassword runs.
    jsdom.reconfigure({ url: new URL(link, location.href).href });
    remembered.resetPasswordCode.set(new URL(location.href).searchParams.get('resetcode') ?? '');
    await firstValueFrom(novadine.resetPassword('another-password'));

    await run(app, new SignIn(email, 'another-password'));
    expect(app.store.snapshot.user.user).toMatchObject({ email });
    await run(app, new LogOut());
    await expect(run(app, new SignIn(email, 'sample-password'))).rejects.toThrow();
  },
);

it('calls no password wrong that couldn’t be checked', async () => {
  const app = await startApp({ brand: 'brinworth-novadine-paytronix' });
  // Only one call gets this 404. The first sign-in passes it on as it is, and the second reaches
  // the vendor, whose refusal becomes the message about the password.
  await answerNext({ call: 'login_by_foreign_auth', status: 404, body: { message: 'Not found' } });
  const signIn = () => run(app, new SignIn('ana@example.com', 'wrong-password'));
  await expect(signIn()).rejects.toMatchObject({ status: 404 });
  await expect(signIn()).rejects.toThrow('Invalid email/password');
});

describe.each(['brinworth-novadine', 'brinworth-novadine-paytronix'])('a new member of %s', (brand) => {
  const bo = {
    email: 'bo@example.com',
    password: 'sample-password',
    firstName: 'Bo',
    lastName: 'Lind',
    phone: '614-555-0123',
    dob: '1990-04-01',
    emailOptIn: true,
    smsOptIn: false,
  };

  // Months count from 0, so this is 1 April 1990, the same day as in the form.
  const birthday = new Date(1990, 3, 1);

  // Each row has its own way out in createAccount: a lost answer leads to a sign-in, a failed
  // sign-in is tried once more, and after a refused update the customer is read without a
  // birthday. The login pattern is open at its end, so it also matches login_by_foreign_auth.
  it.each<[string, () => unknown, Date | null]>([
    ['has the birthday of the form', () => {}, birthday],
    ['has it even if the vendor’s answer is lost', () => loseAnswer(/customers\/registration$/), birthday],
    [
      'has it even if the first sign-in fails',
      () => answerNext({ call: 'POST .*/customers/login', status: 500 }),
      birthday,
    ],
    [
      'has joined even if that is refused',
      () => answerNext({ call: 'POST .*/customers/\\d+$', status: 400 }),
      null,
    ],
  ])('%s', async (_, trouble, birthday) => {
    const app = await startApp({ brand });
    await trouble();
    await run(app, new CreateAccount(bo, []));
    expect(app.store.snapshot.user.user).toMatchObject({ email: bo.email, isGuest: false, birthday });

    await run(app, new InitializeUser());
    expect(app.store.snapshot.user.user).toMatchObject({ firstName: 'Bo', phoneNumber: bo.phone, birthday });
  });
});

it('lists nothing for a member who has neither rewards nor past orders and saved cards', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  await run(app, new SignIn('newcomer@example.com', 'sample-password'));
  await startOrder(app);
  const { userID } = app.store.snapshot.user.user!;
  await run(app, new SetRewards(userID, riverside));
  await run(app, new SetPastOrders());
  const { user } = await run(app, new SetSavedCards(userID, true));
  expect(user).toMatchObject({ rewards: [], pastOrders: [], savedCards: [] });
});

/** The vendor does as asked, but the app doesn't hear of it. */
function loseAnswer(address: RegExp): void {
  // Kept before the spy takes its place, or the mock would call itself. The request is awaited
  // before the error is thrown, so the vendor has acted by then. Every matching call fails, not
  // just the first.
  const { fetch } = globalThis;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
    const answer = await fetch(asked, init);
    if (address.test(String(asked))) throw new TypeError('Failed to fetch');
    return answer;
  });
}
