/*
 * Greets the member and takes a receipt code, which it emits without redeeming it. Submitting is
 * handled in the template: `preventDefault()` keeps the browser from reloading the page, and an
 * empty field emits nothing. Whoever listens to `qrEmitter` decides what a code leads to,
 * including whether the card closes.
 */
import { Component, inject, input, output } from '@angular/core';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { Location } from '@app/integrations/records/location';
import { Order } from '@app/integrations/records/order';
import { User } from '@app/integrations/records/user';

/** The member's card on the phone. For now it only takes the codes of receipts. */
@Component({
  selector: 'app-pay-in-store',
  imports: [FieldComponent, InputDirective],
  template: `
    <header>
      <h1>Hello, {{ displayUser().firstName }}</h1>
      <button type="button" class="ov-icon-btn" aria-label="Close" (click)="sheets.close()">
        <i class="bi bi-x-circle" aria-hidden="true"></i>
      </button>
    </header>
    <p>Your code for the register is on its way to this page. Until then, earn points with your receipt.</p>
    <form (submit)="$event.preventDefault(); code.value && qrEmitter.emit(code.value)">
      <app-field label="Receipt code">
        <input #code appInput autocomplete="off" />
      </app-field>
      <button class="ov-primary-btn">Apply</button>
    </form>
  `,
  styles: `
    :host {
      gap: var(--ov-space-3);
      justify-content: flex-start;
      padding: calc(var(--ov-space-2) + env(safe-area-inset-top)) var(--ov-space-3);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    form {
      display: grid;
      gap: var(--ov-space-1);
    }
  `,
})
export class PayInStoreComponent {
  /**
   * Required, because the greeting reads `firstName` as soon as the card is rendered.
   */
  readonly displayUser = input.required<User>();
  /**
   * Null stands for a member without an order, and is also the value if the input is left out.
   */
  readonly displayOrder = input<Order | null>(null);
  readonly displayLoc = input<Location>();
  readonly isCheckin = input(false);
  /** Emits the codes that the member types. */
  readonly qrEmitter = output<string>();

  /**
   * Used here for the Close button alone. After a code, closing is left to the listener, since
   * only it learns whether the code was valid.
   */
  protected readonly sheets = inject(SheetService);
}
