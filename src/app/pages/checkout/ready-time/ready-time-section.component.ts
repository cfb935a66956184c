import { Component, computed, inject, signal } from '@angular/core';
import { DateTime } from '@app/core/time/date-time';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { AppStore } from '@app/store/catalogue/app-store';
import { SectionFrameComponent } from '../section-frame.component';
import { ReadyTimeService } from './ready-time.service';
import { canBeAsap, collapsedCount, isSameMinute, plannedTimes, shownEntries } from './time-choice';

/** Asks when the order is to be ready, on the restaurant's clock. */
@Component({
  selector: 'app-ready-time-section',
  imports: [LocalTimePipe, SectionFrameComponent],
  templateUrl: './ready-time-section.component.html',
  styleUrl: './ready-time-section.component.scss',
  host: { '(window:resize)': 'width.set(innerWidth())' },
})
export class ReadyTimeSectionComponent {
  protected readonly readyTime = inject(ReadyTimeService);

  protected readonly order = inject(AppStore).selectSignal(({ order }) => order.order);
  protected readonly innerWidth = () => window.innerWidth;
  protected readonly width = signal(this.innerWidth());
  protected readonly showDays = signal(false);
  protected readonly showTimes = signal(false);

  private readonly shownDay = computed(() => {
    const { isASAP, earliestReadyTimestamp, orderReadyTimestamp } = this.order()!;
    return (
      this.readyTime.selectedDate() ?? (isASAP ? earliestReadyTimestamp : orderReadyTimestamp) ?? new Date()
    );
  });

  protected readonly days = computed(() => {
    const shown = new DateTime(this.shownDay(), this.order()!.location.utcOffset);
    return this.toChoice(
      this.readyTime.availableDates().map((time) => ({ time, isChosen: shown.isSameDay(time) })),
      this.showDays(),
    );
  });

  protected readonly isAsapOffered = computed(() => canBeAsap(this.order()!, this.shownDay()));
  protected readonly times = computed(() => {
    const { isASAP, orderReadyTimestamp } = this.order()!;
    const times = plannedTimes(this.order()!, this.readyTime.availableTimes() ?? []);
    return this.toChoice(
      times.map((time) => ({ time, isChosen: !isASAP && isSameMinute(time, orderReadyTimestamp) })),
      this.showTimes(),
    );
  });

  private toChoice(entries: { time: Date; isChosen: boolean }[], isExpanded: boolean) {
    const chosen = entries.findIndex(({ isChosen }) => isChosen);
    return {
      shown: shownEntries(entries, isExpanded, chosen, this.width()),
      hasMore: chosen < collapsedCount(this.width()) && entries.length > collapsedCount(this.width()),
    };
  }
}
