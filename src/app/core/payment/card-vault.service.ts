import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { loadPart } from '@app/core/network/load-part';
import { patience } from '@app/core/network/timely-fetch';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { GiftCardBillingInfo, GiftCardPaymentInfo } from '@app/records/gift-card-order';
import { ProviderError } from '@app/records/provider-error';
import { environment } from '@environments/environment';
import { Observable, map, switchMap } from 'rxjs';
import { CardDetails, CardVaultLibrary, getCardVaultLibrary } from './card-vault-library';

/** Settles the promise of a page that is waiting for a token. */
interface Attempt {
  resolve(token: string): void;
  reject(failure: Error): void;
}

/**
 * Spreedly keeps the number and the security code of a card that pays for gift cards. The guest types them
 * into its own fields, and the app gets a token.
 */
@Injectable({ providedIn: 'root' })
export class CardVaultService {
  private readonly directus = inject(DirectusService);
  private readonly scripts = inject(ScriptLoaderService);
  private library: CardVaultLibrary | null = null;
  /** Draws the fields of the page that is open. */
  private draw: (() => void) | null = null;
  private attempt: Attempt | null = null;
  /** The brand has no key for the vault. */
  private isClosed = false;

  /** Draws the fields into the elements with the ids "spreedly-number" and "spreedly-cvv". */
  drawFields(): Observable<void> {
    return loadPart(() => this.load()).pipe(
      switchMap((library) =>
        this.directus.getPaytronixSettings().pipe(
          map((settings) => {
            const key = settings?.spreedly_token;
            this.isClosed = !key;
            if (!key) return;
            this.draw = () => library.init(key, { numberEl: 'spreedly-number', cvvEl: 'spreedly-cvv' });
            this.draw();
          }),
        ),
      ),
    );
  }

  /** The fields are gone. A token that still arrives must not pay for anything. */
  leaveFields(): void {
    this.draw = null;
    this.attempt = null;
  }

  /** Answers the card's token, or fails with a message that tells the guest what to correct. */
  tokenize(payment: GiftCardPaymentInfo, billing: GiftCardBillingInfo): Promise<string> {
    return new Promise((resolve, reject) => {
      if (this.isClosed) throw new ProviderError('Cards can’t be taken right now.');
      if (!this.draw) {
        throw new ProviderError('The card fields are still loading. Please wait a moment.');
      }
      const attempt = { resolve, reject };
      this.attempt = attempt;
      setTimeout(() => this.giveUp(attempt), patience);
      this.library!.tokenizeCreditCard(toCardDetails(payment, billing));
    });
  }

  private giveUp(attempt: Attempt): void {
    if (attempt !== this.attempt) return;
    // The old fields could still answer, and the guest may have typed another card by then.
    this.draw?.();
    this.endAttempt()?.reject(
      new ProviderError('Your card could not be checked. Please type its number and CVV again.'),
    );
  }

  private endAttempt(): Attempt | null {
    const { attempt } = this;
    this.attempt = null;
    return attempt;
  }

  private async load(): Promise<CardVaultLibrary> {
    await this.scripts.load(environment.spreedlyScript);
    if (!this.library) {
      this.library = getCardVaultLibrary();
      this.listen(this.library);
    }
    return this.library;
  }

  private listen(library: CardVaultLibrary): void {
    library.on('paymentMethod', (token) => this.endAttempt()?.resolve(token));
    library.on('errors', ([error]) => this.endAttempt()?.reject(new ProviderError(error.message)));
    library.on('ready', () => {
      const { color } = getComputedStyle(document.body);
      const css = `width: 100%; height: 24px; padding: 0; border: 0; outline: 0; background: transparent; font: 16px system-ui; color: ${color}`;
      for (const field of ['number', 'cvv'] as const) library.setStyle(field, css);
    });
  }
}

function toCardDetails(
  { cardName, expirationDate, zipCode }: GiftCardPaymentInfo,
  { address, emailAddress, phoneNumber }: GiftCardBillingInfo,
): CardDetails {
  return {
    full_name: cardName,
    month: expirationDate.month,
    year: expirationDate.year,
    address1: address.streetAddress,
    address2: address.suiteNo,
    city: address.city,
    state: address.state,
    // The form holds a number, without the zeros at its beginning.
    zip: String(zipCode).padStart(5, '0'),
    country: address.country ?? '',
    email: emailAddress,
    phone_number: phoneNumber,
  };
}
