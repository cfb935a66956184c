/*
 * Shows the group order from the store as a form, or a hint if there is none. Two effects carry
 * its note and deadline into the form, and saving sends them back with `UpdateGroupOrder` before
 * the menu opens. `kept` connects the two directions: it records which choice stands for the
 * present deadline, so that an untouched choice doesn't change it. At a table there is nothing to
 * edit, and the form's button merely leads back to the menu.
 */
import { DatePipe } from '@angular/common';
import { Component, computed, effect, inject, signal } from '@angular/core';
import { drawWith } from '@app/core/forms/draw-with';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { DateTime } from '@app/core/time/date-time';
import { DateTimeService } from '@app/core/time/date-time.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { GroupOrder } from '@app/records/group-order';
import { AppStore } from '@app/actions/app-store';
import { CancelGroupOrder, UpdateGroupOrder } from '@app/actions/order.actions';
import { nameInGroup } from '@app/store/order/name-in-group';
import { finalize } from 'rxjs';
import { GroupOrderFormComponent, newGroupOrderForm, toDeadline } from './group-order-form.component';
import { namePage } from '@app/core/navigation/name-page';
import { NoGroupOrderComponent } from './no-group-order.component';
import { ShareLinkComponent } from './share-link.component';

/** The page on which the host invites more people, changes the group order or cancels it. */
@Component({
  selector: 'app-update-group-order',
  imports: [
    BusyButtonComponent,
    DatePipe,
    GroupOrderFormComponent,
    NoGroupOrderComponent,
    ShareLinkComponent,
  ],
  template: `
    @if (groupOrder(); as group) {
      @let isTable = mode.mode === 'tableside';
      <form class="ov-card" (submit)="$event.preventDefault(); updateGroupOrder(group)">
        <h1>Update Group Order</h1>
        <app-share-link [groupOrder]="group" />
        @if (!isTable) {
          <p>
            Order Deadline: <time>{{ group.groupOrderDeadline | date: 'h:mm a' }}</time>
          </p>
          <app-group-order-form [form]="form" [availableTimes]="availableTimes" [isUpdate]="true" />
        }
        <footer>
          <button
            type="button"
            id="logout-item"
            class="ov-secondary-link"
            [appBusy]="isCanceling()"
            (click)="cancelGroupOrder()"
          >
            Cancel Group Order
          </button>
          <button class="ov-primary-btn" [appBusy]="isSaving()" [disabled]="!isTable && form.invalid">
            {{ isTable ? 'Back to Menu' : 'Save Changes' }}
          </button>
        </footer>
      </form>
    } @else {
      <app-no-group-order />
    }
  `,
  styleUrl: './group-order-page.scss',
})
export class UpdateGroupOrderComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);
  protected readonly mode = inject(ModeService);

  /**
   * Once the store has no group order, the template falls back to `app-no-group-order`, and the
   * form is gone.
   */
  protected readonly groupOrder = this.store.selectSignal(({ order }) => order.groupOrder);
  protected readonly availableTimes = inject(DateTimeService).getGroupOrderTimes();
  protected readonly form = newGroupOrderForm();
  /** The choice that stands for the group's deadline, if one does. */
  private kept = '';
  protected readonly isSaving = signal(false);
  protected readonly isCanceling = signal(false);

  constructor() {
    namePage('update group order');
    drawWith(this.form);
    // Two separate values, so that new lines of the other guests don't reset the host's entries.
    const note = computed(() => this.groupOrder()?.groupOrderNote ?? '');
    // A string and not the `Date` itself. Signals compare by identity, so a new `Date` with the
    // same time would count as a change and set the host's choice back.
    const deadline = computed(() => clockTime(this.groupOrder()?.groupOrderDeadline));
    // A note the host has begun to edit is left alone. `patchValue` doesn't mark the field as
    // dirty, so filling it in from here doesn't stop later updates.
    effect(() => {
      if (this.form.controls.note.pristine) this.form.patchValue({ note: note() });
    });
    // Finds the choice with the same clock time as the deadline: with a deadline at 12:30, the
    // choice for 12:30 is selected. If none fits, the field is left without a choice. Unlike the
    // note, a choice the host has already made is replaced, but only when the deadline's clock
    // time changes.
    effect(() => {
      const current = this.availableTimes.find(({ value }) => clockTime(toDeadline(value)) === deadline());
      this.kept = current?.value ?? '';
      this.form.patchValue({ deadline: this.kept });
    });
  }

  protected updateGroupOrder({ order, groupOrderDeadline }: GroupOrder): void {
    const showMenu = () => this.navigation.navigateToMenuPage(order.location.locationID);
    // The fields aren't shown at a table, so nothing is sent that the host couldn't see.
    if (this.mode.mode === 'tableside') {
      showMenu();
      return;
    }
    this.isSaving.set(true);
    const { deadline, note } = this.form.getRawValue();
    // The choice was matched by clock time alone, so computing the deadline from it again could
    // lose what the clock time leaves out, such as the day. An untouched choice therefore sends
    // the group's own deadline. This also covers a deadline that no choice fitted, as long as the
    // host hasn't picked one.
    const time = deadline === this.kept ? groupOrderDeadline : toDeadline(deadline);
    const name = nameInGroup(this.store.snapshot.user.user) ?? '';
    // `finalize` runs after success and failure alike, so the button doesn't stay busy. A failure
    // keeps the host on the page, with the entries still in the form.
    this.store
      .dispatch(new UpdateGroupOrder(note, [], time, name))
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({ next: showMenu, error: (failure) => this.toast.danger(failureText(failure)) });
  }

  /**
   * Acts on the first press, without asking back. It has a busy flag of its own, so that the
   * button for saving doesn't look busy as well.
   */
  protected cancelGroupOrder(): void {
    this.isCanceling.set(true);
    this.store
      .dispatch(new CancelGroupOrder())
      .pipe(finalize(() => this.isCanceling.set(false)))
      .subscribe({
        // Leaves the page, which has nothing to show once the group order is gone. After a failure
        // the host stays here and sees the reason.
        next: () => this.navigation.navigateToHomePage(),
        error: (failure) => this.toast.danger(failureText(failure)),
      });
  }
}

/**
 * Gives `undefined` when there is no group order, so that the deadline can be compared without a
 * separate check.
 */
function clockTime(time?: Date): string | undefined {
  return time && new DateTime(time).to24HourTime();
}
