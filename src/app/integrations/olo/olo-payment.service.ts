import { Injectable, inject } from '@angular/core';
import { findOut } from '@app/core/network/find-out';
import { isAppleMobile } from '@app/core/platform/browser-detection';
import { PlatformService } from '@app/core/platform/platform.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { CustomField, findTableQuestion } from '@app/records/custom-field';
import { GiftCardBalance } from '@app/records/gift-card-balance';
import { Order } from '@app/records/order';
import { expectSameOrder } from '@app/records/order-changed';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import {
  EMPTY,
  Observable,
  catchError,
  concat,
  defer,
  endWith,
  ignoreElements,
  map,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloBillingScheme } from './olo-basket-records';
import { OloBasketService, failIfOdd } from './olo-basket.service';
import { OloMappingService } from './olo-mapping.service';
import { OloOrder } from './olo-order-records';
import { OloCustomData, PaymentSetting, findGiftScheme } from './olo-payment-bodies';
import { OloSessionService } from './olo-session.service';
import { isSplitPayment } from './olo-split-payment';

/** Pays for the basket, which makes it a placed order. */
@Injectable({ providedIn: 'root' })
export class OloPaymentService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly baskets = inject(OloBasketService);
  private readonly session = inject(OloSessionService);
  private readonly platform = inject(PlatformService);

  /** Notes that the restaurant gets with the next payment. */
  private customData: OloCustomData[] = [];
  /** The basket as it was before the payment began. */
  private seen: Order | null = null;

  readonly setSpecialInstructions = (_orderID: string, instructions: string): Observable<Order | null> =>
    defer(() => {
      const table = getTableNumber();
      this.customData = [
        ...(table && table !== '0' ? [{ key: 'Table #', value: table }] : []),
        ...(instructions ? [{ key: 'Special Instructions', value: instructions }] : []),
      ];
      return this.baskets.getCurrentOrder().pipe(tap((order) => (this.seen = order)));
    });

  readonly getGiftCardBalance = (
    orderID: string,
    cardNumber: string,
    pin: string,
  ): Observable<GiftCardBalance> =>
    this.baskets.getBillingSchemes(orderID).pipe(
      switchMap((schemes) => {
        const scheme = findGiftScheme(schemes);
        return scheme
          ? this.api.getGiftCardBalance(orderID, scheme.id, cardNumber, pin)
          : throwError(() => new ProviderError('This restaurant does not take gift cards.'));
      }),
      map((balance) => this.mapping.toGiftCard(balance, cardNumber, pin)),
    );

  /** `toBody` adds who pays, and how. */
  submit(orderID: string, card: CardDetails, toBody: (setting: PaymentSetting) => object): Observable<Order> {
    return this.api.validateBasket(orderID, false).pipe(
      switchMap(({ basketid }) => this.setTableNumber(basketid ?? orderID, card.firstName)),
      // A kiosk's card reader has already charged the card, so the order must not be stopped.
      tap((order) => card.paymentType !== PaymentMethodType.prepaid && this.expectUnchanged(order)),
      switchMap(({ location }) =>
        this.baskets.getBillingSchemes(orderID).pipe(
          switchMap((schemes) => {
            const body = toBody(this.getSetting(schemes));
            this.customData = [];
            const submission = isSplitPayment(card)
              ? this.api.submitOrderWithMultiplePayments(orderID, body)
              : this.api.submitOrderWithSinglePayment(orderID, body);
            return submission.pipe(
              map(failIfOdd),
              catchError((failure) => this.findPlaced(orderID, failure)),
            );
          }),
          // The guest has paid. From here on no failing request may stop the order.
          tap(({ id }) => this.session.storePlacedOrder(id)),
          map((placed) => this.mapping.orderToOrder(placed, location)),
        ),
      ),
    );
  }

  /** Without an answer the order may still be placed and paid. It is looked up by the id of its basket. */
  private findPlaced(orderID: string, failure: Failure): Observable<OloOrder> {
    if (!isUnanswered(failure)) throw failure;
    const read = () => this.api.checkOrderStatus(orderID);
    return findOut(failure, read, ({ id }) => !!id, 12).pipe(
      catchError(() => {
        throw new ConfirmationLost(failure);
      }),
    );
  }

  /**
   * The restaurant learns the table's number in two ways: as the answer to a question, and in the name on the
   * order.
   */
  private setTableNumber(basketID: string, firstName: string): Observable<Order> {
    const table = getTableNumber();
    return this.baskets.getCurrentOrder().pipe(
      switchMap((order) => {
        const open = existing(order);
        if (!table) return of(open);

        const question = findOpenTableQuestion(open);
        const reference = table + firstName.replaceAll(' ', '');
        return concat(
          question ? this.api.setBasketCustomFieldValue(basketID, question.id, table) : EMPTY,
          this.api.setBasketOnPremiseDetails(basketID, reference).pipe(catchError(() => EMPTY)),
        ).pipe(
          ignoreElements(),
          endWith(null),
          switchMap(() => this.baskets.getCurrentOrder()),
          map(existing),
        );
      }),
    );
  }

  /** Another person may have changed the basket after the guest pressed the button. */
  private expectUnchanged(order: Order): void {
    if (this.seen?.orderID === order.orderID) expectSameOrder(this.seen, order);
  }

  private getSetting(schemes: OloBillingScheme[]): PaymentSetting {
    return {
      schemes,
      customData: this.customData,
      isIOS: this.platform.name === 'ios' || isAppleMobile(navigator),
      isTableside: remembered.mode.get() === 'tableside',
    };
  }
}

/**
 * The question that takes the table's number, unless the guest has answered it. If none asks for the number,
 * it's the only text that the restaurant asks of guests who dine in.
 */
function findOpenTableQuestion({ location, handoffType, customFields }: Order): CustomField | undefined {
  const forTables = location.dineInCustomFields ?? [];
  const texts = forTables.filter(({ type }) => type === 'input');
  const others = location.customFields ?? [];
  const asked = others.filter(({ applicableHandoffs }) => applicableHandoffs.includes(handoffType));
  const question = findTableQuestion([...forTables, ...asked]) ?? (texts.length === 1 ? texts[0] : undefined);
  const isAnswered = customFields?.some(({ id, value }) => id === question?.id && value);
  return isAnswered ? undefined : question;
}

const getTableNumber = () => remembered.tableNumber.get();

function existing(order: Order | null): Order {
  if (!order) throw new ProviderError('Please start an order first.');
  return order;
}
