import { Injectable, inject } from '@angular/core';
import { environment } from '@environments/environment';
import { ScriptLoaderService } from './script-loader.service';

/** What the app uses of Stripe's library for card readers, which puts itself into the page as `StripeTerminal`. */
export interface StripeTerminalLibrary {
  create(options: StripeTerminalOptions): StripeTerminal;
}

export interface StripeTerminalOptions {
  onFetchConnectionToken(): Promise<string>;
  onUnexpectedReaderDisconnect(event: object): void;
}

export interface StripeTerminal {
  discoverReaders(): Promise<StripeResult<{ discoveredReaders: StripeReader[] }>>;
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

/** Failures are answers, too. */
export type StripeResult<T> = T | { error?: StripeError };

export interface StripeError {
  code?: string;
  message: string;
  /** What has become of the payment that this is about. */
  payment_intent?: { id: string; description: string; status: string };
}

export interface StripeReader {
  id: string;
}

export interface StripeIntent {
  id: string;
}

/** Amounts are cents. */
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
    await this.scripts.load(environment.stripeTerminalScript);
    const { StripeTerminal } = window as { StripeTerminal?: StripeTerminalLibrary };
    if (!StripeTerminal) throw new Error('Stripe Terminal has not put itself into the page.');
    return StripeTerminal;
  }
}
