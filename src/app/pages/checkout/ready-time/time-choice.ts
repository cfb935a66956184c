import { isSameMinute } from '@app/core/time/same-minute';
import { DateTime } from '@app/core/time/date-time';
import { Order } from '@app/integrations/records/order';

export interface Choice {
  time: Date;
  isChosen: boolean;
}

/** How many buttons stand side by side in a window of this width. Times are short. */
export function columnsOf(what: 'days' | 'times', width: number): number {
  if (width > 1200) return 4;
  return width > (what === 'days' ? 768 : 391) ? 3 : 2;
}

/** As many as there is room for, or all where the chosen one would be hidden. */
export function shownChoices(choices: Choice[], isExpanded: boolean, room: number) {
  const isHidden = choices.findIndex(({ isChosen }) => isChosen) >= room;
  return {
    shown: isExpanded || isHidden ? choices : choices.slice(0, room),
    hasMore: choices.length > room && !isHidden,
  };
}

/** The restaurant can begin right away, and the guest looks at today. */
export function canBeAsap({ location, earliestReadyTimestamp: earliest }: Order, shownDay: Date): boolean {
  if (!location.supportsAsapOrders || !location.isOpen || !earliest) return false;
  const first = new DateTime(earliest, location.utcOffset);
  return first.isSameDay(shownDay) && first.isSameDay(new Date());
}

/** The times to plan ahead for. The earliest one is what "ASAP" stands for. */
export function plannedTimes({ location, earliestReadyTimestamp }: Order, times: Date[]): Date[] {
  if (!location.supportsAdvancedOrders) return [];
  return times.filter((time) => !isSameMinute(time, earliestReadyTimestamp));
}
