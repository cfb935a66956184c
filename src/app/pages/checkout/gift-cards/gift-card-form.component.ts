/*
 * Connects the gift card template with the services that hold the applied cards, the typed form,
 * the payment choice and the contact data. The one action it handles itself is the picking of a
 * saved card, which is applied at once if the order's location can split payments.
 */
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { ModeService } from '@app/core/mode/mode.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { ContactService } from '../contact/contact.service';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { GiftCardsService } from './gift-cards.service';

/**
 * Up to two gift cards with their balances. If payments can't be split there is only one, which needn't be
 * applied first.
 */
@Component({
  selector: 'app-gift-card-form',
  imports: [
    AmountPipe,
    BusyButtonComponent,
    FieldComponent,
    InputDirective,
    MaskDirective,
    ReactiveFormsModule,
  ],
  templateUrl: './gift-card-form.component.html',
  styleUrl: './gift-card-form.component.scss',
})
export class GiftCardFormComponent {
  protected readonly gifts = inject(GiftCardsService);
  protected readonly choice = inject(PaymentChoiceService);
  protected readonly contact = inject(ContactService);
  protected readonly order = inject(AppStore).selectSignal(({ order }) => order.order);

  private readonly mode = inject(ModeService);

  protected get fullStop(): string {
    return this.mode.mode === 'desktop' ? '.' : '';
  }

  protected chooseSaved(): void {
    // Reads the choice from the form, so the control must already hold the new ID when this is
    // called. Without split payments the ID just stays there. The promise needn't be awaited,
    // since applyGiftCard reports its failures as messages.
    const { savedCardID } = this.gifts.giftCardForm.getRawValue();
    if (this.order()?.location.supportsSplitPayments) this.gifts.applyGiftCard(savedCardID);
  }
}
