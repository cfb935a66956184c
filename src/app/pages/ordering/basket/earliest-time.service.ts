import { Injectable, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { OrderService } from '@app/core/providers/order.service';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { SetOrderReadyTime } from '@app/actions/order.actions';
import { firstValueFrom } from 'rxjs';

/** An order for the earliest time has to keep up with the clock while the guest is choosing. */
@Injectable({ providedIn: 'root' })
export class EarliestTimeService {
  private readonly store = inject(AppStore);
  private readonly vendor = inject(OrderService);
  private readonly mode = inject(ModeService);

  /**
   * Asks for the new earliest time where the vendor keeps the old one. Tables and kiosks show no times to choose
   * from, so there every order is for the earliest one. Throws if that is after the restaurant has opened again.
   */
  async keepUp(): Promise<void> {
    const order = () => this.store.snapshot.order.order;
    const before = order();
    if (!before) return;
    const isChoosable = this.mode.mode !== 'tableside' && this.mode.mode !== 'kiosk';
    const { supportsAsapOrders, isOpen } = before.location;
    const isForNow = before.isASAP && (isChoosable || (supportsAsapOrders && isOpen));
    const isOutdated = isForNow
      ? (await firstValueFrom(this.vendor.getService()))?.keepsEarliestTime
      : !isChoosable;
    const isRefused = isOutdated && (await this.isRefused(new SetOrderReadyTime('asap')));
    // Some restaurants are closed to all but their tables, whose orders they make at once.
    const isMadeNow = isChoosable || (!isRefused && order()?.isASAP !== false);
    if (!isMadeNow && !order()?.location.isOpen) throw new ProviderError('Restaurant is Currently Closed');
  }

  /** Any other failure is told when the order is checked. */
  private async isRefused(change: object): Promise<boolean> {
    try {
      await this.store.run(change);
      return false;
    } catch (failure) {
      return !isUnanswered(failure as Failure);
    }
  }
}
