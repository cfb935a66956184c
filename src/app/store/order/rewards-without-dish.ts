import { Injectable, inject } from '@angular/core';
import { dishesFor } from '@app/core/utility/rewards';
import { isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { RemoveReward } from '@app/actions/order.actions';
import { pairwise } from 'rxjs';
import { linesOf } from './former-group';
import { nameInGroup } from './name-in-group';
import { ownPart } from './own-rewards';

/** A friend's rewards in a group order are for dishes. Without its dish, one would keep the host from ordering. */
@Injectable({ providedIn: 'root' })
export class RewardsWithoutDish {
  private readonly store = inject(AppStore);

  constructor() {
    this.store
      .select(({ order }) => order.order)
      .pipe(pairwise())
      .subscribe(([before, now]) => before && now?.orderID === before.orderID && this.takeOff(before, now));
  }

  /** Takes off the rewards whose last dish has gone, whoever has removed it. */
  private takeOff(before: Order, now: Order): void {
    const { order, user } = this.store.snapshot;
    if (!isFriend(order.groupOrder)) return;
    const name = nameInGroup(user.user);
    const own = linesOf(before, name);
    // A dish that the friend has just given another name is still there.
    const left = now.items.filter(
      ({ guestName, orderItemID }) =>
        guestName === name || own.some((line) => line.orderItemID === orderItemID),
    );
    ownPart(now, order.groupOrder)
      .appliedRewards.filter((reward) => this.hasDish(reward, own) && !this.hasDish(reward, left))
      .forEach((reward) => void this.store.tryRun(new RemoveReward(reward)));
  }

  /**
   * If it isn't known what the reward is for, every dish of the friend's counts. The basket can already name the ids of
   * a menu that is published anew.
   */
  private hasDish(reward: Reward, lines: OrderItem[]): boolean {
    const dishes = dishesFor(reward, this.store.snapshot.menu.menu);
    return lines.some((line) => !dishes.length || dishes.some(({ name }) => name === line.name));
  }
}
