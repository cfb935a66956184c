import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { ToastService } from '@app/core/texts/toast.service';
import { Failure, isUnanswered } from '@app/core/texts/vendor-failure';
import { toDollars } from '@app/core/utility/to-dollars';
import { Observable, firstValueFrom, map } from 'rxjs';
import { PaidSale, paidSales } from './paid-sales';
import { PinPadService } from './pin-pad.service';

/** Milliseconds until what got no answer is tried again, and for which a message to the crew stays. */
const pause = 30_000;

/** Gives back what guests have paid for orders that no kitchen has got, however long the connection is away. */
@Injectable({ providedIn: 'root' })
export class KioskRefundsService {
  private readonly pinPad = inject(PinPadService);
  private readonly orders = inject(OrderService);
  private readonly toast = inject(ToastService);
  private isAtWork = false;

  async settle(): Promise<void> {
    if (this.isAtWork) return;
    this.isAtWork = true;
    for (let [sale] = paidSales.owed(); sale; [sale] = paidSales.owed()) {
      try {
        if (!(await this.isPlaced(sale)) && !(await this.refund(sale))) this.sendToCrew(sale);
        paidSales.settle(sale);
      } catch {
        await new Promise((resolve) => setTimeout(resolve, pause));
      }
    }
    this.isAtWork = false;
  }

  /** The confirmation may have been lost, and the order be in the kitchen all the same. */
  private isPlaced({ basketID }: PaidSale): Promise<boolean> {
    return isAnswered(this.orders.ask((vendor) => vendor.getOrderStatus(basketID)));
  }

  /** False where the card reader can't do it. */
  private async refund({ id, totalCents }: PaidSale): Promise<boolean> {
    const pad = await this.pinPad.find();
    return !!pad && this.pinPad.inTurn(() => isAnswered(pad.refundTransaction(id, totalCents)));
  }

  private sendToCrew({ id, totalCents }: PaidSale): void {
    this.toast.danger(
      `We could not give back $${toDollars(totalCents)} here. Please ask our crew for it, with the payment number ${id}.`,
      pause,
    );
  }
}

/** Whether there was an answer to work with. Fails while that is open. */
async function isAnswered(request: Observable<unknown>): Promise<boolean> {
  try {
    return await firstValueFrom(request.pipe(map(() => true)), { defaultValue: false });
  } catch (failure) {
    if (isUnanswered(failure as Failure)) throw failure;
    return false;
  }
}
