import { Observable, Subject, finalize, firstValueFrom, take, takeUntil } from 'rxjs';

/** If the guest starts several orders, only the newest start counts. */
export class NewestStart {
  private readonly another$ = new Subject<void>();
  private current: { wanted: string; end: Promise<void> } | null = null;
  /** Takes back the running step. */
  private undo: (() => void) | null = null;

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

  /** Ends the running start as if it had never begun. After its last step it is too late for that. */
  cancel(): void {
    const { undo } = this;
    if (!undo) return;
    this.giveUp();
    undo();
  }

  /** Runs one step of a start. If the start has been ended, nothing follows the step. */
  step<T>(step$: Observable<T>, undo = () => {}): Promise<T> {
    this.undo = undo;
    const end = finalize<T>(() => (this.undo = null));
    return new Promise((resolve, reject) => {
      step$.pipe(take(1), takeUntil(this.another$), end).subscribe({ next: resolve, error: reject });
    });
  }
}
