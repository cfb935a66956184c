/*
 * Renders the inbox section for different members, modes and brands, and checks which of its
 * states it ends in: cards, a failure with a retry, or the empty text.
 */
import { TestBed } from '@angular/core/testing';
import { SignIn } from '@app/actions/user.actions';
import { ModeService } from '@app/core/mode/mode.service';
import { Mode } from '@app/core/mode/settled-mode';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { InboxSectionComponent } from './inbox-section.component';

/**
 * The member is signed in and the app settled before the mode is set. Timers are hurried before
 * the component is created, since its constructor is what starts them.
 */
async function openInbox(email: string, mode: Mode = 'desktop') {
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn(email, 'sample-password'));
  await app.settled();
  app.inject(ModeService).mode = mode;
  hurryTimers();
  return TestBed.createComponent(InboxSectionComponent).nativeElement as HTMLElement;
}

it('never calls an inbox empty that could not be read', async () => {
  // Two answers cover the read at the start of the visit and the section's own, so the read behind
  // the button is the third and brings five cards.
  await answerNext({ call: 'myMessages', count: 2 });
  const section = await openInbox('ana+inbox@example.com');
  await vi.waitFor(() => expect(section.textContent).toContain('We could not load this'));
  section.querySelector('button')!.click();
  await vi.waitFor(() => expect(section.querySelectorAll('app-inbox-card')).toHaveLength(5));
});

it('opens with the messages on a phone without notifications', async () => {
  const phone = await openInbox('ana+phone@example.com', 'mobile');
  await vi.waitFor(() => expect(phone.querySelectorAll('app-inbox-card')).toHaveLength(5));
});

it('says that a new member has no messages yet', async () => {
  const section = await openInbox('phoneless@example.com');
  await vi.waitFor(() => expect(section.textContent).toContain('Your inbox is empty.'));
});

// Timers aren't hurried here: a program without `getMessages` counts as read as soon as it is
// known, so the text needn't wait for the section's three seconds.
it.each(['solmasa-personica', 'brinworth'])(
  'says at once that there are no messages at %s',
  async (brand) => {
    const app = await startApp({ brand });
    await run(app, new SignIn('ana@example.com', 'sample-password'));
    await app.settled();
    const section: HTMLElement = TestBed.createComponent(InboxSectionComponent).nativeElement;
    await app.settled();
    expect(section.textContent).toContain('Your inbox is empty.');
  },
);
