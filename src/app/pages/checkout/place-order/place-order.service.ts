import { Injectable, computed, inject, signal } from '@angular/core';
import { showFault } from '@app/core/forms/show-fault';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ModeService } from '@app/core/mode/mode.service';
import { HapticsService } from '@app/core/platform/haptics.service';
import { StoreReviewService } from '@app/core/platform/store-review.service';
import { UserLocationService } from '@app/core/geo/user-location.service';
import { ErrorService } from '@app/core/messages/error.service';
import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { Charge } from '@app/records/charge';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderChanged } from '@app/records/order-changed';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { EarliestTimeService } from '@app/pages/ordering/basket/earliest-time.service';
import { AppStore } from '@app/actions/app-store';
import { SetUserSavedAddress } from '@app/actions/location.actions';
import {
  ClearOrder,
  SubmitPayment,
  UpdateDelivery,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/actions/order.actions';
import { BasketClosed } from '@app/store/order/basket-errors';
import { existing } from '@app/store/order/current-basket';
import { FailedChange } from '@app/store/order/failed-change';
import { firstValueFrom } from 'rxjs';
import { AgreedBasket, agreeTo } from '../agreed-basket';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { ContactService } from '../contact/contact.service';
import { GiftCardsService } from '../gift-cards/gift-cards.service';
import { LoyaltyBalanceService } from '../gift-cards/loyalty-balance.service';
import { GuestChoicesService } from '../guest-choices.service';
import { HandoffService } from '../handoff/handoff.service';
import { CardTokensService } from '../payment/card-tokens.service';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { toCardDetails } from '../payment/payment-details';
import { QuestionsService } from '../questions/questions.service';
import { ReadyTimeService } from '../ready-time/ready-time.service';
import { TypedAnswersService } from '../typed-answers.service';
import { OrderSubmissionModalComponent } from './order-submission-modal.component';

const { creditCard, creditCardToken, giftCard } = PaymentMethodType;

const signedOut = 'You have signed out in another tab. Please fill in who orders, and send your order again.';

const unconfirmedAtKiosk =
  'We lost the connection before the restaurant could confirm your order. Please submit it again, or ask our crew whether they have it.';

interface Payment {
  /** If something is missing, marks it and throws a message for the guest. */
  check?(): void;
  /** Removes the marks, since nothing is missing. */
  accept?(): void;
  /** Makes the payment ready to be charged. Answers null if the guest has cancelled it. */
  prepare(): Promise<Charge | null>;
}

interface AgreedCharge extends Charge {
  agreed: Order;
}

/** Places the order, from the press of the button to the confirmation. */
@Injectable()
export class PlaceOrderService {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(DialogService);
  private readonly errorService = inject(ErrorService);
  private readonly mode = inject(ModeService);
  private readonly haptics = inject(HapticsService);
  private readonly review = inject(StoreReviewService);
  private readonly userLocation = inject(UserLocationService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly choices = inject(GuestChoicesService);
  private readonly contact = inject(ContactService);
  private readonly handoff = inject(HandoffService);
  private readonly questions = inject(QuestionsService);
  private readonly readyTime = inject(ReadyTimeService);
  private readonly earliestTime = inject(EarliestTimeService);
  private readonly giftCards = inject(GiftCardsService);
  private readonly loyaltyBalance = inject(LoyaltyBalanceService);
  private readonly choice = inject(PaymentChoiceService);
  private readonly tokens = inject(CardTokensService);
  private readonly typedAnswers = inject(TypedAnswersService);
  private readonly failedChange = inject(FailedChange);

  /** True from the first to the last step. Only one attempt runs at a time. */
  readonly isLoading = signal(false);

  /**
   * The order can't be placed while its time is changing, or while the page is about to show another price.
   * While a gift card or the loyalty account is being read, the order would go out without it.
   */
  readonly isBusy = computed(
    () =>
      this.isLoading() ||
      this.readyTime.loadingTimeMode() !== null ||
      this.giftCards.giftCardLoading() ||
      this.loyaltyBalance.isLoading() ||
      this.choices.hasUnseen(),
  );

  private progress: Dialog | null = null;
  /** What the browser's wallet shows. Its price is fixed when it opens. */
  private inWallet: AgreedBasket | null = null;

  constructor() {
    // Downloads the code while the guest fills in the form.
    import('@app/store/order/order-payment').catch(() => {});
  }

  /** Called when the guest presses the button. */
  async requestToken(): Promise<boolean> {
    if (this.isBusy()) return false;
    let paymentType: PaymentMethodType | null = null;
    return this.chargeAndPlace({
      check: () => (paymentType = this.choice.settle()),
      // If gift cards pay everything, no token is needed. The same goes for an order that costs nothing.
      prepare: () => this.tokens.prepare(paymentType ?? giftCard),
    });
  }

  /** Called when the guest opens a wallet of the browser. */
  openWallet(): void {
    this.inWallet = this.shown;
  }

  /**
   * Called when the guest has paid with a wallet of the browser. `answerWallet` tells the wallet at once
   * whether the order can be placed.
   */
  payWithWallet(charge: Charge, answerWallet: (isTaken: boolean) => void): Promise<boolean> {
    let isAnswered = false;
    const answer = (isTaken: boolean) => {
      if (!isAnswered) answerWallet(isTaken);
      isAnswered = true;
    };
    const payment: Payment = {
      check: () => this.choice.expectOnePayment(),
      accept: () => answer(true),
      prepare: () => Promise.resolve(charge),
    };
    return this.chargeAndPlace(payment, this.inWallet).finally(() => answer(false));
  }

  /**
   * Called when the guest has paid at the kiosk's card reader. Everything that could stop the order was
   * checked before. Only if the restaurant has already refused this order once are missing answers sent
   * again.
   */
  placePaid(sale: PinPadSaleResult, isSecondTry: boolean): Promise<boolean> {
    return this.attempt(async () => {
      const agreed = this.shown!.order;
      await this.quietly(() => this.showProgress());
      if (isSecondTry) await this.quietly(() => this.questions.sendAnswers());
      return { paymentType: PaymentMethodType.prepaid, sale, agreed };
    });
  }

  /** The guest agrees to what the page shows at the press, or to what an open wallet shows. */
  private chargeAndPlace(payment: Payment, inWallet: AgreedBasket | null = null): Promise<boolean> {
    return this.attempt(async () => {
      const seen = inWallet ?? this.shown;
      const own = await this.choices.settle();
      // A wallet says "Done" before the order is sent. What others have changed has to be known by then.
      if (inWallet) await this.store.tryRun(new UpdateToMostCurrentBasket(null));
      // The order was placed in another tab, and this one is about to open the confirmation.
      if (!seen || !this.shown) return null;
      const agreed = agreeTo(seen, this.shown, inWallet ? [] : own);
      const member = this.contact.displayUser()?.userID;
      this.expectComplete(payment.check);
      payment.accept?.();
      await this.quietly(() => this.showProgress());
      await this.contact.signUp();
      await this.submitForCheck(agreed.order);
      const { changedDelivery } = this.handoff;
      if (changedDelivery) await this.store.run(new UpdateDelivery(changedDelivery));
      // Every answer of the vendor can contain changes from another tab.
      const priced = agreeTo(agreed, this.shown);
      const charge = await this.prepare(payment);
      if (member && this.contact.displayUser()?.userID !== member) throw new ProviderError(signedOut);
      // A card takes seconds, in which the others of a group may have added something.
      return charge && { ...charge, agreed: agreeTo(priced, this.shown).order };
    });
  }

  /** What the page shows now. Null if there is no basket any more. */
  private get shown(): AgreedBasket | null {
    const { order } = this.store.snapshot.order;
    return order && { order, coveredCents: order.totalCents - this.choice.covered().restCents };
  }

  /** Marks everything that is missing, and tells the guest the first of it. */
  private expectComplete(checkPayment = () => {}): void {
    const fault = firstFault(
      () => this.readyTime.check(),
      () => this.contact.check(),
      () => this.questions.check(),
      () => this.handoff.check(),
    );
    const paymentFault = firstFault(checkPayment);
    if (paymentFault) this.tellBesidePayment(paymentFault);
    const first = fault ?? paymentFault;
    if (first) throw first;
  }

  private async submitForCheck(basket: Order): Promise<void> {
    try {
      await this.questions.sendAnswers();
      await this.earliestTime.keepUp();
      await this.validate();
    } catch (failure) {
      // The basket was read in between, as after a sign-up, and the vendor didn't have it any more.
      if (this.shown || failure instanceof BasketClosed) throw failure;
      await firstValueFrom(this.failedChange.explainLoss(basket));
    }
  }

  private async validate(): Promise<void> {
    // The check itself would wait for a new basket.
    existing(this.store.snapshot.order.order);
    try {
      await this.store.run(new ValidateOrder());
    } catch (failure) {
      if (isVendorsRefusal(failure as Failure)) this.questions.markUnanswered();
      // The restaurant has closed since the page has read its times.
      if (isRefused(failure, 'closed')) this.readyTime.load();
      throw failure;
    }
  }

  /** Failures in here are shown beside the payment. */
  private async prepare(payment: Payment): Promise<Charge | null> {
    try {
      return await payment.prepare();
    } catch (failure) {
      this.tellBesidePayment(failure as Failure);
      throw failure;
    }
  }

  /** `toCharge` gets the basket and its payment ready. Answers whether the order was placed. */
  private async attempt(toCharge: () => Promise<AgreedCharge | null>): Promise<boolean> {
    if (this.isLoading() || this.readyTime.loadingTimeMode()) return false;
    this.isLoading.set(true);
    this.messages.beginAnew();
    try {
      // A guest who becomes a member with this order wasn't asked whether to save the card.
      const isAskedToKeep = !!this.contact.displayUser();
      const charge = await toCharge();
      if (charge) {
        await this.submit(charge, isAskedToKeep);
        return true;
      }
      this.closeProgress();
    } catch (failure) {
      this.fail(failure as Failure);
    }
    this.isLoading.set(false);
    return false;
  }

  private async submit({ agreed: basket, ...charge }: AgreedCharge, isAskedToKeep: boolean): Promise<void> {
    const payment = new SubmitPayment(
      this.toCardDetails(basket, charge, isAskedToKeep),
      isSent(basket.handoffType) ? this.handoff.specialInstruction.value : null,
      charge.sale ? null : basket.balanceCents,
      isAskedToKeep && this.isCardKept(charge),
      charge.token ?? null,
      basket,
    );
    try {
      const { order } = await this.store.run(payment);
      this.succeed(basket, order.previousOrder!);
    } catch (failure) {
      this.explainRefusal(failure as Failure);
      throw failure;
    }
  }

  private toCardDetails(
    order: Order,
    { paymentType, paymentMethod, sale, cardLastFour }: Charge,
    isAskedToKeep: boolean,
  ) {
    const { savedCreditCardForm, creditCardForm, selectedCardID, showSavedCardCVV } = this.choice;
    return {
      ...toCardDetails({
        order,
        contact: this.contact.contact,
        paymentType,
        savedCardID: selectedCardID(),
        savedCardCVV: showSavedCardCVV() ? savedCreditCardForm.getRawValue().scCVV : null,
        typedCard: { ...creditCardForm.getRawValue(), ccSave: isAskedToKeep && this.choice.isNewCardKept },
        paymentMethod: paymentMethod ?? null,
        sale: sale ?? null,
        ...this.choice.applied(),
        singleGiftCard: this.giftCards.giftCardForm.getRawValue(),
      }),
      ...(cardLastFour && { cardLastFour }),
      ...this.questions.curbsideInfo,
    };
  }

  /** Saves the card only if the member has ticked that. The loyalty account isn't a card. */
  private isCardKept({ paymentType, paymentMethod }: Charge): boolean {
    if (paymentMethod?.isDigitalWallet) return false;
    if (paymentType === giftCard) {
      const [part] = this.choice.covered().parts;
      return part ? !!part.giftCard?.isKept : this.giftCards.giftCardForm.getRawValue().save;
    }
    const isNewCard = paymentType === creditCard || paymentType === creditCardToken;
    return isNewCard && this.choice.isNewCardKept;
  }

  /** The order is placed. If something fails in here, the guest must still see that. */
  private succeed(basket: Order, placed: Order): void {
    this.quietly(() => this.giftCards.forget());
    this.quietly(() => this.typedAnswers.forget());
    this.quietly(() => this.keepAddress(basket));
    this.quietly(() => remembered.previousOrder.set(basket));
    this.dialogs.closeAll();
    this.quietly(() => this.haptics.success().then(() => this.review.request()));
    // The order is only cleared after the navigation, since the checkout needs it.
    this.quietly(async () => {
      await this.navigation.navigateToConfirmationPage(placed.orderID);
      await this.store.run(new ClearOrder());
    });
  }

  /**
   * The vendor has just accepted the order itself, so a refusal is about the payment, or about an answer that
   * some vendors only miss now.
   */
  private explainRefusal(failure: Failure): void {
    if (!isVendorsRefusal(failure) || failure instanceof OrderChanged) return;
    if (!this.questions.markUnanswered()) this.tellBesidePayment(failure);
    this.quietly(() => this.giftCards.refreshBalances());
    this.quietly(() => this.loyaltyBalance.refresh());
  }

  private tellBesidePayment(failure: Failure): void {
    this.messages.paymentFault.set(this.errorService.checkoutError(failure));
  }

  private fail(failure: Failure): void {
    this.closeProgress();
    this.quietly(() => this.haptics.failure());
    const isLostAtKiosk = failure instanceof ConfirmationLost && this.mode.mode === 'kiosk';
    this.messages.fail(isLostAtKiosk ? this.explainAtKiosk() : this.errorService.checkoutError(failure));
    showFault('app-checkout');
  }

  /**
   * Guests of a kiosk can't look into their e-mails. If its reader has charged the card, the page itself says
   * how to go on.
   */
  private explainAtKiosk(): string {
    return remembered.paidSale.get() ? '' : unconfirmedAtKiosk;
  }

  private keepAddress({ handoffType, deliveryAddress, location }: Order): void {
    if (!this.contact.displayUser()) return;
    const isDelivery = isSent(handoffType) && deliveryAddress;
    this.userLocation.storeSavedAddress(
      // Olo's orders don't name the state.
      isDelivery
        ? { ...deliveryAddress, state: deliveryAddress.state || getStateCodeFromZip(deliveryAddress.zipCode) }
        : location.address,
      isDelivery ? 'delivery' : 'pickup',
      // The restaurant's own drivers may not come to this address.
      handoffType === HandoffType.dispatch ? { ...location, supportsDelivery: false } : location,
    );
    const addresses = this.userLocation.getSavedAddresses();
    if (addresses.length) this.store.dispatch(new SetUserSavedAddress(addresses));
  }

  private async showProgress(): Promise<void> {
    this.progress = await this.dialogs.open(OrderSubmissionModalComponent, {
      backdrop: 'static',
      keyboard: false,
      staysOnBack: true,
      windowClass: 'order-submission-modal',
    });
  }

  /** Closes the progress dialog only. A question to the guest stays open. */
  private closeProgress(): void {
    this.progress?.close();
    this.progress = null;
  }

  private async quietly(step: () => unknown): Promise<void> {
    try {
      await step();
    } catch (error) {
      console.error(error);
    }
  }
}

/** Runs all checks, so that every fault gets marked, and returns the first error. */
function firstFault(...checks: (() => void)[]): Error | undefined {
  const faults: Error[] = [];
  for (const check of checks) {
    try {
      check();
    } catch (fault) {
      faults.push(fault as Error);
    }
  }
  return faults[0];
}
