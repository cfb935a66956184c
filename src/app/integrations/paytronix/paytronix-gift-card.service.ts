/*
 * Runs the gift card business with Paytronix: it lists what is for sale, prices an order, charges
 * for it, reloads cards and looks up their balance and history. Requests and answers pass through
 * the mapping service on their way to and from the API service, and the settings from Directus
 * supply template codes and image addresses. An order goes to getPrices first, because
 * purchaseCards needs those prices for its total. Both calls that charge a card end in
 * warnOfSecondCharge.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { DateTime } from '@app/core/time/date-time';
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { GiftCardPriceCalculation, GiftCardSale } from '@app/records/gift-card-answers';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { ProviderError } from '@app/records/provider-error';
import {
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  forkJoin,
  map,
  of,
  switchMap,
  throwError,
} from 'rxjs';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixMappingService } from './paytronix-mapping.service';

const { EGIFT, GIFT_CARD } = GiftCardProgramType;

/** Sells e-mailed and physical gift cards, also to guests. */
@Injectable({ providedIn: 'root' })
export class PaytronixGiftCardService {
  private readonly api = inject(PaytronixAPIService);
  private readonly mapping = inject(PaytronixMappingService);
  private readonly directus = inject(DirectusService);

  readonly getItems = (programType: GiftCardProgramType): Observable<GiftCardSaleConfig | null> => {
    // Other programs get null before anything is requested.
    if (programType !== EGIFT && programType !== GIFT_CARD) return of(null);
    // Both requests run side by side. forkJoin emits once both have completed and fails as soon as
    // one does.
    return forkJoin([this.api.getGiftCardSaleConfig(programType), this.getSettings()]).pipe(
      map(([answer, { oauth_base_url }]) =>
        programType === EGIFT
          ? this.mapping.saleConfigResponseToEGiftConfig(answer)
          : this.mapping.saleConfigResponseToGiftCardConfig(answer, oauth_base_url),
      ),
    );
  };

  readonly getPrices = (order: GiftCardOrder): Observable<GiftCardPriceCalculation> =>
    this.getSettings().pipe(
      switchMap((settings) =>
        this.api
          .calculateGiftCardPrice(this.mapping.giftCardOrderToCalculatePriceRequest(order, settings))
          .pipe(map((answer) => this.mapping.calculatePriceResponseImageMapping(answer, settings))),
      ),
    );

  readonly purchaseCards = (
    order: GiftCardOrder,
    prices: GiftCardPriceCalculation,
  ): Observable<GiftCardSale> =>
    this.getSettings().pipe(
      map((settings) => this.mapping.giftCardOrderToExecuteSaleRequest(order, prices, settings)),
      switchMap((sale) => this.api.executeGiftCardSale(sale)),
      warnOfSecondCharge(),
    );

  readonly reloadGiftCard = (order: GiftCardRechargeOrder) =>
    this.api
      .rechargeGiftCard(this.mapping.giftCardDetailsToRechargeRequest(order))
      .pipe(warnOfSecondCharge());

  /**
   * The bare method is copied when the service is created, so `api` has to be set above it, and
   * the method must not count on being called on the API service.
   */
  readonly getBalance = this.api.getGiftCardBalance;

  /** Covers the last 90 days on the device's calendar. */
  readonly getTransactionHistory = (cardNumber: string, pin: string) => {
    // setDate carries over months and years: 90 days before 10 March of a common year is 10
    // December. The range is fixed when the method is called, not when the result is subscribed
    // to.
    const start = new Date();
    start.setDate(start.getDate() - 90);
    return this.api
      .getTransactionHistory(cardNumber, pin, new DateTime(start).format('yyyy-MM-dd'))
      .pipe(map(this.mapping.toCardHistory));
  };

  /**
   * Missing settings become an error here, so the callers can read from them without a check. For
   * getPrices and purchaseCards this stops the order before it is sent.
   */
  private getSettings(): Observable<PaytronixConfiguration> {
    return this.directus.getPaytronixSettings().pipe(
      map((settings) => {
        if (settings) return settings;
        throw new ProviderError('There are no gift cards for sale at the moment.');
      }),
    );
  }
}

/** Paytronix has no list of orders in which a lost one could be looked up. */
function warnOfSecondCharge<T>(): MonoTypeOperatorFunction<T> {
  const message =
    'We didn’t hear whether your order went through, and your card may have been charged. The e-mail about your order will tell. Please wait for it before you try again.';
  // Failures that did get an answer are passed on untouched, so the reason for a refusal isn't
  // lost. Nothing is sent again here, as a repeated order could charge the card twice.
  return catchError((cause) =>
    throwError(() => (isUnanswered(cause) ? new ProviderError(message, { cause }) : cause)),
  );
}
