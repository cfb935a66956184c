/*
 * Shows one reward's redemption code in a dialog, as text and, if possible, as a QR code or
 * barcode. The code and its deadline are derived from the `reward` input, while the way to draw
 * the code is loaded separately through the loyalty facts. The text therefore doesn't wait for the
 * drawing. Once the deadline has passed, only a heading that says so is left. Giving dollars back
 * is left to the parent, which hears of the click through an output.
 */
import { DatePipe, LowerCasePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { loadPart } from '@app/core/network/load-part';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { BarcodeComponent } from '@app/core/ui/barcode.component';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { QrCodeComponent } from '@app/core/ui/qr-code.component';
import { CodeDisplayMode } from '@app/records/code-display-mode';
import { Reward } from '@app/records/reward';
import { catchError, map, of, switchMap } from 'rxjs';

/** Shows the code of a reward for the till. */
@Component({
  selector: 'app-in-store-redemption',
  imports: [BarcodeComponent, BusyButtonComponent, DatePipe, DialogComponent, LowerCasePipe, QrCodeComponent],
  template: `
    @if (isExpired()) {
      <app-dialog heading="Reward Expired" />
    } @else {
      <app-dialog [heading]="reward().name">
        <p>Scan or provide this code at the register to redeem your reward</p>
        @if (code(); as code) {
          <div class="code">
            @switch (displayMode()) {
              @case (modes.qr) {
                <app-qr-code [text]="code" [size]="150" />
              }
              @case (modes.barcode) {
                <app-barcode [text]="code" [barWidth]="2" [height]="100" [showText]="false" />
              }
            }
            <b>{{ code }}</b>
          </div>
        }
        @if (deadline(); as deadline) {
          <p>
            Please Redeem By:<br />
            <b>{{ deadline | date: 'MMM d hh:mm' }} {{ deadline | date: 'a' | lowercase }}</b>
          </p>
        }
        <p>You can activate a new code by clicking 'Redeem' again</p>
        @if (reward().isDollarReward) {
          <footer>
            <button
              type="button"
              class="ov-secondary-btn"
              [appBusy]="false"
              (click)="clickedVoidPoints.emit()"
            >
              Return Dollars to Banked Total
            </button>
          </footer>
        }
      </app-dialog>
    }
  `,
  styles: `
    .code {
      display: grid;
      gap: var(--ov-space-1);
      justify-items: center;
      padding: var(--ov-space-1);
      border-radius: var(--ov-radius);
      background: #fff;
      color: #000;
    }

    .code b {
      font-size: 1.5rem;
      letter-spacing: 0.05em;
      overflow-wrap: anywhere;
    }
  `,
})
export class InStoreRedemptionComponent {
  readonly reward = input.required<Reward>();
  /** The member wants the dollars back that the reward was made of. */
  readonly clickedVoidPoints = output<void>();

  /**
   * Kept as a field because the loaded rule asks for it in a later callback, where `inject()`
   * would throw.
   */
  private readonly directus = inject(DirectusService);

  protected readonly modes = CodeDisplayMode;
  protected readonly displayMode = toSignal(
    toObservable(inject(LoyaltyService).facts).pipe(
      switchMap(({ redeemsAtRegister, memberCode }) =>
        redeemsAtRegister && memberCode
          ? loadPart(memberCode).pipe(switchMap((rule) => rule(this.directus)))
          : of(null),
      ),
      catchError(() => of(null)),
      map((code) => code?.mode),
    ),
  );
  /** Some vendors send it as a number. */
  protected readonly code = computed(() => String(this.reward().redemptionInfo?.redemptionCode ?? ''));

  /**
   * A fixed date wins over a number of hours. With `expiryHours` of 2 and no date, the deadline is
   * 7,200,000 ms from now. The computed value is cached, so those hours count from the first read
   * and don't start again with each rendering. Missing or zero hours give no deadline.
   */
  protected readonly deadline = computed(() => {
    const { expiryDate, expiryHours } = this.reward().redemptionInfo ?? {};
    return expiryDate ?? (expiryHours ? new Date(Date.now() + expiryHours * 3600_000) : null);
  });
  /**
   * A reward without a deadline never counts as expired. The exact moment of the deadline already
   * does.
   */
  protected readonly isExpired = computed(() => {
    const deadline = this.deadline();
    return !!deadline && deadline.getTime() <= Date.now();
  });
}
