/*
 * Tells participants about their group order and lets them open its details or leave it. Leaving
 * first notes from the store who the user is and what they added, then sends the cancel request.
 * Success leads away from the page, to the home page at a table and to the locations elsewhere;
 * failure shows the reason and reads the group order anew.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, input, signal } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';
import { currentTime } from '@app/core/time/current-time';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { GroupOrder, isHost } from '@app/records/group-order';
import { AppStore } from '@app/actions/app-store';
import { CancelGroupOrder, GetCurrentGroupOrder } from '@app/actions/order.actions';
import { isOpen, linesOf } from '@app/store/order/former-group';
import { nameInGroup } from '@app/store/order/name-in-group';
import { finalize } from 'rxjs';

/** Shown above the basket to everyone who takes part in a group order. */
@Component({
  selector: 'app-group-order-info',
  imports: [BusyButtonComponent, DatePipe],
  templateUrl: './group-order-info.component.html',
  styleUrl: './group-order-info.component.scss',
})
export class GroupOrderInfoComponent {
  readonly groupOrder = input.required<GroupOrder>();

  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);
  protected readonly mode = inject(ModeService);

  protected readonly isHost = isHost;
  protected readonly isLeaving = signal(false);

  protected goToDetails(): void {
    this.navigation.navigateToUpdateGroupOrderPage(this.groupOrder().groupOrderID);
  }

  protected leaveGroupOrder(): void {
    this.isLeaving.set(true);
    // Taken before the request, since its answer may change the state that the name and the dishes
    // are read from.
    const { order, user } = this.store.snapshot;
    const name = nameInGroup(user.user);
    // Only lines under the user's own name count. With two dishes in a group that is no longer
    // open, isTooLate becomes true; without dishes it is false at any time, as nothing of theirs
    // stays behind.
    const hasDishes = !!order.order && linesOf(order.order, name).length > 0;
    // A phone that was asleep hasn't heard of the deadline.
    const isTooLate = hasDishes && !isOpen(this.groupOrder(), currentTime());
    // The button's busy state ends through finalize, whether the request succeeds or fails.
    this.store
      .dispatch(new CancelGroupOrder())
      .pipe(finalize(() => this.isLeaving.set(false)))
      .subscribe({
        next: () => {
          // Shown until touched because the navigation below replaces the page at the same moment.
          if (isTooLate)
            this.toast.info('The group order has closed. What you added stays in it.', untilTouched);
          if (this.mode.mode === 'tableside') this.navigation.navigateToHomePage();
          else this.navigation.navigateToLocationsPage(true);
        },
        error: (failure) => {
          // The reason is shown before the group order is read again, and nothing waits for that
          // second request.
          this.toast.danger(failureText(failure));
          // The host may have placed the order just now, which opens its receipt.
          void this.store.tryRun(new GetCurrentGroupOrder(name));
        },
      });
  }
}
