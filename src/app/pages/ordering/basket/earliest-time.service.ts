import { Injectable, inject } from '@angular/core';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { OrderService } from '@app/core/providers/order.service';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { SetOrderReadyTime } from '@app/actions/order.actions';
import { BasketClosed } from '@app/store/order/basket-errors';
import { firstValueFrom } from 'rxjs';

/** An order for the earliest time has to keep up with the clock while the guest is choosing. */
@Injectable({ providedIn: 'root' })
export class EarliestTimeService {
  private readonly store = inject(AppStore);
  private readonly vendor = inject(OrderService);
  private readonly mode = inject(ModeService);

  async keepUp(): Promise<void> {
    const { order } = this.store.snapshot.order;
    if (!order) return;
    if (isAtRestaurant(this.mode.mode)) await this.keepUpWithoutChoice(order);
    else if (order.isASAP && (await this.isFormerTimeKept())) await this.renew();
  }

  /**
   * Tables and kiosks show no times to choose from, so there every order is for the earliest one. Throws if that is
   * after the restaurant has opened again.
   */
  private async keepUpWithoutChoice({ isASAP, location }: Order): Promise<void> {
    const isForNow = isASAP && location.supportsAsapOrders && location.isOpen;
    const isOutdated = !isForNow || (await this.isFormerTimeKept());
    const isRefused = isOutdated && !(await this.renew());
    const { order } = this.store.snapshot.order;
    // Some restaurants are closed to all but their tables, whose orders they make at once.
    const isMadeNow = !isRefused && order?.isASAP !== false;
    if (!isMadeNow && !order?.location.isOpen) throw new ProviderError('Restaurant is Currently Closed');
  }

  private async isFormerTimeKept(): Promise<boolean> {
    return !!(await firstValueFrom(this.vendor.getService()))?.keepsEarliestTime;
  }

  /**
   * Answers false if the vendor refuses, and fails if the basket is gone. Any other failure is told when the order is
   * checked.
   */
  private async renew(): Promise<boolean> {
    try {
      await this.store.run(new SetOrderReadyTime('asap'));
      return true;
    } catch (failure) {
      if (failure instanceof BasketClosed) throw failure;
      return !isVendorsRefusal(failure as Failure);
    }
  }
}
