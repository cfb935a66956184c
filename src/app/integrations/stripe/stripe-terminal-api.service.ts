import { Injectable, inject } from '@angular/core';
import { Failure } from '@app/core/messages/vendor-failure';
import { expecting } from '@app/core/network/expecting';
import {
  StripeDisplay,
  StripeIntent,
  StripeReader,
  StripeResult,
  StripeTerminal,
  StripeTerminalLibraryService,
} from '@app/core/platform/stripe-terminal-library';
import { markRefusal } from '@app/records/refusal';
import {
  Observable,
  catchError,
  defer,
  delay,
  filter,
  firstValueFrom,
  map,
  of,
  retry,
  switchMap,
  throwError,
  timer,
} from 'rxjs';
import { StripeHttpService } from './stripe-http.service';
import { StripePayment, StripeSecret } from './stripe-records';
import { handleErrorResponse, stripeError } from './stripe-terminal-errors';

/**
 * Calls Stripe's library in the browser, which talks to the reader, and the platform, which moves the money.
 */
@Injectable({ providedIn: 'root' })
export class StripeTerminalAPIService {
  private readonly http = inject(StripeHttpService);
  private readonly library = inject(StripeTerminalLibraryService);

  private terminal: StripeTerminal | null = null;
  /** The reader of this kiosk. */
  assignedReader: StripeReader | null = null;

  initializeSDK(): Observable<StripeTerminal> {
    return defer(() => this.library.load()).pipe(
      map((library) => {
        const terminal = library.create({
          onFetchConnectionToken: () => firstValueFrom(this.retrieveToken()),
          onUnexpectedReaderDisconnect: () => this.reconnect(terminal),
        });
        return (this.terminal = terminal);
      }),
    );
  }

  /**
   * Starts with a new instance of the library. Everything that an earlier guest left unfinished ends with the
   * old one.
   */
  resetSDK(): Observable<unknown> {
    return this.initializeSDK().pipe(delay(500));
  }

  discoverReaders(): Observable<StripeReader[]> {
    return this.ask((terminal) => terminal.discoverReaders()).pipe(
      map(({ discoveredReaders }) => discoveredReaders ?? []),
    );
  }

  connectReader(reader: StripeReader): Observable<StripeReader> {
    return this.ask((terminal) => terminal.connectReader(reader)).pipe(
      map((connected) => (this.assignedReader = connected.reader)),
    );
  }

  disconnectReader = () => this.ask((terminal) => terminal.disconnectReader());
  getPaymentStatus = () => this.ask(async (terminal) => terminal.getPaymentStatus());
  cancelCollectPaymentMethod = () => this.ask((terminal) => terminal.cancelCollectPaymentMethod());
  clearReaderDisplay = () => this.ask((terminal) => terminal.clearReaderDisplay());
  setReaderDisplay = (display: StripeDisplay) => this.ask((terminal) => terminal.setReaderDisplay(display));

  /** Answers when the guest has shown a card. */
  collectPaymentMethod(clientSecret: string): Observable<StripeIntent> {
    return this.ask((terminal) => terminal.collectPaymentMethod(clientSecret)).pipe(
      map(({ paymentIntent }) => paymentIntent),
      catchError((failure) =>
        this.clearReaderDisplay().pipe(
          catchError(() => of(null)),
          map(() => {
            throw failure;
          }),
        ),
      ),
    );
  }

  /** Reserves the money on the card. Only the capture takes it. */
  processPayment(intent: StripeIntent): Observable<StripeIntent> {
    return this.ask((terminal) => terminal.processPayment(intent)).pipe(
      map(({ paymentIntent }) => paymentIntent),
    );
  }

  createPaymentIntent(cents: number): Observable<string> {
    return this.post<StripeSecret>('/paymentIntent', { amount: cents }).pipe(map(({ secret }) => secret));
  }

  /**
   * Takes the money that `processPayment` has reserved. If the answer to an earlier request was lost, it may
   * already be taken.
   */
  capturePaymentIntent(id: string): Observable<StripePayment> {
    return this.post<StripePayment>('/paymentIntent/capture', { id }).pipe(
      expecting((payment) => !!payment?.id),
      catchError((failure) => {
        const { payment_intent } = stripeError(failure);
        if (payment_intent?.status !== 'succeeded') throw failure;
        return of(payment_intent);
      }),
    );
  }

  /** Fails as "reserved" while an earlier capture may still take the money. */
  refundTransaction(id: string): Observable<object> {
    return this.post<object>('/paymentIntent/refund', { intent_id: id }).pipe(
      catchError((failure) => {
        const { code, payment_intent } = stripeError(failure);
        const status = payment_intent?.status;
        if (status === 'requires_capture' || status === 'processing') {
          throw markRefusal(failure, { kind: 'reserved' });
        }
        const isNeverTaken = status && status !== 'succeeded';
        if (code === 'charge_already_refunded' || isNeverTaken) return of({});
        throw failure;
      }),
    );
  }

  private retrieveToken(): Observable<string> {
    return this.http.post<StripeSecret>('/token').pipe(map(({ secret }) => secret));
  }

  private post<T>(path: string, body: object): Observable<T> {
    return this.http.post<StripeResult<T>>(path, body).pipe(
      // The platform can't reach Stripe, which may be over in a moment.
      retry({
        count: 3,
        delay: (failure: Failure, count) =>
          failure.status === 404 ? timer(count * 1000) : throwError(() => failure),
      }),
      map(handleErrorResponse),
    );
  }

  private ask<T>(request: (terminal: StripeTerminal) => Promise<StripeResult<T>>): Observable<T> {
    return defer(() => (this.terminal ? of(this.terminal) : this.initializeSDK())).pipe(
      switchMap(request),
      map(handleErrorResponse),
    );
  }

  /**
   * The connection to the reader was lost. If the reader can't be found again, none is assigned until
   * somebody looks for it.
   */
  private reconnect(terminal: StripeTerminal): void {
    if (terminal !== this.terminal) return;
    const lost = this.assignedReader;
    this.assignedReader = null;
    if (!lost) return;
    this.initializeSDK()
      .pipe(
        switchMap(() => this.discoverReaders()),
        map((readers) => readers.find(({ id }) => id === lost.id)),
        filter((reader) => !!reader),
        switchMap((reader) => this.connectReader(reader).pipe(retry(1))),
      )
      .subscribe({ error: () => {} });
  }
}
