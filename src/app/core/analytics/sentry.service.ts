import { ErrorHandler, Injectable, inject } from '@angular/core';
import { environment } from '@environments/environment';
import type { SentryClient } from './sentry-client';

/** Milliseconds after the start until the monitoring is downloaded. */
const startTime = 3000;

/** Tells the error monitoring what the guest was doing. It loads after the start, and only where it has an address. */
@Injectable({ providedIn: 'root' })
export class SentryService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly client = environment.sentryDSN ? this.start(environment.sentryDSN) : null;

  /** Guests can report problems. */
  readonly takesReports = !!environment.sentryDSN;

  setEmail(email: string | undefined): void {
    this.use((client) => client.setUser({ email }));
  }

  /** The monitoring knows guests by their basket or by their e-mail address, whichever was set last. */
  setBasketID(basketID: string): void {
    this.use((client) => client.setUser({ basketID }));
  }

  setTransactionName(name: string): void {
    this.use((client) => client.setTransactionName(name));
  }

  /** Lets the guest report a problem. */
  openFeedbackForm(): void {
    this.use((client) => client.openFeedbackForm());
  }

  private async use(act: (client: SentryClient) => void): Promise<void> {
    const client = await this.client;
    if (client) act(client);
  }

  private async start(dsn: string): Promise<SentryClient | null> {
    await new Promise((resolve) => setTimeout(resolve, startTime));
    try {
      const { startSentry } = await import('./sentry-client');
      return startSentry(dsn, this.errorHandler);
    } catch {
      return null;
    }
  }
}
