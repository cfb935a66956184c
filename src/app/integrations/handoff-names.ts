import { HandoffType } from '@app/records/handoff-type';

/** The names that vendors give to the handoffs. */
const modes: Record<string, string> = {
  pickup: 'pickup',
  curbside: 'curbside',
  delivery: 'delivery',
  dispatch: 'dispatch',
  driveThru: 'drivethru',
  dineIn: 'dinein',
};

export function handoffTypeToHandoffType(handoffType: HandoffType): string {
  return handoffTypeToString(HandoffType[handoffType]);
}

/** `name` is that of a `HandoffType`, such as "driveThru". */
export function handoffTypeToString(name: string): string {
  return modes[name] ?? 'pickup';
}

export function handoffTypeToHandoffTypeReverse(mode: string): HandoffType {
  const name = Object.keys(modes).find((key) => modes[key] === mode) ?? 'pickup';
  return HandoffType[name as keyof typeof HandoffType];
}
