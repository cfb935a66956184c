/*
 * Takes card payments on a Stripe reader in a fixed chain: reset the SDK, connect, collect a card,
 * report the payment's id, process, capture, disconnect. Sales, the cart display and cancelling
 * each reset the SDK before they connect, and let the reader go at the end. The secret and amount
 * of an unfinished payment are kept between sales, so another try for the same amount goes on with
 * it. A cancel reaches a running sale through a subject. Once charging has begun, a failure that
 * isn't a decline becomes an UnsettledPayment.
 */
import { Injectable, inject } from '@angular/core';
import { patience } from '@app/core/network/timely-fetch';
import { StripeIntent, StripeReader } from '@app/core/platform/stripe-terminal-library';
import { ToastService } from '@app/core/messages/toast.service';
import { mayBeGone } from '@app/core/messages/vendor-failure';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { ProviderError } from '@app/records/provider-error';
import { PinPadCart, PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { UnsettledPayment } from '@app/records/unsettled-payment';
import { AppStore } from '@app/actions/app-store';
import {
  Observable,
  Subject,
  catchError,
  concatMap,
  defer,
  first,
  map,
  of,
  repeat,
  retry,
  switchMap,
  tap,
  throwError,
  timeout,
} from 'rxjs';
import { unlessCanceled } from '../unless-canceled';
import { StripeTerminalAPIService } from './stripe-terminal-api.service';
import { isDeclined, stripeError } from './stripe-terminal-errors';

const notFound = 'No reader found for the configured device address';

/** Takes a kiosk's card payments with a reader of Stripe's. */
@Injectable({ providedIn: 'root' })
export class StripeTerminalService implements PinPadProvider {
  readonly key = 'stripe';
  /**
   * refundTransaction hands the payment's id to the API without calling connect.
   */
  readonly refundsWithoutReader = true;
  private readonly store = inject(AppStore);
  private readonly api = inject(StripeTerminalAPIService);
  private readonly toast = inject(ToastService);

  /**
   * A subject keeps nothing, so a cancel while no sale is running doesn't stop the next one.
   */
  private readonly transactionCancelled$ = new Subject<void>();
  /** Belongs to the last sale for which no card was read. The next sale for the same amount uses it again. */
  private currentPaymentIntentSecret: string | null = null;
  /**
   * In cents. It counts only while the secret is set.
   */
  private currentPaymentAmount = 0;

  /**
   * Searches once, unlike connect. `notify` silences only the success message; a missing reader is
   * always reported, but as a toast and not as an error.
   */
  setupKioskConfig({ device_address }: KioskConfig, notify = true): Observable<unknown> {
    return this.lookForReader(device_address).pipe(
      map((reader) => {
        if (!reader) this.toast.danger(notFound);
        else if (notify) this.toast.success('Configuration loaded. Reader ready for use');
      }),
    );
  }

  /**
   * Lets the reader go as soon as it is connected. There is no time limit here, so the caller must
   * unsubscribe to give up.
   */
  connectToReader(): Observable<unknown> {
    return this.connect(1000).pipe(switchMap(() => this.api.disconnectReader()));
  }

  /**
   * `beforeCharge` runs after the card was read and before it is charged. If it throws, the sale
   * ends without a charge.
   */
  processSale(
    totalCents: number,
    beforeCharge: (paymentID: string) => void = () => {},
  ): Observable<PinPadSaleResult> {
    // The time limit ends with the first value, so it covers the reset and the connection but not
    // the wait for a card.
    return this.api.resetSDK().pipe(
      switchMap(() => this.connect(500)),
      // The guest can pay in another way.
      timeout({ first: patience, with: () => throwError(() => new ProviderError(notFound)) }),
      switchMap(() => this.collect(totalCents)),
      // If the sale was cancelled, the card must not be charged.
      unlessCanceled(this.transactionCancelled$),
      tap(({ id }) => beforeCharge(id)),
      concatMap((intent) => this.charge(intent)),
      tap(() => this.disconnect()),
    );
  }

  cancelTransaction(): Observable<unknown> {
    // Sent at the call itself, so a running sale hears of it before the SDK is reset.
    this.transactionCancelled$.next();
    return this.api.resetSDK().pipe(
      switchMap(() => {
        // Uses the result of the last search instead of searching again.
        const reader = this.api.assignedReader;
        return reader
          ? this.api.connectReader(reader)
          : throwError(() => new ProviderError('No reader found'));
      }),
      switchMap(() => this.api.cancelCollectPaymentMethod()),
      switchMap(() => this.api.clearReaderDisplay()),
      tap(() => this.disconnect()),
    );
  }

  /**
   * In any other status, such as processing, no cancel is sent and only the display is cleared.
   */
  resetPinPad(): Observable<unknown> {
    return this.api
      .getPaymentStatus()
      .pipe(
        switchMap((status) =>
          status === 'waiting_for_input' ? this.cancelTransaction() : this.api.clearReaderDisplay(),
        ),
      );
  }

  displayCart({ items, tax, total }: PinPadCart): Observable<unknown> {
    // The amounts are passed on as they come, without conversion.
    const cart = { line_items: items, tax, total, currency: 'usd' };
    return this.api.resetSDK().pipe(
      switchMap(() => this.connect(500)),
      switchMap(() => this.api.setReaderDisplay({ type: 'cart', cart })),
      tap(() => this.disconnect()),
    );
  }

  refundTransaction(paymentID: string): Observable<object> {
    return this.api.refundTransaction(paymentID);
  }

  /** If the reader can't be found, looks for it again until it is there or the caller unsubscribes. */
  private connect(pause: number): Observable<StripeReader> {
    return defer(() => {
      // Read at each subscription, so a changed configuration counts from the next connection on.
      const { kioskConfig } = this.store.snapshot.app;
      const { assignedReader } = this.api;
      if (!kioskConfig) throw new ProviderError('No reader found');
      // The reader of an earlier search saves a new one, unless the configured address has changed
      // since.
      if (assignedReader?.id === kioskConfig.device_address) return of(assignedReader);
      // Each search starts `pause` milliseconds after the last one has completed. A search that
      // fails isn't repeated, and its error goes to the caller.
      return this.lookForReader(kioskConfig.device_address).pipe(
        repeat({ delay: pause }),
        map((reader, attempt) => {
          // `attempt` counts from 0, so the toast appears after the first empty search only.
          if (!reader && !attempt) this.toast.danger(notFound);
          return reader;
        }),
        first((reader) => !!reader),
      );
    }).pipe(switchMap((reader) => this.api.connectReader(reader)));
  }

  /**
   * Stores its result even if it is null, so a reader that is no longer found is forgotten.
   */
  private lookForReader(address: string | null): Observable<StripeReader | null> {
    return this.api
      .discoverReaders()
      .pipe(map((readers) => (this.api.assignedReader = readers.find(({ id }) => id === address) ?? null)));
  }

  /** Asks for a card. The reader may still be waiting for the card of an earlier guest. */
  private collect(totalCents: number): Observable<StripeIntent> {
    // Must be asked before openIntent, after which canGoOn is true for a new payment as well.
    const isOldIntent = this.canGoOn(totalCents);
    // A failed cancel is ignored, as the next attempt to collect shows whether the reader is free.
    const free$ = this.api.cancelCollectPaymentMethod().pipe(catchError(() => of(null)));
    // A retry runs this whole chain again. By then openIntent has kept its secret, so no second
    // payment is created.
    return this.api.getPaymentStatus().pipe(
      switchMap((status) => (status === 'waiting_for_input' ? free$ : of(null))),
      switchMap(() => this.openIntent(totalCents)),
      switchMap((secret) => this.api.collectPaymentMethod(secret)),
      retry({
        count: 1,
        // Only this failure leads to the single retry, once the reader was told to stop. Others
        // are passed on at once.
        delay: (failure: Error) =>
          failure.message.includes('collectPaymentMethod is already in progress')
            ? free$
            : throwError(() => failure),
      }),
      // Somebody may have cancelled this payment at Stripe, so the next try needs a new one.
      tap({ error: () => isOldIntent && (this.currentPaymentIntentSecret = null) }),
    );
  }

  /**
   * The secret stays null until Stripe has answered, so a failed request leaves nothing to go on
   * with.
   */
  private openIntent(totalCents: number): Observable<string> {
    if (this.canGoOn(totalCents)) return of(this.currentPaymentIntentSecret!);
    this.currentPaymentIntentSecret = null;
    this.currentPaymentAmount = totalCents;
    return this.api
      .createPaymentIntent(totalCents)
      .pipe(tap((secret) => (this.currentPaymentIntentSecret = secret)));
  }

  /**
   * After an unfinished sale of 1250 cents, another of 1250 uses its payment again, while one of
   * 1300 gets a new one.
   */
  private canGoOn(totalCents: number): boolean {
    return !!this.currentPaymentIntentSecret && this.currentPaymentAmount === totalCents;
  }

  private charge(intent: StripeIntent): Observable<PinPadSaleResult> {
    const secret = this.currentPaymentIntentSecret;
    // From here on the payment may go through, so no other sale may use it.
    this.currentPaymentIntentSecret = null;
    return this.api.processPayment(intent).pipe(
      timeout(60_000),
      // Without the capture the money is only reserved.
      unlessCanceled(this.transactionCancelled$),
      switchMap(({ id }) => this.capture(id)),
      catchError((cause) => {
        if (!isDeclined(stripeError(cause))) throw new UnsettledPayment(intent.id, { cause });
        // A declined payment can still be paid with another card, so the next sale for this amount
        // may use it.
        this.currentPaymentIntentSecret = secret;
        throw cause;
      }),
    );
  }

  /**
   * The timeout stands before the retry, so it limits each try and not all of them together.
   */
  private capture(id: string): Observable<PinPadSaleResult> {
    return this.api.capturePaymentIntent(id).pipe(
      timeout(10_000),
      // The client has already repeated what the platform had lost.
      retryWithDelay(1000, 4, mayBeGone),
      map((payment) => ({ id: payment.id, description: payment.description })),
    );
  }

  /**
   * Nobody waits for this, and its errors are dropped: a sale that went through must not fail
   * because of it.
   */
  private disconnect(): void {
    this.api.disconnectReader().subscribe({ error: () => {} });
  }
}
