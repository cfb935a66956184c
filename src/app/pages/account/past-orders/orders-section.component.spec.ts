/*
 * Signs a member in, renders the orders section alone and reads the text of its `.items` elements.
 * Answers for the orders request are prepared before openSection(), so that they are in place for
 * whatever the sign-in or the section asks. Since the list arrives asynchronously, the
 * expectations poll with vi.waitFor.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { OrdersSectionComponent } from './orders-section.component';

/**
 * The sign-in comes before createComponent(), so that the section already finds a member in the
 * store.
 */
async function openSection(email: string, maxOrders: number | null = null) {
  const app = await startApp();
  await run(app, new SignIn(email, 'sample-password'));
  await app.settled();
  const { nativeElement } = TestBed.createComponent(OrdersSectionComponent, {
    bindings: [inputBinding('maxOrders', () => maxOrders)],
  });
  const section: HTMLElement = nativeElement;
  // A function and not a list, so that each poll queries the current DOM again.
  const items = () => [...section.querySelectorAll('.items')].map(({ textContent }) => textContent?.trim());
  return { app, section, items };
}

it('shows the latest orders first', async () => {
  const { items } = await openSection('ana+latest@example.com');
  await vi.waitFor(() => expect(items()).toHaveLength(2));
  expect(items()[0]).toMatch(/^The Brinworth/);
});

it('shows as many as the page has room for', async () => {
  const { items } = await openSection('ana+latest@example.com', 1);
  // One entry must remain and it must be the latest, so cutting before sorting would fail here.
  await vi.waitFor(() => expect(items()).toEqual([expect.stringMatching(/^The Brinworth/)]));
});

it('never tells a regular that there are no orders when they could not be read', async () => {
  await answerNext({ call: 'recentorders', count: 2 });
  const { section, items } = await openSection('ana+unread@example.com');
  await vi.waitFor(() => expect(section.textContent).toContain('We could not load this'));
  // The button shown with the failure must read the orders again; both then appear.
  section.querySelector('button')!.click();
  await vi.waitFor(() => expect(items()).toHaveLength(2));
});

it('waits a while before it says that there are none', async () => {
  await answerNext({ call: 'recentorders', status: 200, body: { orders: [] }, count: 2 });
  const { app, section } = await openSection('ana+none@example.com');
  await app.settled();
  // The answer is in, yet the six placeholders still stand instead of the empty message.
  expect(section.querySelectorAll('app-skeleton-card')).toHaveLength(6);
  // The message comes late, so this waits up to 4000 ms instead of the default second.
  await vi.waitFor(
    () => expect(section.textContent).toContain('You currently have no previous orders.'),
    4000,
  );
});
