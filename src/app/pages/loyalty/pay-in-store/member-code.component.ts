/*
 * Draws the member's code as a QR code or a barcode, in the form that the loyalty vendor's rule
 * asks for. The rule is loaded on demand from the vendor's facts and run with the CMS service.
 * Until it answers, or if it fails, the standard applies. Its mode feeds the displayed mode, which
 * a tap can override, and the texts to draw come from the user input.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { loadPart } from '@app/core/network/load-part';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { MemberCode } from '@app/core/providers/member-code';
import { BarcodeComponent } from '@app/core/ui/barcode.component';
import { QrCodeComponent } from '@app/core/ui/qr-code.component';
import { CodeDisplayMode } from '@app/records/code-display-mode';
import { User } from '@app/records/user';
import { catchError, of, switchMap } from 'rxjs';

const { none, qr, barcode } = CodeDisplayMode;
/**
 * It sets no isFixed, so a member under the standard can switch to the barcode and back.
 */
const standard: MemberCode = { mode: qr };

/** The member's code for the till. A tap switches between the QR code and the barcode if the brand allows it. */
@Component({
  selector: 'app-member-code',
  imports: [BarcodeComponent, QrCodeComponent],
  template: `
    @if (displayMode() !== none) {
      <button
        type="button"
        [attr.aria-label]="displayMode() === qr ? 'QR code, show the barcode' : 'Barcode, show the QR code'"
        [disabled]="!canSwitch()"
        (click)="switchDisplayMode()"
      >
        @if (displayMode() === qr) {
          @if (user().userAsQrCode; as text) {
            <app-qr-code correction="high" [text]="text" [size]="160" />
          }
        } @else if (user().userAsBarcode; as text) {
          <app-barcode [text]="text" [barWidth]="2" [height]="140" [showText]="false" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      max-width: 100%;
    }

    button {
      max-width: 100%;
      padding: 0;
      border: 0;
      background: none;
    }
  `,
})
export class MemberCodeComponent {
  readonly user = input.required<User>();

  private readonly cms = inject(DirectusService);
  protected readonly none = none;
  protected readonly qr = qr;

  /** How the loyalty vendor draws codes. Vendors without a rule of their own use QR codes. */
  private readonly code = toSignal(
    toObservable(inject(LoyaltyService).facts).pipe(
      switchMap(({ memberCode }) =>
        memberCode ? loadPart(memberCode).pipe(switchMap((rule) => rule(this.cms))) : of(standard),
      ),
      catchError(() => of(standard)),
    ),
    { initialValue: standard },
  );
  /**
   * Writable, but tied to the rule: a tap changes it locally, and a new rule result puts the
   * vendor's mode back, even if the member had switched before.
   */
  protected readonly displayMode = linkedSignal(() => this.code().mode);
  /**
   * Mode none leaves nothing to switch, and isFixed pins the vendor's choice. The template
   * disables the button by the same test.
   */
  readonly canSwitch = () => this.displayMode() !== none && !this.code().isFixed;

  protected switchDisplayMode(): void {
    this.displayMode.update((mode) => (mode === qr ? barcode : qr));
  }
}
