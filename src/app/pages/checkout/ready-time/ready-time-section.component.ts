/*
 * Derives what the template shows from the order in the store and from the lists in
 * `ReadyTimeService`. Everything hangs on computed signals, so marking another day moves the
 * chosen day, the offer of "as soon as possible" and the times together. The only state held here
 * is whether all days or all times are unfolded. An order must exist before these values are read.
 * While the component lives, it also prompts the service to renew its lists.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileService } from '@app/core/mode/mobile.service';
import { DateTime } from '@app/core/time/date-time';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { isSameMinute } from '@app/core/time/same-minute';
import { AppStore } from '@app/actions/app-store';
import { filter, fromEvent, interval, merge } from 'rxjs';
import { PlaceOrderService } from '../place-order/place-order.service';
import { SectionFrameComponent } from '../section-frame.component';
import { ReadyTimeService, noTimes } from './ready-time.service';
import { canBeAsap, columnsOf, plannedTimes, readyTimeOf, shownChoices } from './time-choice';

/** Asks for the time at which the order should be ready, on the restaurant's clock. */
@Component({
  selector: 'app-ready-time-section',
  imports: [LocalTimePipe, SectionFrameComponent],
  templateUrl: './ready-time-section.component.html',
  styleUrl: './ready-time-section.component.scss',
  host: {
    '[style.--day-columns]': 'dayColumns()',
    '[style.--time-columns]': 'timeColumns()',
  },
})
export class ReadyTimeSectionComponent {
  protected readonly readyTime = inject(ReadyTimeService);
  private readonly placeOrder = inject(PlaceOrderService);

  protected readonly order = inject(AppStore).selectSignal(({ order }) => order.order);
  private readonly width = inject(MobileService).width;
  protected readonly dayColumns = computed(() => columnsOf('days', this.width()));
  protected readonly timeColumns = computed(() => columnsOf('times', this.width()));
  /** Shows all days. Otherwise only two rows are visible. */
  protected readonly showDays = signal(false);
  protected readonly showTimes = signal(false);

  protected readonly noTimes = noTimes;
  /**
   * The service leaves `selectedDate()` null while the order's own day is shown, so the order's
   * ready time steps in.
   */
  private readonly shownDay = computed(() => this.readyTime.selectedDate() ?? readyTimeOf(this.order()!));

  /** Restaurants that only take orders for the present have no days to choose. */
  protected readonly hasDays = computed(
    () => this.readyTime.availableDates()?.length ?? this.order()!.location.supportsAdvancedOrders,
  );
  protected readonly days = computed(() => {
    // With the restaurant's offset, days are compared on its calendar and not on that of the
    // guest's browser.
    const shown = new DateTime(this.shownDay(), this.order()!.location.utcOffset);
    const days = (this.readyTime.availableDates() ?? []).map((time) => ({
      time,
      isChosen: shown.isSameDay(time),
    }));
    return shownChoices(days, this.showDays(), this.dayColumns() * 2);
  });

  protected readonly isAsapOffered = computed(() => canBeAsap(this.order()!, this.shownDay()));
  /** Just before midnight there is nothing to choose where orders are only taken for now: they are ready tomorrow. */
  protected readonly hasTimes = computed(() => {
    // `hasDays()` is 0 for an empty list. It falls back on `supportsAdvancedOrders` only while the
    // days are null.
    const { supportsAdvancedOrders, supportsAsapOrders } = this.order()!.location;
    return supportsAdvancedOrders || (supportsAsapOrders && (this.hasDays() || this.isAsapOffered()));
  });
  protected readonly times = computed(() => {
    const { isASAP, orderReadyTimestamp } = this.order()!;
    const available = this.readyTime.availableTimes() ?? [];
    // An order for as soon as possible has a ready time too. Without the check of `isASAP`, a
    // planned time in the same minute would be marked as chosen as well.
    const times = plannedTimes(this.order()!, available, this.shownDay()).map((time) => ({
      time,
      isChosen: !isASAP && isSameMinute(time, orderReadyTimestamp),
    }));
    // "As soon as possible" takes up one place in the two rows: with four columns, 4 * 2 - 1
    // leaves room for seven times.
    const room = this.timeColumns() * 2 - (this.isAsapOffered() ? 1 : 0);
    return shownChoices(times, this.showTimes(), room);
  });

  constructor() {
    // The interval serves a page that stays open, the event one that comes back into view. Most
    // ticks cost nothing, since `keepUp()` returns early until five minutes have passed. Nothing
    // is renewed while an order is being placed, as loading can change its time.
    merge(interval(60_000), fromEvent(document, 'visibilitychange'))
      .pipe(
        filter(() => !document.hidden && !this.placeOrder.isBusy()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.readyTime.keepUp());
  }
}
