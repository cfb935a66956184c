/*
 * Exercises the biometric sign-in with stubbed recognition and dialogs, but with the app's own
 * credentials service, so the checks read back what was stored. setUp returns the handles for a
 * test, and members answer by having a button's handler called. Handlers return before their work
 * is done, so the tests poll for the result.
 */
import { TestBed } from '@angular/core/testing';
import { BiometryKind, BiometryService } from '@app/core/platform/biometry.service';
import { CredentialsService } from '@app/core/platform/credentials.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ToastService } from '@app/core/messages/toast.service';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideStore } from '@ngxs/store';
import { installPlugins } from '@testing/phone-plugins';
import { BiometricSignIn } from './biometric-sign-in';

function setUp(kind: BiometryKind | null, authenticate = async () => {}) {
  const create = vi.fn(async (_question: { message: string; buttons: { handler?: () => void }[] }) => ({
    present: async () => {},
    // Never settles, so nothing that waits for the dialog to close can go on; the handlers alone
    // carry the answers.
    onDidDismiss: () => new Promise(() => {}),
  }));
  // The storage plugin is in place before the credentials service is created.
  installPlugins('SecureStorage');
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
      { provide: BiometryService, useValue: { getKind: async () => kind, authenticate } },
      { provide: AlertController, useValue: { create } },
    ],
  });
  const credentials = TestBed.inject(CredentialsService);
  const biometrics = TestBed.inject(BiometricSignIn);
  const offer = () => biometrics.offer('mia@example.com', 'secret');
  // Presses the second button of the latest question, which is Yes when enrolment is offered. It
  // throws if no question was asked.
  const sayYes = () => create.mock.lastCall![0].buttons[1].handler!();
  return { biometrics, create, credentials, offer, sayYes };
}

it('asks once, and keeps what it needs to sign in again', async () => {
  const { create, credentials, offer, sayYes } = setUp('Face ID');
  expect(await offer()).toBe('Face ID');
  expect(create.mock.lastCall![0].message).toBe('Would you like to use Face ID to sign in next time?');
  // The question alone stores nothing; that waits for the Yes.
  expect(await credentials.read()).toBeNull();

  sayYes();
  await vi.waitFor(async () => expect(await credentials.isEnrolled()).toBe(true));
  expect(await credentials.read()).toEqual({ username: 'mia@example.com', password: 'secret' });
  // Stored credentials make a further offer come back empty.
  expect(await offer()).toBeNull();
});

it('keeps nothing when the owner isn’t recognised', async () => {
  const { credentials, offer, sayYes } = setUp('biometrics', () => Promise.reject(new Error('no match')));
  await offer();
  sayYes();
  // The toast marks the end of the failed enrolment, so the check for stored credentials after it
  // doesn't come too early.
  const toasts = await vi.waitFor(() => {
    const shown = TestBed.inject(ToastService).toasts();
    expect(shown).toHaveLength(1);
    return shown;
  });
  expect(toasts[0].textOrTpl).toBe('Biometric authentication failed. Unable to save credentials.');
  expect(await credentials.isEnrolled()).toBe(false);
});

it('lets who signs out choose whether the phone keeps the way back in', async () => {
  const { create, credentials } = setUp('Face ID');
  const biometrics = TestBed.inject(BiometricSignIn);
  // With nothing stored there is nothing to forget, so no dialog is created.
  await biometrics.offerToForget();
  expect(create).not.toHaveBeenCalled();

  await credentials.save('mia@example.com', 'secret');
  await biometrics.offerToForget();
  expect(await credentials.isEnrolled()).toBe(true);
  // In this question the first button is the one that forgets. Until it is pressed, the
  // credentials stay, as the line above shows.
  create.mock.lastCall![0].buttons[0].handler!();
  await vi.waitFor(async () => expect(await credentials.read()).toBeNull());
});

it('knows the new password of the member it belongs to', async () => {
  const { biometrics, credentials } = setUp('Face ID');
  // Renewing never enrols by itself: without stored credentials it leaves none behind.
  await biometrics.renew('mia@example.com', 'new');
  expect(await credentials.isEnrolled()).toBe(false);

  await credentials.save('mia@example.com', 'old');
  // Another member's sign-in on the same phone must not overwrite the stored password.
  await biometrics.renew('ben@example.com', 'his');
  expect(await credentials.read()).toMatchObject({ password: 'old' });
  // The capital letter is the point: the address is compared without regard to case, so this is
  // the same member and the password changes.
  await biometrics.renew('Mia@example.com', 'new');
  expect(await credentials.read()).toMatchObject({ password: 'new' });
});

// After the title, each row gives the stored password, the recognition, the password expected
// back, the toast and whether the credentials remain.
it.each([
  ['nothing is stored', '', async () => {}, null, undefined, false],
  ['the owner is recognised', 'secret', async () => {}, 'secret', undefined, true],
  [
    'somebody else holds the phone',
    'secret',
    () => Promise.reject(new Error('no match')),
    null,
    'Biometric authentication failed. Please login manually.',
    true,
  ],
  ['the password is lost', ' ', async () => {}, null, 'Sign in failed. Please try again manually.', false],
])('signs in again when %s', async (_, stored, authenticate, password, message, isKept) => {
  const { biometrics, credentials } = setUp('Face ID', authenticate);
  // The single space of the last row passes this check and is trimmed away, so an entry without a
  // password is saved. The first row saves no entry at all.
  if (stored) await credentials.save('mia@example.com', stored.trim());

  const recalled = await biometrics.recall(() => {});
  expect(recalled?.password ?? null).toBe(password);
  // Without a toast the text is undefined, which is what the first two rows expect.
  expect(TestBed.inject(ToastService).toasts()[0]?.textOrTpl).toBe(message);
  // A person who isn't recognised leaves the owner's credentials in place, while an entry that has
  // lost its password is removed.
  expect(await credentials.isEnrolled()).toBe(isKept);
});
