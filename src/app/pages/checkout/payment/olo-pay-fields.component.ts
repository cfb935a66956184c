/*
 * Mounts the card field and the wallet button of Olo Pay and keeps the wallet's amounts current.
 * After the first render, the card field is set up and offerWallet() starts one lasting stream: a
 * change between guest and member mounts the wallet anew, and later amounts are passed on to it. A
 * payment made in the wallet comes back through pay(), goes to PlaceOrderService, and its outcome
 * is reported to the wallet.
 */
import { Component, DestroyRef, afterNextRender, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { OloPayService } from '@app/core/payment/olo-pay.service';
import { mapWalletPayment } from '@app/core/payment/tokenized-card';
import { OloPaymentMethod } from '@app/core/platform/olo-pay-library';
import { failureText } from '@app/core/messages/failure-text';
import { FieldComponent } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { EMPTY, catchError, concat, distinctUntilChanged, switchMap } from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { PlaceOrderService } from '../place-order/place-order.service';
import { toCharge } from './card-tokens.service';
import { PaymentChoiceService } from './payment-choice.service';

/** Olo Pay draws its card field, and the button of the browser's wallet, into the marked places. */
@Component({
  selector: 'app-olo-pay-fields',
  imports: [FieldComponent],
  template: `
    <!-- Also out of sight it stays in the page. -->
    <app-field label="Card" [hidden]="!choice.hasNewCard()">
      <div data-olo-pay-card-single-line></div>
    </app-field>
    <div data-olo-pay-payment-button [hidden]="!choice.covered().restCents"></div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }
  `,
})
export class OloPayFieldsComponent {
  protected readonly choice = inject(PaymentChoiceService);
  private readonly store = inject(AppStore);
  private readonly oloPay = inject(OloPayService);
  private readonly placeOrder = inject(PlaceOrderService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly order = this.store.selectSignal(({ order }) => order.order);

  /** The wallet shows the current amounts. */
  private readonly amounts$ = toObservable(
    computed(() => {
      // Reading both signals here makes a change of either the order or the rest to pay produce
      // new options. Without an order the empty value passes through, and the subscriber in
      // offerWallet() skips it.
      const order = this.order();
      return order && this.oloPay.generateUpdateOptions(order, this.choice.covered().restCents);
    }),
  );

  constructor() {
    // The marked elements must be in the page before the library can draw into them, so nothing
    // starts in the constructor itself.
    afterNextRender(() => {
      this.oloPay.initializeSingleField().subscribe({ error: (failure) => this.fail(failure) });
      this.offerWallet();
    });
  }

  /** A new member's wallet is another one than the guest's. */
  private offerWallet(): void {
    // The index "turn" is 0 for the first value, when there is no previous user to replace. From 1
    // on, concat waits until userChanged() has completed before it subscribes to the new wallet.
    // The explicit destroyRef is needed because this runs after the constructor, outside the
    // injection context.
    this.store
      .select(({ user }) => !!user.user?.isGuest)
      .pipe(
        distinctUntilChanged(),
        switchMap((_isGuest, turn) => concat(turn ? this.oloPay.userChanged() : EMPTY, this.mountWallet())),
        switchMap(() => this.amounts$),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((amounts) => {
        // Without wallets, or before their check has answered, both flags are undefined and the
        // update is left out. That also makes the non-null assertion hold.
        const { digitalWallets } = this.oloPay;
        const { applePay, googlePay } = digitalWallets?.canMakePayment ?? {};
        if (amounts && (applePay || googlePay)) digitalWallets!.updatePaymentDetails(amounts);
      });
  }

  /**
   * Both ways without a wallet complete quietly instead of failing, so the stream in offerWallet()
   * lives on for the next change of user.
   */
  private mountWallet() {
    const order = this.order();
    // Signing out has taken the basket along.
    if (!order) return EMPTY;
    const receipt = this.oloPay.generateOloPayReciept(order, this.choice.covered().restCents);
    // Without a wallet there is still the card.
    return this.oloPay
      .initializeWallet(receipt, (payment) => this.pay(payment))
      .pipe(catchError(() => EMPTY));
  }

  /**
   * The wallet waits for an answer on each path. If converting or handing over the payment throws,
   * the callback may never run, so the catch block reports the failure itself, besides the message
   * for the guest.
   */
  private pay(payment: OloPaymentMethod): void {
    const wallets = this.oloPay.digitalWallets!;
    try {
      this.placeOrder.payWithWallet(toCharge(mapWalletPayment(payment)), (isTaken) =>
        isTaken ? wallets.completePaymentEvent() : wallets.failPaymentEvent(),
      );
    } catch (failure) {
      this.fail(failure);
      wallets.failPaymentEvent();
    }
  }

  private fail(failure: unknown): void {
    this.messages.fail(
      failureText(failure, 'The card field could not be loaded. Please choose another way to pay.'),
    );
  }
}
