import { Component, DestroyRef, afterNextRender, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OloPayService } from '@app/core/payment/olo-pay.service';
import { mapWalletPayment } from '@app/core/payment/tokenized-card';
import { OloPaymentMethod } from '@app/core/platform/olo-pay-library';
import { failureText } from '@app/core/texts/failure-text';
import { FieldComponent } from '@app/core/ui/field.component';
import { AppStore } from '@app/store/catalogue/app-store';
import { concat, distinctUntilChanged, filter, skip, switchMap } from 'rxjs';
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
    <div data-olo-pay-payment-button></div>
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

  constructor() {
    afterNextRender(() => {
      this.oloPay.initializeSingleField().subscribe({ error: (failure) => this.fail(failure) });
      this.mountWallet().subscribe({ error: () => {} });
      this.followOrder();
      this.followUser();
    });
  }

  private mountWallet() {
    const receipt = this.oloPay.generateOloPayReciept(this.store.snapshot.order.order!);
    return this.oloPay
      .initializeWallet(receipt, (payment) => this.pay(payment))
      .pipe(takeUntilDestroyed(this.destroyRef));
  }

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

  /** The wallet shows the current amounts. */
  private followOrder(): void {
    this.store
      .select(({ order }) => order.order)
      .pipe(
        filter((order) => !!order),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((order) => {
        const { digitalWallets } = this.oloPay;
        const { applePay, googlePay } = digitalWallets?.canMakePayment ?? {};
        if (applePay || googlePay) {
          digitalWallets!.updatePaymentDetails(this.oloPay.generateUpdateOptions(order));
        }
      });
  }

  /** A new member's wallet is another one than the guest's. */
  private followUser(): void {
    this.store
      .select(({ user }) => !!user.user?.isGuest)
      .pipe(
        distinctUntilChanged(),
        skip(1),
        switchMap(() => concat(this.oloPay.userChanged(), this.mountWallet())),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: () => {} });
  }

  private fail(failure: unknown): void {
    this.messages.fail(
      failureText(failure, 'The card field could not be loaded. Please choose another way to pay.'),
    );
  }
}
