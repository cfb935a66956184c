import { Observable, Subject, firstValueFrom, takeUntil } from 'rxjs';

/** Of all the orders that a guest starts, the newest one counts. */
export class NewestStart {
  private readonly another$ = new Subject<void>();
  private current: { wanted: string; end: Promise<void> } | null = null;

  /** The same start once more joins the one under way. Any other takes its place, which ends it without a word. */
  begin(wanted: string, steps: () => Promise<void>): Promise<void> {
    if (this.current?.wanted === wanted) return this.current.end;
    this.giveUp();
    const end = Promise.race([steps(), firstValueFrom(this.another$)]).finally(() => {
      if (this.current?.end === end) this.current = null;
    });
    this.current = { wanted, end };
    return end;
  }

  /** Ends the start under way without a word, and before its next step. */
  giveUp(): void {
    this.another$.next();
  }

  /** One step. Nothing follows it once the start is given up. */
  step<T>(step$: Observable<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      step$.pipe(takeUntil(this.another$)).subscribe({ next: resolve, error: reject });
    });
  }
}
