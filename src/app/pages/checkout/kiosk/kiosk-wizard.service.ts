import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { nameValidator, notBlank, phoneValidator } from '@app/core/forms/validators';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ErrorService } from '@app/core/messages/error.service';
import { Failure } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { isRefused } from '@app/records/refusal';
import { KioskDialogsService } from '@app/pages/kiosk/kiosk-dialogs.service';
import { KioskSaleService, priceChanged } from '@app/pages/kiosk/kiosk-sale.service';
import { KioskService } from '@app/pages/kiosk/kiosk.service';
import { EarliestTimeService } from '@app/pages/ordering/basket/earliest-time.service';
import { AppStore } from '@app/actions/app-store';
import { ValidateOrder } from '@app/actions/order.actions';
import { environment } from '@environments/environment';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { ContactService } from '../contact/contact.service';
import { GuestChoicesService } from '../guest-choices.service';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { PlaceOrderService } from '../place-order/place-order.service';
import { QuestionsService } from '../questions/questions.service';
import { TipService } from '../tip/tip.service';

type Step = 'nameEntry' | 'tableNumberEntry' | 'tipEntry' | 'payment';
type Section = 'selectPaymentType' | 'prepaid' | 'cash';

const { prepaid, cash } = PaymentMethodType;

const needsCrew =
  'This restaurant needs to know more about your order than this kiosk can ask. Please order with our crew.';

/** Leads a kiosk's guest through the checkout, one question at a time. */
@Injectable()
export class KioskWizardService {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly errorService = inject(ErrorService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly contact = inject(ContactService);
  private readonly choices = inject(GuestChoicesService);
  private readonly questions = inject(QuestionsService);
  private readonly earliestTime = inject(EarliestTimeService);
  private readonly tip = inject(TipService);
  private readonly choice = inject(PaymentChoiceService);
  private readonly placeOrder = inject(PlaceOrderService);
  private readonly sales = inject(KioskSaleService);
  private readonly kiosk = inject(KioskService);
  private readonly kioskDialogs = inject(KioskDialogsService);
  private readonly fb = inject(NonNullableFormBuilder);

  readonly nameForm = this.fb.group({
    guestName: ['', [Validators.required, notBlank, nameValidator]],
    phoneNumber: ['', [Validators.required, phoneValidator]],
    emailAddress: ['', Validators.email],
  });
  readonly tableNumberForm = this.fb.group({ tableNumber: ['', Validators.pattern(/^[a-z\d]*$/i)] });

  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  readonly filteredPaymentTypes = computed<PaymentMethodType[]>(() =>
    (this.order()?.supportedPaymentTypes ?? []).filter((type) => type === prepaid || type === cash),
  );

  readonly checkout_wizard = signal<Step>('nameEntry');
  readonly activeSection = signal<Section>('selectPaymentType');
  /** The card was charged, but the order isn't placed yet. */
  readonly isPaid = signal(!!this.sales.kept);
  /** The running card payment; replaced or cleared if the guest no longer wants it. */
  private readonly payment = signal<object | null>(null);
  readonly isPaying = computed(() => !!this.payment());

  /** The restaurant would refuse an order without its table, which must not happen after the payment. */
  private readonly needsTable = computed(() => !!this.questions.tableQuestion?.required);
  /** The questions that this restaurant needs, in their order. */
  private readonly steps = computed<Step[]>(() => [
    'nameEntry',
    ...(this.settings()?.allow_manual_tablenumber_entry || this.needsTable()
      ? (['tableNumberEntry'] as const)
      : []),
    ...(this.tip.isOffered() ? (['tipEntry'] as const) : []),
    'payment',
  ]);

  constructor() {
    const [only, ...others] = this.filteredPaymentTypes();
    // After a reload, an order that is already paid still has to be placed. Any other payment belongs to
    // another order.
    if (this.isPaid()) this.checkout_wizard.set('payment');
    else {
      this.sales.giveBack();
      if (only !== undefined && !others.length) this.activeSection.set(only === cash ? 'cash' : 'prepaid');
    }
    if (this.needsTable()) {
      const { tableNumber } = this.tableNumberForm.controls;
      tableNumber.addValidators(Validators.required);
      tableNumber.updateValueAndValidity();
    }
    // After a reload the reader may still be asking for a card.
    this.sales.findPad().catch(() => {});
    // The next guest needs the card reader.
    inject(DestroyRef).onDestroy(() => this.cancelSale());
  }

  goForward(): void {
    const step = this.checkout_wizard();
    if (step === 'payment' || (step === 'nameEntry' && this.nameForm.invalid)) return;
    if (step === 'tableNumberEntry' && this.tableNumberForm.invalid) return;
    this.keepAnswers(step);
    const next = this.steps()[this.steps().indexOf(step) + 1];
    // Without these answers the restaurant would refuse the order, after the payment. The table may still follow.
    const unasked = this.questions.findUnasked();
    if (unasked.some((question) => next === 'payment' || question !== this.questions.tableQuestion)) {
      this.messages.fail(needsCrew);
      return;
    }
    this.checkout_wizard.set(next);
    if (next === 'payment' && this.activeSection() === 'prepaid') this.openPrepaidSection();
  }

  /** The price of a paid order can't change any more. */
  goBackward(): void {
    const step = this.checkout_wizard();
    if (this.sales.kept || step === 'nameEntry') return;
    if (step === 'payment') this.cancelSale();
    this.checkout_wizard.set(this.steps()[this.steps().indexOf(step) - 1]);
  }

  openPayAtCounterSection(): void {
    if (this.sales.kept) {
      this.openPrepaidSection();
      return;
    }
    this.cancelSale();
    this.activeSection.set('cash');
  }

  /**
   * Takes the payment at the card reader and then places the order. If it is already paid, it is only placed.
   */
  async openPrepaidSection(): Promise<void> {
    if (this.payment()) return;
    const payment = {};
    this.payment.set(payment);
    this.messages.clear();
    try {
      const sale = this.sales.kept ?? (await this.sell(payment));
      if (sale) await this.place(sale);
    } catch (failure) {
      if (payment === this.payment()) await this.endSale(failure as Failure);
    }
    if (payment === this.payment()) this.payment.set(null);
  }

  async kioskPayInStoreSubmit(): Promise<void> {
    this.choice.changePaymentMethod(cash);
    this.setGuest();
    remembered.kioskPayment.set('cash');
    await this.placeOrder.requestToken();
  }

  backToPaymentSelection(): void {
    if (this.activeSection() === 'prepaid') {
      this.cancelSale();
      this.startOverClicked();
    }
    this.activeSection.set('selectPaymentType');
  }

  startOverClicked(): void {
    this.kioskDialogs.openStartOver();
  }

  private cancelSale(): void {
    this.payment.set(null);
    this.sales.cancel();
  }

  private async sell(payment: object) {
    // The restaurant must refuse an order before the guest pays, not after.
    await this.choices.settle();
    await this.questions.sendAnswers();
    await this.earliestTime.keepUp();
    await this.store.run(new ValidateOrder());
    const pad = await this.sales.findPad();
    const order = this.order();
    // The guest has chosen something else, or the kiosk is starting over.
    if (payment !== this.payment() || !order) return null;
    this.activeSection.set('prepaid');
    try {
      return await this.sales.pay(pad, order);
    } catch (failure) {
      // If the reader is of no use, or if the card may already have been charged, "Next Step" must not ask for
      // it again. The ways to pay open instead, so that the guest decides.
      const maySucceed = isRefused(failure, 'no-payment') || (failure as Error).message === priceChanged;
      if (!maySucceed) this.activeSection.set('selectPaymentType');
      throw failure;
    }
  }

  private async place(sale: PinPadSaleResult): Promise<void> {
    this.setGuest();
    remembered.kioskPayment.set('prepaid');
    this.sales.handIn();
    if (await this.placeOrder.placePaid(sale, this.isPaid())) {
      this.sales.forget();
      return;
    }
    // Both ways to pay will send the payment that was already taken.
    this.isPaid.set(!!this.sales.kept);
    this.activeSection.set('selectPaymentType');
    if (this.isPaid()) return;
    this.sales.giveBack();
    if (this.order()) this.messages.fail(priceChanged);
  }

  private async endSale(failure: Failure): Promise<void> {
    const text = failure.message ?? '';
    if (text.startsWith('Action canceled')) {
      const { location } = this.order()!;
      await this.kiosk
        .startOver()
        .catch(() => this.navigation.navigateToKioskStartOrderPage(location.locationID));
      return;
    }
    if (this.activeSection() === 'prepaid') this.goBackward();
    else this.activeSection.set('selectPaymentType');
    if (text === 'terminal_reader_timeout') return;
    this.messages.fail(this.errorService.checkoutError(failure));
  }

  private keepAnswers(step: Step): void {
    if (step === 'nameEntry') {
      const { guestName, phoneNumber, emailAddress } = this.nameForm.getRawValue();
      remembered.kioskGuest.set(guestName);
      remembered.kioskPhoneNumber.set(phoneNumber);
      remembered.kioskEmail.set(emailAddress || environment.kioskGuestEmail);
    } else if (step === 'tableNumberEntry') {
      const { tableNumber } = this.tableNumberForm.getRawValue();
      remembered.kioskTable.set(tableNumber);
      remembered.kioskTableNumber.set(tableNumber);
    } else if (step === 'tipEntry') {
      remembered.kioskTip.set(this.tip.tipAmount.value);
    }
  }

  private setGuest(): void {
    const table = remembered.kioskTable.get();
    this.contact.userForm.patchValue({
      firstName: remembered.kioskGuest.get() ?? '',
      lastName: table ? `Table #: ${table}` : 'guest',
      emailAddress: remembered.kioskEmail.get() || environment.kioskGuestEmail,
      phoneNumber: remembered.kioskPhoneNumber.get() || '0000000000',
      guestOptIn: false,
      signUpOptIn: false,
    });
  }
}
