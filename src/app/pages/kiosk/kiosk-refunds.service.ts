import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { ToastService } from '@app/core/messages/toast.service';
import {
  Failure,
  isGone,
  isUnanswered,
  isVendorsRefusal,
  mayBeGone,
} from '@app/core/messages/vendor-failure';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { toDollars } from '@app/core/utility/to-dollars';
import { EMPTY, Observable, firstValueFrom, throwIfEmpty, timeout } from 'rxjs';
import { PaidSale } from '@app/records/paid-sale';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { paidSales } from './paid-sales';
import { PinPadService } from './pin-pad.service';

/** Milliseconds to wait for an answer, and between two tries. */
const pause = 30_000;

/** How long a message stays that sends the guest to the crew, also if the kiosk starts over. */
export const crewDelay = 30_000;

/** Milliseconds in which reserved money may still be taken, by a request that the kiosk sent before. */
const reservedFor = 10 * 60_000;

/** Milliseconds in which the restaurant may still get an order whose confirmation is missing. */
const unconfirmedFor = 3 * 60_000;

/** Gives back payments for orders that were never placed, even after a long time without a connection. */
@Injectable({ providedIn: 'root' })
export class KioskRefundsService {
  private readonly pinPad = inject(PinPadService);
  private readonly orders = inject(OrderService);
  private readonly toast = inject(ToastService);
  private isAtWork = false;

  async settle(): Promise<void> {
    if (this.isAtWork) return;
    this.isAtWork = true;
    while (paidSales.owed().length) {
      // All at the same time, so that one without an answer doesn't hold up the others.
      await Promise.all(paidSales.owed().map((sale) => this.giveBack(sale)));
      if (paidSales.owed().length) await new Promise((resolve) => setTimeout(resolve, pause));
    }
    this.isAtWork = false;
  }

  /** If there is no answer, or if the money isn't taken yet, the payment is tried again later. */
  private async giveBack(sale: PaidSale): Promise<void> {
    try {
      if (!(await this.isPlaced(sale))) await this.refund(sale);
    } catch (failure) {
      const isReserved = isRefused(failure, 'reserved');
      if (isReserved ? !isOwedFor(reservedFor, sale) : hasNoAnswer(failure as Failure)) return;
      if (!isReserved) this.sendToCrew(sale);
    }
    paidSales.settle(sale);
  }

  /** The order may have been placed although its confirmation got lost. */
  private async isPlaced(sale: PaidSale): Promise<boolean> {
    if (sale.stage !== 'placing' && sale.stage !== 'unconfirmed') return false;
    try {
      await answerTo(this.orders.ask((vendor) => vendor.getOrderStatus(sale.basketID)));
      return true;
    } catch (failure) {
      if (!mayBeGone(failure as Failure)) throw failure;
      const isCertain = sale.stage === 'placing' && isGone(failure as Failure);
      if (isCertain || isOwedFor(unconfirmedFor, sale)) return false;
      throw new Error('The order may still be placed.');
    }
  }

  private async refund({ id, totalCents }: PaidSale): Promise<void> {
    const pad = await this.pinPad.find();
    const refund$ = (pad?.refundTransaction(id, totalCents) ?? EMPTY).pipe(
      throwIfEmpty(() => new ProviderError('The card reader can’t give this money back.')),
    );
    const refund = () => answerTo(refund$);
    await (pad?.refundsWithoutReader ? refund() : this.pinPad.inTurn(refund));
  }

  private sendToCrew({ id, totalCents }: PaidSale): void {
    this.toast.danger(
      `We could not confirm that you got $${toDollars(totalCents)} back. Please ask our crew, with the payment number ${id}.`,
      crewDelay,
    );
  }
}

function isOwedFor(milliseconds: number, { owedSince = 0 }: PaidSale): boolean {
  return Date.now() - owedSince > milliseconds;
}

/** Nobody knows what became of the request, and a later one may get an answer. */
function hasNoAnswer(failure: Failure): boolean {
  return isUnanswered(failure) && !mayBeGone(failure);
}

/** Asks again if the platform has lost the vendor, or if a firewall has answered: that may be over in a moment. */
function answerTo(request: Observable<unknown>): Promise<unknown> {
  return firstValueFrom(
    request.pipe(
      timeout(pause),
      retryWithDelay(1000, 1, (failure) => isVendorsRefusal(failure) || hasNoAnswer(failure)),
    ),
  );
}
