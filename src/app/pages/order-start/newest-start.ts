import { Observable, Subject, firstValueFrom, takeUntil } from 'rxjs';

/** If the guest starts several orders, only the newest start counts. */
export class NewestStart {
  private readonly another$ = new Subject<void>();
  private current: { wanted: string; end: Promise<void> } | null = null;

  /** If the same start is already running, this waits for it. Any other running start is ended silently. */
  begin(wanted: string, steps: () => Promise<void>): Promise<void> {
    if (this.current?.wanted === wanted) return this.current.end;
    this.giveUp();
    const end = Promise.race([steps(), firstValueFrom(this.another$)]).finally(() => {
      if (this.current?.end === end) this.current = null;
    });
    this.current = { wanted, end };
    return end;
  }

  /** Silently ends the running start before its next step. */
  giveUp(): void {
    this.another$.next();
  }

  /** Runs one step of a start. If the start has been ended, nothing follows the step. */
  step<T>(step$: Observable<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      step$.pipe(takeUntil(this.another$)).subscribe({ next: resolve, error: reject });
    });
  }
}
