import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SectionComponent } from '@app/core/ui/section.component';
import { AppStore } from '@app/actions/app-store';
import { TransferStoredValueToLoyaltyAccount } from '@app/actions/user.actions';

const required = () => new FormControl('', { nonNullable: true, validators: Validators.required });

/** Moves a gift card's balance into the loyalty account. */
@Component({
  selector: 'app-gift-balance-transfer-section',
  imports: [
    AmountPipe,
    BusyButtonComponent,
    FieldComponent,
    InputDirective,
    ReactiveFormsModule,
    RouterLink,
    SectionComponent,
  ],
  template: `
    @if (isOffered()) {
      <app-section heading="Already Have a Gift Card?">
        <i icon class="bi bi-wallet2" aria-hidden="true"></i>
        <a action class="ov-pill" routerLink="/rewards/balance-reload">Add Funds</a>
        @if (balances(); as balances) {
          <p>
            Current Balance: <b>{{ balances.storedValueCents ?? 0 | amount }}</b>
          </p>
        }
        <p>
          Transfer your eGift or physical gift card below for use in-store and online. By transferring your
          gift card(s), your physical/eGift card balance will be $0.00 and all funds will be available on your
          account.
        </p>
        <form [formGroup]="cardNumberForm" (submit)="$event.preventDefault(); startTransfer()">
          <app-field label="Card Number" [errors]="{ required: 'Card number required' }">
            <input appInput autocomplete="off" inputmode="numeric" formControlName="cardNumber" />
          </app-field>
          <app-field label="Pin Number" [errors]="{ required: 'PIN required' }">
            <input appInput autocomplete="off" inputmode="numeric" formControlName="pinNumber" />
          </app-field>
          <button class="ov-primary-btn" [appBusy]="isTransferLoading()">Transfer</button>
          @if (errorMessage()) {
            <p role="alert">{{ errorMessage() }}</p>
          }
          @if (successMessage()) {
            <p role="status">{{ successMessage() }}</p>
          }
        </form>
      </app-section>
    }
  `,
  styleUrl: './short-form.scss',
})
export class GiftBalanceTransferSectionComponent {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);

  protected readonly isOffered = this.store.selectSignal(
    ({ user }) => user.allowsTransferToLoyalty && !!user.rewards,
  );
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  protected readonly cardNumberForm = new FormGroup({ cardNumber: required(), pinNumber: required() });
  protected readonly isTransferLoading = signal(false);
  protected readonly errorMessage = signal('');
  protected readonly successMessage = signal('');

  protected async startTransfer(): Promise<void> {
    if (this.isTransferLoading()) return;
    this.errorMessage.set('');
    this.cardNumberForm.markAllAsTouched();
    if (this.cardNumberForm.invalid) {
      this.fail('Please enter a valid card number and pin');
      return;
    }
    const { cardNumber, pinNumber: cardPin } = this.cardNumberForm.getRawValue();
    this.isTransferLoading.set(true);
    try {
      await this.store.run(new TransferStoredValueToLoyaltyAccount({ cardNumber, cardPin, balance: null }));
      this.toast.success('Balance Transferred');
      this.successMessage.set('Balance Transfer Successful');
      setTimeout(() => this.successMessage.set(''), 5000);
      this.cardNumberForm.reset();
    } catch (failure) {
      this.fail(failureText(failure, 'Transfer Unsuccessful'));
    }
    this.isTransferLoading.set(false);
  }

  private fail(message: string): void {
    this.errorMessage.set(message);
    this.toast.danger(message);
  }
}
