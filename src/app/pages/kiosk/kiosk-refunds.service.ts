import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { toDollars } from '@app/core/utility/to-dollars';
import { Observable, firstValueFrom, isEmpty, timeout } from 'rxjs';
import { PaidSale } from '@app/records/paid-sale';
import { isRefused } from '@app/records/refusal';
import { paidSales } from './paid-sales';
import { PinPadService } from './pin-pad.service';

/** Milliseconds to wait for an answer, and between two tries. Messages to the crew stay as long. */
const pause = 30_000;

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
      if (!(await this.isPlaced(sale)) && !(await this.refund(sale))) this.sendToCrew(sale);
      paidSales.settle(sale);
    } catch (failure) {
      if (isRefused(failure, 'reserved') && isOwedFor(reservedFor, sale)) paidSales.settle(sale);
    }
  }

  /** The order may have been placed although its confirmation got lost. */
  private async isPlaced(sale: PaidSale): Promise<boolean> {
    if (sale.stage !== 'placing' && sale.stage !== 'unconfirmed') return false;
    if (await isAnswered(this.orders.ask((vendor) => vendor.getOrderStatus(sale.basketID)))) return true;
    if (sale.stage === 'unconfirmed' && !isOwedFor(unconfirmedFor, sale)) {
      throw new Error('The order may still be placed.');
    }
    return false;
  }

  /** Answers false if the card reader can't give money back. */
  private async refund({ id, totalCents }: PaidSale): Promise<boolean> {
    const pad = await this.pinPad.find();
    if (!pad) return false;
    const refund = () => isAnswered(pad.refundTransaction(id, totalCents));
    return pad.refundsWithoutReader ? refund() : this.pinPad.inTurn(refund);
  }

  private sendToCrew({ id, totalCents }: PaidSale): void {
    this.toast.danger(
      `We could not confirm that you got $${toDollars(totalCents)} back. Please ask our crew, with the payment number ${id}.`,
      pause,
    );
  }
}

function isOwedFor(milliseconds: number, { owedSince = 0 }: PaidSale): boolean {
  return Date.now() - owedSince > milliseconds;
}

/**
 * Answers false for a refusal or an empty answer. Fails if it isn't known what became of the request or of the
 * money.
 */
async function isAnswered(request: Observable<unknown>): Promise<boolean> {
  try {
    return !(await firstValueFrom(request.pipe(timeout(pause), isEmpty())));
  } catch (failure) {
    if (isUnanswered(failure as Failure) || isRefused(failure, 'reserved')) throw failure;
    return false;
  }
}
