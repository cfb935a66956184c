/*
 * Runs the saved cards section against a backend whose answers can be disturbed. Each test opens
 * the section through `openCards`, clicks in a tile and compares the resulting tiles and toasts.
 * The cases cover answers that get lost, refusals by the vendor and a list that can't be read at
 * first.
 */
import { TestBed } from '@angular/core/testing';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { SavedCardsSectionComponent } from './saved-cards-section.component';

/**
 * Signs in a sample member picked by `name`, and creates the section only after the app has
 * settled. The helpers query the tiles anew at each call, so they see cards come and go.
 */
async function openCards(name: string, brand?: string) {
  const app = await startApp({ brand, providers: [troubledBackend] });
  await run(app, new SignIn(`ana+${name}@example.com`, 'sample-password'));
  await app.settled();
  const section: HTMLElement = TestBed.createComponent(SavedCardsSectionComponent).nativeElement;
  await app.settled();
  const tiles = () => [...section.querySelectorAll('app-credit-card-card')];
  return {
    app,
    tiles,
    /** The last digits and the brands, whose colours only the default card has. */
    cards: () => tiles().map((tile) => `${/X (\d{4})/.exec(tile.textContent)?.[1]} ${tile.classList[0]}`),
    // Takes the first button in the tile, so the order of buttons in the card's template matters
    // here.
    delete: (index: number) => tiles()[index].querySelector('button')!.click(),
    choose: (index: number) => tiles()[index].querySelector('input')!.click(),
  };
}

// The first deletion succeeds normally. The second is carried out but reported as an error, so the
// section has to find out from the reloaded list that the card is gone.
it('deletes a card, also when the answer gets lost', async () => {
  const { app, cards, delete: remove } = await openCards('delete');
  expect(cards()).toEqual(['4242 visa', '0002 disabled', '0025 disabled']);
  remove(1);
  await vi.waitFor(() => expect(cards()).toEqual(['4242 visa', '0025 disabled']));

  const backend = app.inject(TroubledBackend);
  backend.expect(0, troubles['does as asked, but reports an error']);
  remove(0);
  await vi.waitFor(() => expect(cards()).toEqual(['0025 disabled']));
  expect(backend.troubled).toMatch(/^DELETE /);
  // No toast, although the request failed: the card is missing from the list, which counts as
  // success.
  expect(toasts()).toEqual([]);
});

// Here the deletion itself works and the trouble hits the reading of the list, as the check for a
// GET on the billing accounts confirms.
it('deletes a card whose list can’t be read again at first', async () => {
  const { app, cards, delete: remove } = await openCards('reload');
  const backend = app.inject(TroubledBackend);
  // The first request after the deletion.
  backend.expect(3, troubles['is out of order']);
  remove(1);
  await vi.waitFor(() => expect(cards()).toEqual(['4242 visa', '0025 disabled']));
  expect(backend.troubled).toMatch(/^GET .*billingaccounts/);
  expect(toasts()).toEqual([]);
});

it('keeps a card that the vendor won’t delete, and says so', async () => {
  const { app, cards, delete: remove } = await openCards('keep');
  // Set up before the click, so that it answers the DELETE which the click sends.
  await answerNext({ call: 'DELETE', status: 400, body: { num: 200, message: 'Still in use.' } });
  remove(1);
  await vi.waitFor(() => expect(toasts()).toEqual(['Still in use.']));
  // Waits for the remaining work first, so that a card removed late would still be noticed by the
  // count.
  await app.settled();
  expect(cards()).toHaveLength(3);
});

it('gives the default card its colours at once, and takes them back when that fails', async () => {
  const { app, cards, choose } = await openCards('default');
  choose(1);
  // The brand class moves from the first tile to the second, because only the default card carries
  // its brand.
  await vi.waitFor(() => expect(cards().slice(0, 2)).toEqual(['4242 disabled', '0002 mastercard']));
  // The first choice has to finish before the next click, since the section ignores a choice while
  // another is under way.
  await app.settled();
  await answerNext({ call: 'PUT .*creditcards', status: 400, body: { num: 200, message: 'Not now.' } });
  choose(0);
  await vi.waitFor(() => expect(toasts()).toEqual(['Not now.']));
  // Card 4242 may look like the default for a moment, so this waits until the refused choice has
  // been taken back.
  await vi.waitFor(() => expect(cards().slice(0, 2)).toEqual(['4242 disabled', '0002 mastercard']));
});

it.each([
  ['brinworth', 'Balance$25.00'],
  // NovaDine doesn't tell it.
  ['brinworth-novadine', ''],
])('shows what is left on a gift card at %s, if the vendor knows', async (brand, text) => {
  // The third tile is the gift card. Its balance element is expected at both brands, but it stays
  // empty where the balance isn't known.
  const { tiles } = await openCards('balance', brand);
  expect(tiles()[2].querySelector('.balance')!.textContent.trim()).toBe(text);
});
