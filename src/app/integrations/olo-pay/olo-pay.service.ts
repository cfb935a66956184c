import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { loadPart } from '@app/core/network/load-part';
import { patience } from '@app/core/network/timely-fetch';
import {
  OloPayCard,
  OloPayEnvironment,
  OloPayLibrary,
  OloPayWallets,
  OloPaymentMethod,
  WalletReceipt,
  getOloPayLibrary,
} from './olo-pay-library';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { BasketPayment } from '@app/records/basket-payment';
import { ProviderError } from '@app/records/provider-error';
import { environment } from '@environments/environment';
import { EMPTY, Observable, defer, ignoreElements, map, switchMap, throwError, timeout, timer } from 'rxjs';
import { mapPaymentMethod } from './olo-pay-card';
import { toWalletReceipt, toWalletUpdate } from './wallet-receipt';

const cardSelector = '[data-olo-pay-card-single-line]';
const buttonSelector = '[data-olo-pay-payment-button]';
const oloEnvironment: OloPayEnvironment = environment.production ? 'production' : 'development';
/** It may never come, as in a browser that blocks one of the scripts. */
const stillLoading = 'The card field is still loading. Please wait a moment, or choose another way to pay.';

/**
 * Olo Pay's card field and wallet button in the browser. Each `<app-olo-pay-fields>` has its own instance,
 * which draws into the elements that the page marks for it. If such an element is missing, the operation for
 * it completes without an answer.
 */
@Injectable()
export class OloPayService {
  private readonly scripts = inject(ScriptLoaderService);
  private readonly destroyRef = inject(DestroyRef);
  private card: OloPayCard | null = null;
  private lastPaymentID = '';

  /** Null until `initializeWallet` has answered. */
  digitalWallets: OloPayWallets | null = null;

  readonly generateOloPayReciept = toWalletReceipt;
  readonly generateUpdateOptions = toWalletUpdate;

  constructor() {
    this.destroyRef.onDestroy(() => this.digitalWallets?.unmountButton());
  }

  initializeSingleField(): Observable<'initialized'> {
    return this.load(cardSelector).pipe(
      map(({ SingleLineCard }) => {
        this.card = new SingleLineCard(oloEnvironment);
        this.card.create({ base: 'form-control ov-light ov-border-i ov-input' }, cardSelector);
        return 'initialized' as const;
      }),
    );
  }

  /** `onPayment` is called once for each payment while the guest is on the page. */
  initializeWallet(
    receipt: WalletReceipt,
    onPayment: (payment: OloPaymentMethod) => void,
  ): Observable<'initialized'> {
    return this.load(buttonSelector).pipe(
      switchMap(async ({ DigitalWallets }) => {
        const wallets = (this.digitalWallets ??= new DigitalWallets(oloEnvironment));
        await wallets.initialize(receipt);
        return wallets;
      }),
      map((wallets) => {
        wallets.mountButton((payment) => this.takePayment(payment, onPayment));
        return 'initialized' as const;
      }),
    );
  }

  /** Completes when the wallet can be set up again for the other user. */
  userChanged(): Observable<never> {
    return defer(() => {
      this.digitalWallets?.unmountButton();
      return timer(1000).pipe(ignoreElements());
    });
  }

  /** If the card isn't valid, it fails with a message that tells the guest what to correct. */
  tokenizeSingleField(): Observable<BasketPayment> {
    const late = () =>
      throwError(() => new ProviderError('Your card could not be checked. Please try again.'));
    return defer(() => {
      if (!this.card) throw new ProviderError(stillLoading);
      return this.card.createPaymentMethod();
    }).pipe(timeout({ first: patience, with: late }), map(mapPaymentMethod));
  }

  private load(selector: string): Observable<OloPayLibrary> {
    const { stripeScript, oloPayScript } = environment;
    const load = async () => {
      if (stripeScript) await this.scripts.load(stripeScript);
      await this.scripts.load(oloPayScript);
      return getOloPayLibrary();
    };
    return defer(() => (document.querySelector(selector) ? loadPart(load) : EMPTY)).pipe(
      takeUntilDestroyed(this.destroyRef),
    );
  }

  private takePayment(
    payment: OloPaymentMethod | undefined,
    onPayment: (payment: OloPaymentMethod) => void,
  ): void {
    if (this.destroyRef.destroyed) {
      this.digitalWallets?.failPaymentEvent();
    } else if (payment && payment.id !== this.lastPaymentID) {
      this.lastPaymentID = payment.id;
      onPayment(payment);
    }
  }
}
