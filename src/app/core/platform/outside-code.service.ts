import { ErrorHandler, Injectable, inject } from '@angular/core';

/** Calls trackers, which are scripts and plugins of others. What the guest does goes on if one of them fails. */
@Injectable({ providedIn: 'root' })
export class OutsideCodeService {
  private readonly errors = inject(ErrorHandler);
  private readonly faults: Record<string, unknown> = {};

  run(call: () => void): void {
    try {
      call();
    } catch (fault) {
      // The error monitoring reports the same object only once.
      this.errors.handleError((this.faults[`${fault}`] ??= fault));
    }
  }
}
