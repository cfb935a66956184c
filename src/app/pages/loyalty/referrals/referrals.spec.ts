/*
 * Tests both referral pages in a started app with a signed-in member, by pressing buttons and
 * filling fields as a member would. Answers for single calls are queued beforehand to bring about
 * failures. Since the pages update asynchronously, most expectations are polled with `vi.waitFor`.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { ReferAFriendComponent } from './refer-a-friend.component';
import { ReferralHistoryComponent } from './referral-history.component';

async function open(component: Type<unknown>, brand = 'solmasa') {
  const app = await startApp({ brand });
  await run(app, new SignIn('ana+friends@example.com', 'sample-password'));
  await app.settled();
  const page: HTMLElement = TestBed.createComponent(component).nativeElement;
  await app.settled();
  // Throws while there is no button with exactly this text, which lets `vi.waitFor` repeat the
  // press until it works.
  const press = (name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)!.click();
  // Looks the fields up on each call, as rows come and go. The addresses come first, the message
  // last.
  const fields = () => [...page.querySelectorAll<HTMLInputElement>('input, textarea')];
  // Needs a value for each field, in page order; a missing one would be typed as the word
  // "undefined". Angular forms only notice the new text through the `input` event.
  const fill = (...values: string[]) =>
    fields().forEach((field, index) => {
      field.value = values[index];
      field.dispatchEvent(new Event('input'));
    });
  return { app, page, press, fields, fill, toasts: () => app.inject(ToastService).toasts() };
}

it('keeps what was typed until the friends are invited', async () => {
  const { app, page, press, fields, fill, toasts } = await open(ReferAFriendComponent);
  const submit = page.querySelector<HTMLButtonElement>('button:not([type])')!;
  press('Add Another Email');
  // Two addresses and the message.
  await vi.waitFor(() => expect(fields()).toHaveLength(3));
  fill('gil@example.com', '', 'Try the churros');
  await vi.waitFor(() => expect(submit.disabled).toBe(true));
  fill('gil@example.com', 'hal@example.com', 'Try the churros');
  await vi.waitFor(() => expect(submit.disabled).toBe(false));

  // Refuses just one call, so that the second submission below can succeed with the same input.
  await answerNext({
    call: 'addReferrals',
    status: 200,
    body: { result: 'failure', errorMessage: 'Not now.' },
  });
  submit.click();
  await vi.waitFor(() => expect(toasts()).toMatchObject([{ textOrTpl: 'Not now.' }]));
  expect(fields().map(({ value }) => value)).toEqual([
    'gil@example.com',
    'hal@example.com',
    'Try the churros',
  ]);

  // `onSubmit` returns at once while the first attempt is still loading, so an earlier click would
  // be lost.
  await vi.waitFor(() => expect(submit.ariaBusy).not.toBe('true'));
  submit.click();
  // The new form: one address and the message, both empty.
  await vi.waitFor(() => expect(fields().map(({ value }) => value)).toEqual(['', '']));
  // Only the end of the list is compared, because the member may have referrals from before.
  expect(app.store.snapshot.user.referrals.map(({ email }) => email).slice(-2)).toEqual([
    'gil@example.com',
    'hal@example.com',
  ]);
});

it('says so if the program takes no invitations', async () => {
  const { page, press, fill, fields, toasts } = await open(ReferAFriendComponent, 'solmasa-spendgo');
  fill('gil@example.com', '');
  await vi.waitFor(() => expect(page.querySelector('[disabled]')).toBeNull());
  press('Submit');
  await vi.waitFor(() => expect(toasts()).toMatchObject([{ textOrTpl: expect.stringContaining('invite') }]));
  expect(fields()[0].value).toBe('gil@example.com');
});

it('lists the invited friends, once they can be read', async () => {
  // Must be queued before the page opens, since its constructor starts to load at once.
  await answerNext({ call: 'referralsByPrinted', count: 2 });
  const { page, press } = await open(ReferralHistoryComponent);
  await vi.waitFor(() => press('Try Again'));
  await vi.waitFor(() => expect(page.textContent).toContain('Enrolled Referrals: 3'));
  expect(page.textContent!.replace(/\s+/g, ' ')).toMatch(
    /bo@example.com Pending .*dario@example.com Enrolled Reward Earned: 50 points/,
  );
});
