import { formatDate } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';

const hour = 3_600_000;

/** 9:05 PM, as clocks at the restaurant show it. */
@Pipe({ name: 'localTime' })
export class LocalTimePipe implements PipeTransform {
  /** `utcOffset`: the restaurant's, in hours. */
  transform(time: Date, utcOffset: string | undefined): string {
    return formatDate(time.getTime() + Number(utcOffset ?? 0) * hour, 'h:mm a', 'en-US', 'UTC');
  }
}
