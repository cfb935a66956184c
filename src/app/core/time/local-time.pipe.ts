import { Pipe, PipeTransform } from '@angular/core';
import { DateTime, UtcOffset } from './date-time';

/** Shows a moment as the restaurant's clock does: `{{ time | localTime: location.utcOffset }}` is 9:05 PM. */
@Pipe({ name: 'localTime' })
export class LocalTimePipe implements PipeTransform {
  /** `pattern` is one of Angular's date pipe. */
  transform(time: Date, utcOffset: UtcOffset, pattern = 'h:mm a'): string {
    return new DateTime(time, utcOffset).format(pattern);
  }
}
