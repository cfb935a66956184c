import { Injectable, inject } from '@angular/core';
import { ProviderError } from '@app/records/provider-error';
import { environment } from '@environments/environment';
import { ScriptLoaderService } from './script-loader.service';

/**
 * The part of Stripe's library for card readers that the app uses. The library adds itself to the window as
 * `StripeTerminal`.
 */
export interface StripeTerminalLibrary {
  create(options: StripeTerminalOptions): StripeTerminal;
}

export interface StripeTerminalOptions {
  onFetchConnectionToken(): Promise<string>;
  onUnexpectedReaderDisconnect(event: object): void;
}

export interface StripeTerminal {
  discoverReaders(): Promise<StripeResult<{ discoveredReaders?: StripeReader[] | null }>>;
  connectReader(reader: StripeReader): Promise<StripeResult<{ reader: StripeReader }>>;
  disconnectReader(): Promise<object>;
  /** "waiting_for_input" while the reader waits for a card. */
  getPaymentStatus(): string;
  collectPaymentMethod(clientSecret: string): Promise<StripeResult<{ paymentIntent: StripeIntent }>>;
  cancelCollectPaymentMethod(): Promise<object>;
  processPayment(intent: StripeIntent): Promise<StripeResult<{ paymentIntent: StripeIntent }>>;
  setReaderDisplay(display: StripeDisplay): Promise<object>;
  clearReaderDisplay(): Promise<object>;
}

/** The library answers failures instead of throwing them. */
export type StripeResult<T> = T | { error?: StripeError };

export interface StripeError {
  code?: string;
  message: string;
  /** The state of the payment that the error is about. */
  payment_intent?: { id: string; description: string; status: string };
}

export interface StripeReader {
  id: string;
}

export interface StripeIntent {
  id: string;
}

/** Amounts are in cents. */
export interface StripeDisplay {
  type: 'cart';
  cart: {
    line_items: { description: string; quantity: number; amount: number }[];
    tax: number;
    total: number;
    currency: string;
  };
}

@Injectable({ providedIn: 'root' })
export class StripeTerminalLibraryService {
  private readonly scripts = inject(ScriptLoaderService);

  async load(): Promise<StripeTerminalLibrary> {
    await this.scripts.load(environment.stripeTerminalScript).catch((cause) => {
      throw new ProviderError('The card reader cannot be reached. Please pay at the counter.', { cause });
    });
    const { StripeTerminal } = window as { StripeTerminal?: StripeTerminalLibrary };
    if (!StripeTerminal) throw new Error('Stripe Terminal has not put itself into the page.');
    return StripeTerminal;
  }
}
