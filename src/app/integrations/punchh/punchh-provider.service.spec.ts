/*
 * Runs sign-ups for Punchh through the started app and its test backend, where guests can join but
 * are not signed in. The first test creates an account and then tries the same address again. The
 * second loses an answer and checks who may repeat the request. Within each test the order
 * matters, because later steps rely on accounts made earlier.
 */
import { CreateAccount } from '@app/actions/user.actions';
import { UserService } from '@app/core/providers/user.service';
import { remembered } from '@app/core/storage/remembered';
import { NewAccount } from '@app/records/new-account';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { firstValueFrom } from 'rxjs';

const bo = {
  email: 'bo@example.com',
  password: 'secret-123',
  firstName: 'Bo',
  lastName: 'Park',
} as NewAccount;

it('lets guests join Punchh, and begins their visits once though Punchh refuses to name them', async () => {
  const data = {
    order_provider: 'olo',
    menu_provider: 'olo',
    location_provider: 'olo',
    user_provider: 'punchh',
  };
  // Has to be set up before startApp, so that the app finds Punchh as its user provider.
  await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
  const app = await startApp({ brand: 'solmasa-punchh' });
  expect(app.store.snapshot.user.user).toEqual({ userID: null, isGuest: true });
  expect(remembered.hasStartedOver.get()).toBeFalsy();

  const provider = (await firstValueFrom(app.inject(UserService).getService()))!;
  expect(provider.key).toBe('punchh');
  expect(await firstValueFrom(provider.createAccount(bo, []))).toMatchObject({
    userID: expect.stringMatching(/^\d+$/),
    firstName: 'Bo',
    favoriteLocation: null,
  });
  await expect(run(app, new CreateAccount(bo, []))).rejects.toThrow('EMAIL has already been taken.');
});

it('takes guests as joined who press again after a lost answer, but nobody else', async () => {
  const app = await startApp({ brand: 'solmasa-joining', providers: [troubledBackend] });
  const [cy, ana] = ['cy@example.com', 'ana@example.com'].map((email) => ({ ...bo, email }));
  // The account is created although the guest sees an error, so the provider remembers cy's
  // address as unanswered.
  app.inject(TroubledBackend).expect(0, troubles['does as asked, but reports an error']);
  await expect(run(app, new CreateAccount(cy, []))).rejects.toBeDefined();
  // Ana's refusal is a real answer and leaves the remembered address alone, so cy can still try
  // again below.
  await expect(run(app, new CreateAccount(ana, []))).rejects.toThrow('EMAIL has already been taken.');
  await run(app, new CreateAccount(cy, []));
  // Joining signs nobody in, so the store still holds a guest.
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: true });
});
