import { Injectable, inject } from '@angular/core';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { currentTime } from '@app/core/time/current-time';
import { DialogService } from '@app/core/ui/dialog.service';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { AppStore } from '@app/actions/app-store';
import { isOpen, linesOf } from '@app/store/order/former-group';
import { nameInGroup } from '@app/store/order/name-in-group';
import { Observable, of, switchMap } from 'rxjs';
import { TransferQuestion, askToStartOver } from './transfer-question';

/** What hosts are told before another order takes the place of their group's. */
const hostsWarning =
  'You are in a group order already. The new one takes its place, and starts without what everyone has added.';

const basketWarning =
  'You have begun an order already. The new one takes its place, and starts without what you have added.';

/** Asks before somebody leaves a group order, or a filled basket, for another order. */
@Injectable({ providedIn: 'root' })
export class LeavingGroupService {
  private readonly store = inject(AppStore);
  private readonly dialogs = inject(DialogService);

  /** The group order that the guest has joined as a friend of the host. Only the host can change it. */
  get joined(): GroupOrder | null {
    const { groupOrder } = this.store.snapshot.order;
    return isFriend(groupOrder) ? groupOrder : null;
  }

  /** Asked before an order starts elsewhere; null if there is no group order. */
  get question(): TransferQuestion | null {
    const { groupOrder } = this.store.snapshot.order;
    if (!groupOrder || this.joined) return this.friendsQuestion;
    return {
      text: "A group order can't move. If you change to this location you leave the group, and what you added stays in it. Do you still want to switch locations?",
    };
  }

  /** What to know before going on to another group order; null for who is in none. */
  get notice(): string | null {
    const group = this.joined;
    if (group) return `You will leave ${group.groupOrderOwner}'s group order. ${this.fateOfLines(group)}`;
    return this.store.snapshot.order.groupOrder && hostsWarning;
  }

  /** Answers whether an order that isn't the group's may begin. Hosts aren't asked. */
  mayOrderApart(): Promise<boolean> {
    return this.agreesTo(this.friendsQuestion);
  }

  /** Answers whether another order may take the place of the present one, which may still be loading after a reload. */
  mayReplaceOrder(heading: string): Observable<boolean> {
    const { order } = this.store.snapshot.order;
    return (order ? of(order) : restoreBasket(this.store)).pipe(
      switchMap((basket) => {
        const isHost = !!this.store.snapshot.order.groupOrder;
        const text = isHost ? hostsWarning : basket?.items.length ? basketWarning : null;
        return this.agreesTo(this.friendsQuestion ?? (text && { heading, text, yes: 'Yes', no: 'No' }));
      }),
    );
  }

  private async agreesTo(question: TransferQuestion | null): Promise<boolean> {
    if (!question) return true;
    let isAgreed = false;
    const stay = async () => {};
    await askToStartOver(this.dialogs, question, {
      startOver: async () => void (isAgreed = true),
      stay,
      close: stay,
    });
    this.dialogs.closeAll();
    return isAgreed;
  }

  private get friendsQuestion(): TransferQuestion | null {
    const group = this.joined;
    return (
      group && {
        heading: 'Leave Group Order?',
        text: `You are in ${group.groupOrderOwner}'s group order. Do you want to leave it and order by yourself? ${this.fateOfLines(group)}`,
        yes: 'Leave Group',
        no: 'Stay in Group',
      }
    );
  }

  /** A closed group's basket can't be changed any more. */
  private fateOfLines(group: GroupOrder): string {
    const { order, user } = this.store.snapshot;
    // The group's own record is only read now and then.
    if (!linesOf(order.order ?? group.order, nameInGroup(user.user)).length) return '';
    return isOpen(group, currentTime())
      ? 'What you have added will be removed from it.'
      : 'What you have added stays in it.';
  }
}
