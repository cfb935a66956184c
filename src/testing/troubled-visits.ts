import { ProviderToken } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { Observable, firstValueFrom } from 'rxjs';
import { TestApp, startApp } from './start-app';
import { hurryTimers } from './timers';
import { Trouble, TroubledBackend, troubledBackend } from './troubled-backend';

interface TroubledVisit<Provider> {
  provider: Provider;
  app: TestApp;
  /** A different address for each visit, for a member who is new. */
  email: string;
  /** The request that got into trouble, as the message of a failed expectation. */
  troubled: string;
  /** Repeats the step until it works, as a guest would. */
  insist<T>(step: () => Observable<T>): Promise<T>;
}

interface Options<Provider> {
  brand: string;
  provider: ProviderToken<Provider>;
  trouble: Trouble;
  /** The fewest requests that the visit makes. */
  atLeast: number;
  /** These steps may be refused because of the trouble. By default, only those of a vendor that refuses. */
  mayBeRefused?: (step: () => Observable<unknown>, provider: Provider) => boolean;
}

/**
 * Repeats the visit until each of its requests has got into trouble once. Every failure must have a sentence
 * for the guest, and none may look like a refusal, because that would sign the member out.
 */
export async function visitInTrouble<Provider>(
  { brand, provider, trouble, atLeast, mayBeRefused = () => !!trouble.onlyChanges }: Options<Provider>,
  visit: (visit: TroubledVisit<Provider>) => Promise<void>,
): Promise<void> {
  const app = await startApp({ brand, providers: [troubledBackend] });
  hurryTimers();
  const backend = app.inject(TroubledBackend);

  const insist = async <T>(step: () => Observable<T>): Promise<T> => {
    for (let attempts = 0; attempts < 4; attempts++) {
      try {
        return await firstValueFrom(step());
      } catch (failure) {
        expect(failureText(failure), backend.troubled).toMatch(/^[A-Z][^<>/]+$/);
        if (!mayBeRefused(step, app.inject(provider)))
          expect(isVendorsRefusal(failure as Error), backend.troubled).toBe(false);
      }
    }
    return expect.fail(`It never works: ${backend.troubled}`);
  };

  let requests = 0;
  do {
    backend.expect(requests, trouble);
    await visit({
      provider: app.inject(provider),
      app,
      email: `ana+${requests}@example.com`,
      get troubled() {
        return backend.troubled;
      },
      insist,
    });
    requests++;
  } while (backend.troubled);
  expect(requests).toBeGreaterThan(atLeast);
}
