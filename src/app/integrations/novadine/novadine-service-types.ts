/*
 * Translates handoff types to NovaDine's service numbers and back, using one table for both
 * directions.
 */
import { remembered } from '@app/core/storage/remembered';
import { HandoffType } from '@app/records/handoff-type';

const { pickup, curbside, delivery, dispatch, driveThru, dineIn } = HandoffType;

const numbers: Partial<Record<HandoffType, number>> = {
  [pickup]: 2,
  [delivery]: 1,
  [curbside]: 3,
  [dispatch]: 4,
};

/** Drive-thru and dine-in share the number 0. */
export function toServiceTypeID(handoffType: HandoffType): number {
  return numbers[handoffType] ?? 0;
}

export function toHandoffType(serviceTypeID: number): HandoffType {
  const isInside = ['tableside', 'kiosk'].includes(remembered.mode.get() ?? '');
  // A number outside the table, such as 0, finds no match, so the remembered mode decides between
  // dine-in and drive-thru.
  const handoffType = [pickup, delivery, curbside, dispatch].find((each) => numbers[each] === serviceTypeID);
  return handoffType ?? (isInside ? dineIn : driveThru);
}
