import { DestroyRef, Injectable, NgZone, afterEveryRender, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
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
} from '@app/core/platform/olo-pay-library';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { BasketPayment } from '@app/integrations/records/basket-payment';
import { ProviderError } from '@app/integrations/records/provider-error';
import { environment } from '@environments/environment';
import {
  Observable,
  Subject,
  defer,
  filter,
  fromEvent,
  ignoreElements,
  map,
  switchMap,
  take,
  takeUntil,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { mapPaymentMethod } from './tokenized-card';
import { toWalletReceipt, toWalletUpdate } from './wallet-receipt';

const cardSelector = '[data-olo-pay-card-single-line]';
const buttonSelector = '[data-olo-pay-payment-button]';
const oloEnvironment: OloPayEnvironment = environment.production ? 'production' : 'development';

/**
 * Olo Pay's card field and wallet button in the browser. They stand in the elements that the page marks for them: once
 * it has one, and again whenever it has another one. Each checkout provides a service of its own.
 */
@Injectable()
export class OloPayService {
  private readonly scripts = inject(ScriptLoaderService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);
  private readonly cardPlace = signal<Element | null>(null);
  private readonly buttonPlace = signal<Element | null>(null);
  private readonly cardPlace$ = toObservable(this.cardPlace).pipe(filter((place) => !!place));
  private readonly buttonPlace$ = toObservable(this.buttonPlace).pipe(filter((place) => !!place));
  private readonly userChange$ = new Subject<void>();
  private card: OloPayCard | null = null;
  private lastPaymentID = '';

  /** Null until `initializeWallet` has answered. */
  digitalWallets: OloPayWallets | null = null;

  readonly generateOloPayReciept = toWalletReceipt;
  readonly generateUpdateOptions = toWalletUpdate;

  constructor() {
    afterEveryRender({
      read: () => {
        this.cardPlace.set(document.querySelector(cardSelector));
        this.buttonPlace.set(document.querySelector(buttonSelector));
      },
    });
    this.reportFocus();
    this.destroyRef.onDestroy(() => this.digitalWallets?.unmountButton());
  }

  /** Answers each time that the field is drawn, and ends with the page. */
  initializeSingleField(): Observable<'initialized'> {
    return this.cardPlace$.pipe(
      switchMap(() => this.load()),
      map(({ SingleLineCard }) => {
        this.card = new SingleLineCard(oloEnvironment);
        this.card.create({ base: 'form-control ov-light ov-border-i ov-input' }, cardSelector);
        return 'initialized' as const;
      }),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** Answers each time that the button is drawn, until the user changes. `onPayment` gets each payment once. */
  initializeWallet(
    receipt: WalletReceipt,
    onPayment: (payment: OloPaymentMethod) => void,
  ): Observable<'initialized'> {
    return this.buttonPlace$.pipe(
      take(1),
      switchMap(() => this.load()),
      switchMap(async ({ DigitalWallets }) => {
        const wallets = (this.digitalWallets ??= new DigitalWallets(oloEnvironment));
        await wallets.initialize(receipt);
        return wallets;
      }),
      switchMap((wallets) =>
        this.buttonPlace$.pipe(
          map(() => {
            wallets.mountButton((payment) => this.takePayment(payment, onPayment));
            return 'initialized' as const;
          }),
        ),
      ),
      takeUntil(this.userChange$),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** Takes the button away, and completes when the wallet can be initialized for the other user. */
  userChanged(): Observable<never> {
    return defer(() => {
      this.userChange$.next();
      this.digitalWallets?.unmountButton();
      return timer(1000).pipe(ignoreElements());
    });
  }

  /** Fails with what the guest has to mend. */
  tokenizeSingleField(): Observable<BasketPayment> {
    const late = () =>
      throwError(() => new ProviderError('Your card could not be checked. Please try again.'));
    return defer(() => {
      if (!this.card) throw new ProviderError('The card field is still loading. Please wait a moment.');
      return this.card.createPaymentMethod();
    }).pipe(timeout({ first: patience, with: late }), map(mapPaymentMethod));
  }

  private load(): Observable<OloPayLibrary> {
    return loadPart(async () => {
      await this.scripts.load(environment.oloPayScript);
      return getOloPayLibrary();
    });
  }

  private takePayment(
    payment: OloPaymentMethod | undefined,
    onPayment: (payment: OloPaymentMethod) => void,
  ): void {
    if (this.destroyRef.destroyed) {
      this.digitalWallets?.failPaymentEvent();
    } else if (payment && payment.id !== this.lastPaymentID) {
      this.lastPaymentID = payment.id;
      // The vendor calls from outside the zone, where nothing would be drawn.
      this.zone.run(() => onPayment(payment));
    }
  }

  /** The page hears nothing of what happens in the vendor's frame, so this tells it when the guest is in there. */
  private reportFocus(): void {
    fromEvent(window, 'blur')
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        const frame = document.activeElement;
        if (frame?.closest(cardSelector)) frame.dispatchEvent(new FocusEvent('focusin', { bubbles: true }));
      });
  }
}
