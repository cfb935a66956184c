/*
 * Runs settle() against a started app with a real basket. It returns the type of payment to
 * charge, or throws the text for the guest, so each case sets up a choice and checks which of the
 * two happens. The two brands differ in what they take: one has no card payment, the other has
 * members with saved cards.
 */
import { TestBed } from '@angular/core/testing';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SignIn } from '@app/actions/user.actions';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { GiftCardFormComponent } from '../gift-cards/gift-card-form.component';
import { GiftCardsService } from '../gift-cards/gift-cards.service';
import { PaymentChoiceService } from './payment-choice.service';

const providers = [menuPageProviders, checkoutProviders];

it('asks for no card where none is taken', async () => {
  const app = await startApp({ brand: 'solmasa', providers });
  await startOrder(app, { locationID: '302' });
  await addProduct(app, 'Al Pastor');
  const [choice, gifts] = [app.inject(PaymentChoiceService), app.inject(GiftCardsService)];
  // Choosing a type that is not offered counts as no choice at all, hence the same text as for a
  // missing selection.
  choice.changePaymentMethod(PaymentMethodType.creditCard);
  expect(() => choice.settle()).toThrow('Please select a payment type');

  choice.changePaymentMethod(PaymentMethodType.giftCard);
  gifts.giftCardForm.patchValue({ number: '6000000000000001' });
  await gifts.applyGiftCard();
  // The gift card pays only a part. The card form must stay untouched, because its errors would
  // ask for a card that cannot be used here.
  expect(() => choice.settle()).toThrow('takes no cards for the rest');
  expect(choice.creditCardForm.touched).toBe(false);

  const form: HTMLElement = TestBed.createComponent(GiftCardFormComponent).nativeElement;
  await vi.waitFor(() => expect(form.textContent).toContain('You must click apply'));
  expect(form.textContent).not.toContain('credit/debit card');
});

it('asks for the code of each saved card', async () => {
  const app = await startApp({ brand: 'brinworth-novadine', providers });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await startOrder(app);
  await addProduct(app);
  const choice = app.inject(PaymentChoiceService);
  // The saved cards arrive some time after signing in, so reading index 0 at once could fail.
  await vi.waitFor(() => expect(choice.savedCards()).not.toEqual([]));
  const { savedCards, scCVV } = choice.savedCreditCardForm.controls;
  savedCards.setValue(choice.savedCards()[0].savedCardID);
  choice.populateSavedCard();

  expect(() => choice.settle()).toThrow('CVV is required');
  // A failed settle() also marks the field as touched, not just throws.
  expect([scCVV.touched, scCVV.errors]).toEqual([true, { required: true }]);
  scCVV.setValue('123');
  expect(choice.settle()).toBe(PaymentMethodType.savedCard);

  // The code 123 belongs to the first card. Choosing the second has to ask again, so an earlier
  // code is not carried over.
  savedCards.setValue(choice.savedCards()[1].savedCardID);
  choice.populateSavedCard();
  expect(() => choice.settle()).toThrow('CVV is required');
});
