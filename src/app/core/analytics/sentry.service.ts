import { Injectable, Injector, inject } from '@angular/core';
import { environment } from '@environments/environment';
import type { SentryClient } from './sentry-client';

/** Milliseconds until the monitoring is downloaded, so as not to slow down the first page. */
const startTime = 3000;

/**
 * Tells the error monitoring what has failed and what the guest was doing. It is downloaded after the start, and
 * only if the deployment has an address for it.
 */
@Injectable({ providedIn: 'root' })
export class SentryService {
  private readonly injector = inject(Injector);
  private client?: Promise<SentryClient>;

  /** Guests can report problems. */
  readonly takesReports = !!environment.sentryDSN;

  report(error: string | Error): void {
    this.use((client) => client.report(error));
  }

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

  /** Waits for the download, which the first page or error begins. If that fails, nothing is kept any longer. */
  private use(act: (client: SentryClient) => void): void {
    if (environment.sentryDSN) (this.client ??= this.start()).then(act).catch(() => {});
  }

  private async start(): Promise<SentryClient> {
    await new Promise((resolve) => setTimeout(resolve, startTime));
    const { startSentry } = await import('./sentry-client');
    return startSentry(environment.sentryDSN, this.injector);
  }
}
