import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { toDollars } from '@app/core/utility/to-dollars';
import { Observable, firstValueFrom, isEmpty, timeout } from 'rxjs';
import { PaidSale } from '@app/records/paid-sale';
import { paidSales } from './paid-sales';
import { PinPadService } from './pin-pad.service';

/** Milliseconds to wait for an answer, and between two tries. Messages to the crew stay as long. */
const pause = 30_000;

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

  /** If there is no answer, the payment is tried again later. */
  private async giveBack(sale: PaidSale): Promise<void> {
    try {
      if (!(await this.isPlaced(sale)) && !(await this.refund(sale))) this.sendToCrew(sale);
      paidSales.settle(sale);
    } catch {}
  }

  /** The order may have been placed although its confirmation got lost. */
  private async isPlaced({ basketID, stage }: PaidSale): Promise<boolean> {
    return stage === 'placing' && isAnswered(this.orders.ask((vendor) => vendor.getOrderStatus(basketID)));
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

/** Answers false for a refusal or an empty answer. Fails if it isn't known what became of the request. */
async function isAnswered(request: Observable<unknown>): Promise<boolean> {
  try {
    return !(await firstValueFrom(request.pipe(timeout(pause), isEmpty())));
  } catch (failure) {
    if (isUnanswered(failure as Failure)) throw failure;
    return false;
  }
}
