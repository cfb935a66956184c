/*
 * Shows a check-in code and keeps it fresh while the component lives. A one-second tick tests
 * whether the stored code is absent or past its expiry, and the change from valid to over starts a
 * check-in. The check-in runs a store action, and the new code comes back through the user state
 * that the template reads. While a request runs, the template hides any older code behind the
 * spinner. Failures become a toast and an event for the parent.
 */
import { DatePipe } from '@angular/common';
import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { AppStore } from '@app/actions/app-store';
import { UserCheckIn } from '@app/actions/user.actions';
import { distinctUntilChanged, filter, interval, map, startWith } from 'rxjs';

/** Checks the member in at the restaurant, and shows the code for the server. */
@Component({
  selector: 'app-check-in',
  imports: [DatePipe, SpinnerComponent],
  template: `
    @if (!isCheckingIn() && checkInCode(); as checkIn) {
      <h1>In-Store Check-In</h1>
      <strong>{{ checkIn.code }}</strong>
      <p><i>Give this code to your server to receive points for this order.</i></p>
      @if (checkIn.expirationDate) {
        <p>
          Code Expires At:<br /><b>{{ checkIn.expirationDate | date: 'short' }}</b>
        </p>
      }
    } @else {
      <app-spinner />
      <p role="status">Checking you in...</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
      place-content: center;
      justify-items: center;
      min-height: 100%;
      text-align: center;
      text-wrap: balance;
    }

    h1 {
      font-size: 1.5rem;
    }

    strong {
      max-width: 100%;
      padding: var(--ov-space-2) var(--ov-space-3);
      border-radius: var(--ov-radius);
      background: #fff;
      color: #000;
      font-size: 64px;
      line-height: 1;
      overflow-wrap: anywhere;
    }

    p {
      margin: 0;
    }
  `,
})
export class CheckInComponent {
  readonly failed = output<void>();

  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly checkInCode = this.store.selectSignal(({ user }) => user.checkInCode);
  protected readonly isCheckingIn = signal(false);

  constructor() {
    // Renews the code when it runs out. If a new one is over at once, the device's clock is ahead, and it stays.
    interval(1000)
      .pipe(
        startWith(0),
        map(() => this.isOver()),
        distinctUntilChanged(),
        filter(Boolean),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.checkIn());
  }

  /**
   * No code counts as over, so a first visit checks in at once, on the tick that startWith gives
   * during construction. A code without an expiry date never runs out.
   */
  private isOver(): boolean {
    const code = this.checkInCode();
    return !code || (!!code.expirationDate && code.expirationDate.getTime() < Date.now());
  }

  private async checkIn(): Promise<void> {
    this.isCheckingIn.set(true);
    try {
      await this.store.run(new UserCheckIn());
    } catch (failure) {
      // The finally block still runs after this return. Without the check, a closed page would
      // show a toast, and emitting from the output of a destroyed component throws.
      if (this.destroyRef.destroyed) return;
      this.toast.danger(failureText(failure));
      this.failed.emit();
    } finally {
      // Cleared after failures too. The tick does not retry a failed check-in, because isOver
      // stays true and distinctUntilChanged lets no repeat through.
      this.isCheckingIn.set(false);
    }
  }
}
