import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Which sections of the app's lists are open, by names of their own. */
@Injectable({ providedIn: 'root' })
export class ExpandStateService {
  /** The names of sections as they open and close. */
  readonly expand$ = new Subject<string>();
  private readonly expanded = new Set<string>();

  isExpanded(key: string): boolean {
    return this.expanded.has(key);
  }

  setExpanded(key: string, isExpanded: boolean): void {
    if (isExpanded) this.expanded.add(key);
    else this.expanded.delete(key);
    this.expand$.next(key);
  }
}
