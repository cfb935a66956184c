import { ChangeDetectorRef, DestroyRef, effect, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { Subscription } from 'rxjs';

/**
 * Forms have no signals. A component that shows something of a form calls this in its constructor, and is drawn anew
 * whenever the form changes: `drawWith(this.form)`.
 */
export function drawWith(...forms: AbstractControl[]): void {
  const component = inject(ChangeDetectorRef);
  for (const form of forms) {
    form.events.pipe(takeUntilDestroyed()).subscribe(() => component.markForCheck());
  }
}

/** The same for a form that another component hands over: `drawWithLatest(this.form)`. */
export function drawWithLatest(form: () => AbstractControl): void {
  const follow = formFollower();
  effect(() => follow(form()));
}

/** The same where no signal tells which form it is: give the current one to the answer. */
export function formFollower(): (form: AbstractControl | null | undefined) => void {
  const component = inject(ChangeDetectorRef);
  let current: AbstractControl | null | undefined;
  let changes: Subscription | undefined;
  inject(DestroyRef).onDestroy(() => changes?.unsubscribe());
  return (form) => {
    if (form === current) return;
    current = form;
    changes?.unsubscribe();
    changes = form?.events.subscribe(() => component.markForCheck());
  };
}
