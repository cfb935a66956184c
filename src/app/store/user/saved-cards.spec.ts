/*
 * Checks how cards saved more than once are treated, first on the two comparison functions alone
 * and then through the app. The app tests place two orders with the same typed card, after which
 * the account holds it twice, and follow the list while the card becomes the default or is
 * deleted.
 */
import { SavedCard } from '@app/records/saved-card';
import { SubmitPayment } from '@app/actions/order.actions';
import { DeleteSavedCard, SaveCardAsDefault, SetSavedCards, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, run, startOrder, typedCard } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { isRepeatOf, withoutRepeats } from './saved-cards';

/**
 * An empty expiry gives an invalid date, which stands for a card whose expiry isn't known.
 */
const card = (type: string, lastFourDigits: string, expiry = '2031-08-01T00:00') =>
  ({ type, lastFourDigits, cardExpiration: new Date(expiry) }) as SavedCard;

const visa = card('Visa', '1111');

// The last two columns say whether deleting the first card takes the second along, and whether the
// list hides the second. They differ for a card without an expiry: deletion reaches the dated
// Visa, yet both stay listed.
it.each([
  ['the same card', visa, card('Visa', '1111'), true, true],
  ['another brand with the same digits', visa, card('Discover', '1111'), false, false],
  ['a renewed card', visa, card('Visa', '1111', '2035-08-01T00:00'), false, false],
  ['a card without an expiry', card('Visa', '1111', ''), visa, true, false],
])('%s', (_, chosen, other, isDeletedToo, isHidden) => {
  expect(isRepeatOf(chosen, other)).toBe(isDeletedToo);
  expect(withoutRepeats([chosen, other])).toEqual(isHidden ? [chosen] : [chosen, other]);
});

describe('a card that was saved with every order', () => {
  /** The account starts with a Visa, a Mastercard and a gift card. */
  async function orderTwice(name: string) {
    const app = await startApp();
    // The name becomes part of the address, so each test signs in as a different member.
    await run(app, new SignIn(`ana+${name}@example.com`, 'sample-password'));
    await app.settled();
    for (const _ of ['lunch', 'dinner']) {
      await startOrder(app);
      const { totalCents } = await addProduct(app);
      await run(app, new SubmitPayment(typedCard, '', totalCents, true, null));
    }
    // Reads the cards again after both orders, so that the list contains what they saved.
    const { user } = await run(app, new SetSavedCards(null, true));
    // A function, so that each call sees the store as it is then and not as it was after loading.
    const cards = () => app.store.snapshot.user.savedCards!.map(({ description }) => description);
    return { app, cards, saved: user.savedCards!.find(({ lastFourDigits }) => lastFourDigits === '1111')! };
  }

  it('is listed once, can become the default and is deleted altogether', async () => {
    const { app, cards, saved } = await orderTwice('cards');
    // Three cards from the start and two copies of the typed one make five, shown as four.
    expect(cards()).toHaveLength(4);

    await run(app, new SaveCardAsDefault(saved));
    // The whole filtered list is compared, so a second default card would fail the test.
    expect(app.store.snapshot.user.savedCards!.filter(({ isDefault }) => isDefault)).toMatchObject([
      { lastFourDigits: '1111' },
    ]);

    // Had only one copy been deleted, the other would now show up as a fourth card.
    await run(app, new DeleteSavedCard(saved));
    expect(cards()).toEqual(['Visa x-4242', 'Mastercard x-0002', 'Gift Card x-0025']);
  });

  it('stays listed when one of the two can’t be removed', async () => {
    const { app, cards, saved } = await orderTwice('more-cards');
    // Singles out one deletion request, so that the two copies fare differently.
    await answerNext({ call: 'DELETE .*/billingaccounts/' });
    await expect(run(app, new DeleteSavedCard(saved))).rejects.toBeDefined();
    // One copy is still in the account, so the card has to remain visible for another try.
    expect(cards()).toHaveLength(4);
    // The same card object is used again, and the second attempt has to succeed although the first
    // may have removed a copy.
    await run(app, new DeleteSavedCard(saved));
    expect(cards()).toHaveLength(3);
  });
});
