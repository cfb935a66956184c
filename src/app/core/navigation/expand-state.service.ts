import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Remembers by name which sections of the app's lists are open. */
@Injectable({ providedIn: 'root' })
export class ExpandStateService {
  /** Emits the name of a section when it opens or closes. */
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
