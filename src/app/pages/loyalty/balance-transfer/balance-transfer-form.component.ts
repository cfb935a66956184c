/*
 * Takes a card number and PIN, and asks the store to transfer that card's balance to the member's
 * account. `startTransfer` clears the old messages, checks the form, runs the action and reports
 * the outcome both in the form and as a toast. Failures of either kind, a form left incomplete or
 * a refused transfer, go through `fail`.
 */
import { Component, inject, signal } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { withoutMask } from '@app/core/forms/mask';
import { requiredText } from '@app/core/forms/validators';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { TransferStoredValueToLoyaltyAccount } from '@app/actions/user.actions';

/** Moves a gift card's balance into the loyalty account. */
@Component({
  selector: 'app-balance-transfer-form',
  imports: [BusyButtonComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <form [formGroup]="cardNumberForm" (submit)="$event.preventDefault(); startTransfer()">
      <app-field label="Card Number" [errors]="{ required: 'Card number required' }">
        <input appInput autocomplete="off" inputmode="numeric" formControlName="cardNumber" />
      </app-field>
      <app-field label="Pin Number" [errors]="{ required: 'PIN required' }">
        <input appInput autocomplete="off" inputmode="numeric" formControlName="pinNumber" />
      </app-field>
      <button class="ov-primary-btn" [appBusy]="isLoading()">Transfer</button>
      @if (errorMessage()) {
        <p role="alert">{{ errorMessage() }}</p>
      }
      @if (successMessage()) {
        <p role="status">{{ successMessage() }}</p>
      }
    </form>
  `,
  styles: `
    :host {
      display: block;
      max-width: 440px;
    }

    form {
      display: grid;
      gap: var(--ov-space-2);
      margin-top: var(--ov-space-2);
    }

    p {
      margin: 0;
    }
  `,
})
export class BalanceTransferFormComponent {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);

  protected readonly cardNumberForm = new FormGroup({
    cardNumber: requiredText(),
    pinNumber: requiredText(),
  });
  protected readonly isLoading = signal(false);
  protected readonly errorMessage = signal('');
  protected readonly successMessage = signal('');
  /**
   * Kept so that the next attempt can cancel it. Otherwise the timer of a first transfer could
   * wipe the message of a second one made within five seconds.
   */
  private successTimer?: ReturnType<typeof setTimeout>;

  protected async startTransfer(): Promise<void> {
    // A submit can also come from the Enter key, so a running transfer is guarded here and not
    // just by the button.
    if (this.isLoading()) return;
    this.errorMessage.set('');
    this.successMessage.set('');
    clearTimeout(this.successTimer);
    // Makes the fields show their own errors even if the member never entered them.
    this.cardNumberForm.markAllAsTouched();
    if (this.cardNumberForm.invalid) {
      this.fail('Please enter a valid card number and pin');
      return;
    }
    const typed = this.cardNumberForm.getRawValue();
    // The number loses its mask and the PIN its outer spaces, so " 1234 " is sent as "1234".
    const [cardNumber, cardPin] = [withoutMask(typed.cardNumber), typed.pinNumber.trim()];
    this.isLoading.set(true);
    try {
      // The form doesn't ask for the balance, so it is passed as null.
      await this.store.run(new TransferStoredValueToLoyaltyAccount({ cardNumber, cardPin, balance: null }));
      this.toast.success('Balance Transferred');
      this.successMessage.set('Balance Transfer Successful');
      this.successTimer = setTimeout(() => this.successMessage.set(''), 5000);
      // Only a success empties the fields. After a failure the typed values stay, ready to be
      // corrected.
      this.cardNumberForm.reset();
    } catch (failure) {
      this.fail(failureText(failure, 'Transfer Unsuccessful'));
    }
    // Both outcomes get here, because the `catch` doesn't throw again.
    this.isLoading.set(false);
  }

  private fail(message: string): void {
    this.errorMessage.set(message);
    this.toast.danger(message);
  }
}
