import { ErrorHandler, Injectable, inject } from '@angular/core';
import { environment } from '@environments/environment';
import type { SentryClient } from './sentry-client';

/** Milliseconds after the start until the monitoring is downloaded. */
const startTime = 3000;

/**
 * Tells the error monitoring what the guest was doing. It is downloaded after the start, and only if the
 * deployment has an address for it.
 */
@Injectable({ providedIn: 'root' })
export class SentryService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly client = environment.sentryDSN ? this.start(environment.sentryDSN) : null;

  /** Guests can report problems. */
  readonly takesReports = !!environment.sentryDSN;

  setEmail(email: string | undefined): void {
    this.use((client) => client.setUser({ email }));
  }

  /** The monitoring names a guest by the basket's id or the e-mail address, whichever was set last. */
  setBasketID(basketID: string): void {
    this.use((client) => client.setUser({ basketID }));
  }

  setTransactionName(name: string): void {
    this.use((client) => client.setTransactionName(name));
  }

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
