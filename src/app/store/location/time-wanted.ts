import { currentTime } from '@app/core/time/current-time';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';

const minute = 60_000;

/** The earliest time for a delivery: now, or when the restaurant next delivers. */
export function calculateTimeWanted(
  { deliveryHours, dispatchHours }: Location,
  handoffType: HandoffType.delivery | HandoffType.dispatch,
  now = currentTime(),
): Date {
  const hours = handoffType === HandoffType.delivery ? deliveryHours : dispatchHours;
  const next = hours?.find(({ end }) => end > now);
  return next && now < next.start ? openingTime(next.start, now) : now;
}

/** Whether an order for now would be brought at once. */
export function deliversNow(location: Location, now = currentTime()): boolean {
  const { supportsAsapOrders, supportsDelivery, supportsDispatch } = location;
  const ofDrivers = (supportsDelivery && location.deliveryHours) || [];
  const ofCouriers = (supportsDispatch && location.dispatchHours) || [];
  return (
    supportsAsapOrders && [...ofDrivers, ...ofCouriers].some(({ start, end }) => start <= now && now < end)
  );
}

/** If the restaurant opens soon, the kitchen still needs its 45 minutes. */
function openingTime(start: Date, now: Date): Date {
  return new Date(Math.max(start.getTime(), now.getTime() + 45 * minute));
}
