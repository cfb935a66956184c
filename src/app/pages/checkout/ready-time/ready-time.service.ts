import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { DateTime } from '@app/core/time/date-time';
import { failureText } from '@app/core/messages/failure-text';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import {
  SetAvailableOrderDays,
  SetAvailableOrderTimes,
  SetOrderReadyTime,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { distinctUntilChanged, filter, pairwise } from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { GuestChoicesService } from '../guest-choices.service';
import { chosenTimeOf, hasPassed, readyTimeOf } from './time-choice';

export const noTimes = 'There are no more times available for this date, please select another day.';
const refused = 'Your order cannot be made at the time you selected. Please select another time';

/** The time at which the order should be ready. */
@Injectable()
export class ReadyTimeService {
  private readonly store = inject(AppStore);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly choices = inject(GuestChoicesService);
  private readonly mode = inject(ModeService);

  private readonly slice = this.store.selectSignal(({ order }) => order);
  /** Null until they are loaded; the same goes for the times. */
  readonly availableDates = computed(() => this.slice().availableOrderDays);
  readonly availableTimes = computed(() => this.slice().availableOrderTimes);
  /** There is neither a day nor a time to choose, so the order is made at once, or not at all. */
  readonly hasNoChoice = computed(() => {
    const { order, availableOrderDays: days, availableOrderTimes: times } = this.slice();
    const isClosed = !!order && !order.location.isOpen && !order.location.supportsAdvancedOrders;
    return isClosed || (days?.length === 0 && times?.length === 0);
  });
  /** When the order will be ready. Null if the restaurant is closed and takes no orders ahead. */
  readonly promisedTime = computed(() => {
    const { order } = this.slice();
    return order?.location.isOpen || !this.hasNoChoice() ? order?.orderReadyTimestamp : null;
  });

  /** The day or time is being changed. The order can't be placed meanwhile. */
  readonly loadingTimeMode = signal<'day' | 'time' | null>(null);
  /** The day whose times are shown, if it isn't the order's. */
  readonly selectedDate = signal<Date | null>(null);
  /** A day without times is marked, so the order is still for another one. */
  readonly isForAnotherDay = computed(() => {
    const [marked, order] = [this.selectedDate(), this.slice().order];
    return (
      !!marked && !!order && !new DateTime(marked, order.location.utcOffset).isSameDay(readyTimeOf(order))
    );
  });
  /** The days or times couldn't be read. */
  readonly hasFailed = signal(false);
  /** The day whose times were read last, and when that was. */
  private listedDay = new Date();
  private listedAt = 0;
  /** Another one after each choice of the guest. */
  private choice = 0;

  constructor() {
    const order$ = this.store
      .select(({ order }) => order.order)
      .pipe(
        filter((order) => !!order),
        takeUntilDestroyed(),
      );
    // Comes before `load()`, during which a time counts as being chosen. Tables and kiosks offer no other time.
    order$
      .pipe(
        pairwise(),
        filter(([before, now]) => !isAtRestaurant(this.mode.mode) && hasPassed(before, now)),
      )
      .subscribe(() => {
        const isChoosing = this.loadingTimeMode() || this.choices.hasUnseen();
        if (!isChoosing) this.messages.fail(refused);
      });
    // The hours depend on the restaurant and the handoff.
    order$
      .pipe(
        distinctUntilChanged(
          (one, other) =>
            one.location.locationID === other.location.locationID &&
            one.handoffType === other.handoffType &&
            this.listsTimesFor(other),
        ),
      )
      .subscribe(() => this.load());
  }

  async load(): Promise<void> {
    const day = readyTimeOf(this.slice().order!);
    this.listedDay = day;
    this.listedAt = Date.now();
    this.selectedDate.set(null);
    this.hasFailed.set(false);
    const loading = this.make([new SetAvailableOrderDays(), new SetAvailableOrderTimes(day, true)]).catch(
      () => this.hasFailed.set(true),
    );
    await this.choices.showFirst(this.choices.follow('suggested time', loading));
  }

  /**
   * The times move on while the page is open, or put aside for hours. The restaurant may have closed meanwhile, or
   * have put its clock forward. If it doesn't offer the chosen time any more, the guest hears of it.
   */
  async keepUp(): Promise<void> {
    if (Date.now() - this.listedAt <= 5 * 60_000 || this.isForAnotherDay()) return;
    this.listedAt = Date.now();
    const { choice } = this;
    await this.store.tryRun(new UpdateToMostCurrentBasket(null));
    // Another tab may have chosen another time.
    const { order: current } = this.slice();
    if (!current) return;
    const chosen = chosenTimeOf(current);
    await this.load();
    const { order } = this.slice();
    if (order && choice === this.choice && chosenTimeOf(order) !== chosen) this.messages.fail(refused);
  }

  /** Throws if the guest has chosen a day on which the order can't be ready, or not at the time that was suggested. */
  check(): void {
    if (this.isForAnotherDay()) throw new ProviderError(this.availableTimes()?.length ? refused : noTimes);
  }

  onASAPSelected(): Promise<void> {
    return this.change('time', null, new SetOrderReadyTime('asap'), refused);
  }

  onDateChange(day: Date): Promise<void> {
    return this.change('day', day, new SetAvailableOrderTimes(day));
  }

  onTimeChange(time: Date): Promise<void> {
    return this.change('time', this.selectedDate(), new SetOrderReadyTime(time), refused);
  }

  /** The order can move to another day by itself, as after closing time. */
  private listsTimesFor(order: Order): boolean {
    const listed = new DateTime(this.listedDay, order.location.utcOffset);
    return !!this.selectedDate() || listed.isSameDay(readyTimeOf(order));
  }

  /** Changes run one at a time. Presses during a change are ignored. */
  private async change(what: 'day' | 'time', day: Date | null, action: object, text?: string): Promise<void> {
    if (this.loadingTimeMode()) return;
    this.choice++;
    const before = this.selectedDate();
    this.selectedDate.set(day);
    this.loadingTimeMode.set(what);
    try {
      await this.choices.follow('time', this.make(action));
      if (day) this.listedDay = day;
    } catch (failure) {
      this.selectedDate.set(before);
      this.messages.fail(text ?? failureText(failure));
    }
    this.loadingTimeMode.set(null);
  }

  /** Also waits for the time that the app suggests for a day. The guest has to see it before paying. */
  private async make(change: object): Promise<void> {
    await this.store.run(change);
    await this.choices.allMade();
  }
}
