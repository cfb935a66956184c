import { currentTime } from '@app/core/time/current-time';

/** 202405012205, in UTC. */
export function toPickupTime(time: Date): string {
  return time.toISOString().replaceAll(/\D/g, '').slice(0, 12);
}

/** 2024-05-01T22:05:00Z */
export function toUTCText(time = currentTime()): string {
  return time.toISOString().replace(/\.\d+/, '');
}

/** The vendor leaves out the zone, which is always UTC. */
export function fromUTCText(text: string): Date {
  return new Date(/(Z|[+-]\d\d:?\d\d)$/.test(text) ? text : `${text}Z`);
}
