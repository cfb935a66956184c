import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';

/**
 * For the constructor of what returns the focus to its button. Safari then draws the ring for the keyboard around the
 * button, also if the guest only taps.
 */
export function ringOnlyForKeys(): void {
  const presses$ = ['pointerdown', 'keydown'].map((type) => fromEvent(document, type, { capture: true }));
  merge(...presses$)
    .pipe(takeUntilDestroyed())
    .subscribe(({ type }) => document.documentElement.classList.toggle('ov-tapped', type === 'pointerdown'));
}
