/*
 * Walks one page through a wrong PIN, a good answer, a prepared answer with three transactions and
 * an empty PIN. The steps build on each other, because the same button first sends the form and
 * then leads back to it.
 */
import { TestBed } from '@angular/core/testing';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { CheckCardBalanceComponent } from './check-card-balance.component';

const inquiry = {
  transactionID: 1,
  transactionDatetime: '2026-01-05 15:07:00',
  storeName: 'Mercado',
  posTransactionNumber: '',
  transactionType: 'Balance Inquiry',
  walletDetails: [],
};
const payment = {
  ...inquiry,
  transactionID: 2,
  posTransactionNumber: '1042',
  transactionType: 'Redeem',
  walletDetails: [{ redeemed: 5 }],
};
/**
 * Its date cannot be parsed, which stands for a bad record in the vendor's answer.
 */
const unreadable = { ...payment, transactionID: 3, transactionDatetime: 'yesterday' };

it('shows what is left on a card and what was paid with it, and then checks another one', async () => {
  await startApp({ brand: 'solmasa', providers: [provideStates([GiftCardOrderState])] });
  const fixture = TestBed.createComponent(CheckCardBalanceComponent);
  const page: HTMLElement = fixture.nativeElement;
  const reads = (text: string) => vi.waitFor(() => expect(page.textContent).toContain(text));
  // Takes the first button of the page at that moment, so what a press does depends on what is
  // shown.
  const press = () => page.querySelector('button')!.click();
  const type = (...texts: string[]) =>
    page.querySelectorAll('input').forEach((input, index) => {
      // Setting the value does not tell Angular anything, so the input event has to follow.
      input.value = texts[index];
      input.dispatchEvent(new Event('input'));
    });
  await fixture.whenStable();

  type('6000 0000-0000 0025', '9999');
  press();
  await reads('The PIN is not the one of this gift card.');

  // Keyboards of phones add a blank to what is pasted.
  type('6000 0000-0000 0025', '1234 ');
  press();
  await reads('$25.00');
  press();
  await reads('Check Gift Card Balance');

  const body = {
    svCurrentBalance: 0,
    maskedCardNumber: 'xx25',
    transactions: [inquiry, payment, unreadable],
  };
  await answerNext({ call: 'transactionHistory', status: 200, body });
  press();
  await reads('$0.00');
  await reads('Jan-05-2026 3:07 PM');
  await reads('Redeemed $5.00');
  // Of the three transactions the inquiry is filtered out, and the payment and the unreadable one
  // remain.
  expect(page.querySelectorAll('app-card-transaction')).toHaveLength(2);

  press();
  await reads('Check Gift Card Balance');
  // Going back clears the answer but not the form, so the typed texts stand there unchanged, with
  // their blanks.
  expect([...page.querySelectorAll('input')].map(({ value }) => value)).toEqual([
    '6000 0000-0000 0025',
    '1234 ',
  ]);
  type('6000000000000025', '');
  press();
  await reads('Please fill out both the card number and the registration number');
});
