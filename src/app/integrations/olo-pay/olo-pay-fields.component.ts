import { Component, DestroyRef, afterNextRender, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { CardPage } from '@app/core/payment/card-page';
import { failureText } from '@app/core/messages/failure-text';
import { FieldComponent } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { Charge, toCharge } from '@app/records/charge';
import { CardField } from '@app/records/providers/payment-processing-provider';
import {
  EMPTY,
  catchError,
  concat,
  distinctUntilChanged,
  first,
  firstValueFrom,
  interval,
  map,
  startWith,
  switchMap,
} from 'rxjs';
import { mapWalletPayment } from './olo-pay-card';
import { OloPaymentMethod } from './olo-pay-library';
import { OloPayService } from './olo-pay.service';

const walletFrame = '[data-olo-pay-payment-button] iframe';
const isFocused = (selector: string) => !!document.activeElement?.closest(selector);
/** While a wallet from a frame is open, the whole page lacks the focus, which the frame keeps. */
const isWalletOpen = () => isFocused(walletFrame) && !document.hasFocus();

/** Olo Pay draws its card field and the browser's wallet button into the marked elements. */
@Component({
  selector: 'app-olo-pay-fields',
  imports: [FieldComponent],
  providers: [OloPayService],
  template: `
    <!-- Hidden instead of removed, because Olo Pay has drawn into it. -->
    <app-field label="Card" [hidden]="!page.hasNewCard()">
      <div data-olo-pay-card-single-line></div>
    </app-field>
    <div data-olo-pay-payment-button [hidden]="!page.restCents()" [inert]="page.isBusy()"></div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }

    [data-olo-pay-card-single-line]:empty {
      height: 48px;
      border-radius: var(--ov-input-radius);
      background: var(--ov-border-color);
    }
  `,
  // Only the wallet's button is pressed in here, unless it is in a frame.
  host: { '(click)': 'page.openWallet()', '(window:blur)': 'noticeEntry()' },
})
export class OloPayFieldsComponent implements CardField {
  protected readonly page = inject(CardPage);
  private readonly store = inject(AppStore);
  private readonly oloPay = inject(OloPayService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly order = this.store.selectSignal(({ order }) => order.order);

  /** The wallet has to show the current amounts. */
  private readonly amounts$ = toObservable(
    computed(() => {
      const order = this.order();
      return order && this.oloPay.generateUpdateOptions(order, this.page.restCents());
    }),
  );

  constructor() {
    afterNextRender(() => {
      this.oloPay.initializeSingleField().subscribe({ error: (failure) => this.fail(failure) });
      this.offerWallet();
    });
  }

  async prepare(): Promise<Charge> {
    return toCharge(await firstValueFrom(this.oloPay.tokenizeSingleField()));
  }

  /**
   * The window loses the focus to the frame with the card, or with the wallet's button. Some browsers only name
   * the frame afterwards.
   */
  protected noticeEntry(): void {
    setTimeout(() => {
      if (this.destroyRef.destroyed) return;
      if (isFocused('[data-olo-pay-card-single-line]')) this.page.enterCard();
      if (isFocused(walletFrame)) this.page.openWallet();
    });
  }

  /** When a guest signs in, the wallet has to be set up again for the member. */
  private offerWallet(): void {
    this.store
      .select(({ user }) => !!user.user?.isGuest)
      .pipe(
        distinctUntilChanged(),
        switchMap((_isGuest, turn) => concat(turn ? this.oloPay.userChanged() : EMPTY, this.mountWallet())),
        switchMap(() => this.amounts$),
        // An open wallet shows the amounts with which it was opened.
        switchMap((amounts) =>
          interval(200).pipe(
            startWith(null),
            first(() => !isWalletOpen()),
            map(() => amounts),
          ),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((amounts) => {
        const { digitalWallets } = this.oloPay;
        const { applePay, googlePay } = digitalWallets?.canMakePayment ?? {};
        if (!amounts || !(applePay || googlePay)) return;
        digitalWallets!.updatePaymentDetails(amounts);
        // Since the frame has the focus already, the next press in it goes unnoticed.
        if (isFocused(walletFrame)) this.page.openWallet();
      });
  }

  private mountWallet() {
    const order = this.order();
    // After a sign-out there is no basket any more.
    if (!order) return EMPTY;
    const receipt = this.oloPay.generateOloPayReciept(order, this.page.restCents());
    // If there is no wallet, the guest can still pay by card.
    return this.oloPay
      .initializeWallet(receipt, (payment) => this.pay(payment))
      .pipe(catchError(() => EMPTY));
  }

  private pay(payment: OloPaymentMethod): void {
    const wallets = this.oloPay.digitalWallets!;
    try {
      this.page.payWithWallet(toCharge(mapWalletPayment(payment)), (isTaken) =>
        isTaken ? wallets.completePaymentEvent() : wallets.failPaymentEvent(),
      );
    } catch (failure) {
      this.fail(failure);
      wallets.failPaymentEvent();
    }
  }

  private fail(failure: unknown): void {
    this.page.fail(
      failureText(failure, 'The card field could not be loaded. Please choose another way to pay.'),
    );
  }
}
