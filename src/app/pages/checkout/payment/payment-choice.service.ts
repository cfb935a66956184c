import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { nameValidator, notBlank } from '@app/core/forms/validators';
import { OrderService } from '@app/core/providers/order.service';
import { PhoneWalletService } from '@app/core/payment/phone-wallet.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { PaymentService } from '@app/core/providers/payment.service';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { VendorID } from '@app/records/vendor-id';
import { AppStore } from '@app/actions/app-store';
import { SetSavedCards } from '@app/actions/user.actions';
import { distinctUntilChanged } from 'rxjs';
import { noLoyaltyBalance } from '../gift-cards/applied-gift-card';
import { GiftCardsService } from '../gift-cards/gift-cards.service';
import { LoyaltyBalanceService } from '../gift-cards/loyalty-balance.service';
import { coveredParts, restOf } from './covered-parts';
import { memberLeft } from '../member-left';
import { cardMask, findCardBrand } from './card-brand';

const { creditCard, savedCard, giftCard, loyaltyStoredValue, cash, applePay, googlePay } = PaymentMethodType;
/** Stands for a new card in the list of saved ones. */
export const newCard = 'addNewCard';

const noCardForRest =
  'This pays only a part of your order, and this restaurant takes no cards for the rest. Please add another gift card, or choose another way to pay.';
const oneOnly =
  'This restaurant takes only one payment for an order. Please remove your gift card or loyalty balance, and pay the whole amount in one way.';

/** The way in which the guest wants to pay. */
@Injectable()
export class PaymentChoiceService {
  private readonly store = inject(AppStore);
  private readonly orders = inject(OrderService);
  private readonly platform = inject(PlatformService);
  private readonly giftCards = inject(GiftCardsService);
  private readonly loyaltyBalance = inject(LoyaltyBalanceService);
  private readonly fb = inject(NonNullableFormBuilder);

  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly user = this.store.selectSignal(({ user }) => user);
  private readonly vendorSetup = this.store.selectSignal(({ app }) => app.vendorSetup);

  private readonly chosenType = signal<PaymentMethodType | null>(
    this.giftCards.giftCards().length ? PaymentMethodType.giftCard : null,
  );
  /** Null until the guest has chosen, and while the order can't be paid in that way, as a delivery in cash. */
  readonly paymentType = computed(() => {
    const chosen = this.chosenType();
    if (chosen === creditCard || chosen === savedCard) return this.takesCards() ? chosen : null;
    const isGiftCard = chosen === giftCard || chosen === loyaltyStoredValue;
    return chosen !== null && this.takes(isGiftCard ? giftCard : chosen) ? chosen : null;
  });
  readonly takesCards = computed(
    () => this.vendorSetup()?.credit_card_provider !== 'none' && this.takes(creditCard),
  );
  /** Also decides about the loyalty account, which is a gift card for the restaurant. */
  readonly takesGiftCards = computed(
    () => this.vendorSetup()?.gift_card_provider !== 'none' && this.takes(giftCard),
  );

  readonly creditCardForm = this.fb.group({
    ccName: ['', [Validators.required, notBlank, nameValidator]],
    ccNumber: ['', [Validators.required, Validators.minLength(15)]],
    ccCVV: ['', [Validators.required, Validators.minLength(3)]],
    ccExpiration: ['', [Validators.required, Validators.pattern(/^(0[1-9]|1[0-2])\/\d\d$/)]],
    ccZip: ['', [Validators.required, Validators.minLength(5)]],
    ccSave: true,
    ccBillingCountry: 'US',
    ccStreetAddress: '',
    ccStreetAddress2: '',
    ccCity: '',
  });
  readonly savedCreditCardForm = this.fb.group({
    savedCards: ['' as VendorID, Validators.required],
    scCVV: ['', Validators.minLength(3)],
  });

  readonly savedCards = computed(() => this.user().savedCards?.filter(({ isGiftCard }) => !isGiftCard) ?? []);
  private readonly chosenCard = toSignal(this.savedCreditCardForm.controls.savedCards.valueChanges, {
    initialValue: '' as VendorID,
  });
  readonly selectedCardID = computed(() => {
    const id = this.chosenCard();
    return (
      this.savedCards().find(({ savedCardID }) => String(savedCardID) === String(id))?.savedCardID ?? null
    );
  });
  /** The guest wants to use a new card, or has no saved ones. */
  readonly hasNewCard = computed(() => !this.savedCards().length || this.chosenCard() === newCard);
  readonly showSavedCardCVV = computed(() => !!this.orders.facts().needsCodeOfSavedCards);

  /** Undefined while its code is loading. */
  private readonly processor = toSignal(inject(PaymentService).getService());
  /** The processor's field for new cards. If null, `creditCardForm` is shown. */
  readonly cardField = computed(() => {
    const processor = this.processor();
    const order = this.order();
    return processor && (order ? processor.chooseCardField(order) : undefined);
  });
  /** Another one after a member has left, so that the processor's field is made anew, without her card. */
  readonly visitor = signal(0);
  /** Members may save a new card. */
  readonly canKeepCard = computed(() => this.processor()?.keepsCards ?? true);

  get isNewCardKept(): boolean {
    return this.canKeepCard() && this.creditCardForm.getRawValue().ccSave;
  }

  private readonly typedNumber = toSignal(this.creditCardForm.controls.ccNumber.valueChanges, {
    initialValue: '',
  });
  readonly cardBrand = computed(() => findCardBrand(this.typedNumber()));
  readonly cardMask = computed(() => cardMask(this.cardBrand()));
  private readonly country = toSignal(this.creditCardForm.controls.ccBillingCountry.valueChanges, {
    initialValue: 'US',
  });
  readonly zip = computed(() =>
    this.country() === 'CA'
      ? { label: 'Postal Code', mask: 'AAA AAA', placeholder: '_ _ _   _ _ _', inputMode: 'text' }
      : { label: 'Zip Code', mask: '00000', placeholder: '_ _ _ _ _', inputMode: 'numeric' },
  );

  /** The wallets on this phone. */
  readonly wallets = signal({ applePay: false, googlePay: false });

  /**
   * The applied gift cards and loyalty balance. They pay nothing if the guest pays in the store, or if the order
   * has moved to a restaurant that takes none.
   */
  readonly applied = computed(() =>
    this.paymentType() !== cash && this.takesGiftCards()
      ? { giftCards: this.giftCards.giftCards(), loyaltyBalance: this.loyaltyBalance.applied() }
      : { giftCards: [], loyaltyBalance: noLoyaltyBalance },
  );
  /** The parts that they pay. */
  readonly covered = computed(() => {
    const { totalCents = 0 } = this.order() ?? {};
    const { giftCards, loyaltyBalance } = this.applied();
    const parts = coveredParts(totalCents, giftCards, loyaltyBalance);
    return { parts, restCents: restOf(totalCents, parts) };
  });

  constructor() {
    this.store
      .whenSet(({ order }) => order.order)
      .subscribe(({ location }) => {
        const { ccBillingCountry } = this.creditCardForm.controls;
        ccBillingCountry.setValue(location.address.country === 'CA' ? 'CA' : 'US');
      });
    // The order can move to a restaurant that wants more or less.
    this.store
      .select(({ order }) => !!order.order?.requiresFullBillingAddress)
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((isWanted) => {
        const { ccStreetAddress, ccCity } = this.creditCardForm.controls;
        for (const control of [ccStreetAddress, ccCity]) {
          control.setValidators(isWanted ? [Validators.required, notBlank] : null);
          control.updateValueAndValidity();
        }
      });
    this.followUser();
    this.preparePhoneWallet();
  }

  /** The restaurant takes this kind of payment for this order. */
  takes(paymentType: PaymentMethodType): boolean {
    return !!this.order()?.supportedPaymentTypes?.includes(paymentType);
  }

  /** If a saved card is selected, "credit card" means that one. */
  changePaymentMethod(paymentType: PaymentMethodType): void {
    this.chosenType.set(
      paymentType === creditCard && this.selectedCardID() !== null ? savedCard : paymentType,
    );
  }

  /** Called when the guest has chosen another saved card, or a new one. Each card has a code of its own. */
  populateSavedCard(): void {
    this.savedCreditCardForm.controls.scCVV.reset();
    this.chosenType.set(this.selectedCardID() === null ? creditCard : savedCard);
  }

  /**
   * The way to pay the amount that gift cards leave; null if nothing is left. If something is missing, marks
   * the fields and throws a message.
   */
  settle(): PaymentMethodType | null {
    const { totalCents } = this.order()!;
    const paymentType = this.paymentType();
    if (!totalCents) return null;
    if (paymentType === null) throw new ProviderError('Please select a payment type');
    if (paymentType === cash) return cash;

    this.expectOnePayment();
    const { parts, restCents } = this.covered();
    if (parts.length && !restCents) return null;
    if (paymentType === giftCard) {
      if (this.isGiftCardEntered) return giftCard;
      this.expectAppliedGiftCard();
    }
    if (paymentType === loyaltyStoredValue && !this.loyaltyBalance.applied().balanceCents) {
      throw new ProviderError('Please apply your loyalty balance, or choose another way to pay.');
    }
    const isWallet = paymentType === applePay || paymentType === googlePay;
    return isWallet ? paymentType : this.settleCard();
  }

  /** Applied cards stay when the order moves to a restaurant where only one of them could pay. */
  expectOnePayment(): void {
    const { parts, restCents } = this.covered();
    const count = parts.length + (restCents ? 1 : 0);
    if (count > 1 && !this.order()?.location.supportsSplitPayments) throw new ProviderError(oneOnly);
  }

  /** Where payments can't be split, a gift card pays without being applied first. */
  private get isGiftCardEntered(): boolean {
    const { number, savedCardID } = this.giftCards.giftCardForm.getRawValue();
    return !this.order()!.location.supportsSplitPayments && !!(number || savedCardID);
  }

  /** Else another card would pay for what the guest wants a gift card for, also the second one. */
  private expectAppliedGiftCard(): void {
    const { number } = this.giftCards.giftCardForm.getRawValue();
    const isSecondTyped = this.giftCards.hasSecondForm() && !!number;
    const isApplied = this.covered().parts.some(({ giftCard }) => giftCard);
    if (isApplied && !isSecondTyped) return;
    this.giftCards.mustApply.set(!!number);
    throw new ProviderError(
      this.giftCards.canType() ? 'Please enter a gift card number' : 'Please select a gift card',
    );
  }

  /** Also used for the amount that gift cards leave. */
  private settleCard(): PaymentMethodType {
    if (!this.takesCards()) throw new ProviderError(noCardForRest);
    this.savedCreditCardForm.markAllAsTouched();
    if (this.selectedCardID() !== null) {
      const { scCVV } = this.savedCreditCardForm.controls;
      if (this.showSavedCardCVV() && !scCVV.value) {
        scCVV.setErrors({ required: true });
        throw new ProviderError('CVV is required');
      }
      if (scCVV.invalid) throw new ProviderError('Invalid CVV.');
      return savedCard;
    }
    // Opens the panel with the fields.
    this.chosenType.set(creditCard);
    if (!this.hasNewCard()) throw new ProviderError('Card required.');
    if (this.cardField() === null) {
      this.creditCardForm.markAllAsTouched();
      if (this.creditCardForm.invalid) throw new ProviderError('Please check your card information.');
    }
    return creditCard;
  }

  private followUser(): void {
    this.store
      .select(({ user }) => (user.user?.isGuest === false ? user.user.userID : null))
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((userID) => userID && this.store.tryRun(new SetSavedCards(userID, false)));
    memberLeft().subscribe(() => {
      const { ccBillingCountry } = this.creditCardForm.getRawValue();
      this.creditCardForm.reset({ ccBillingCountry });
      this.savedCreditCardForm.reset();
      this.visitor.update((visitor) => visitor + 1);
      this.chosenType.set(null);
    });
    this.store
      .select(({ user }) => user.savedCards)
      .pipe(takeUntilDestroyed())
      .subscribe((cards) => {
        if (!cards?.length) return;
        if (this.paymentType() === null) this.chosenType.set(savedCard);
        // If the guest signs in while typing a new card, that card stays selected.
        const { savedCards } = this.savedCreditCardForm.controls;
        if (this.paymentType() === creditCard && !savedCards.value) savedCards.setValue(newCard);
      });
  }

  private async preparePhoneWallet(): Promise<void> {
    if (!this.platform.isNative) return;
    const wallet = inject(PhoneWalletService);
    const { location } = this.order()!;
    await wallet.prepare(location.address.country ?? 'US').catch(() => {});
    this.wallets.set(await wallet.getSupported());
  }
}
