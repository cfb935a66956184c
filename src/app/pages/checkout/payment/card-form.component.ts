/*
 * Prepares what the template shows around the inputs of a new card: messages, logo, code name and
 * whether an address is needed. The state of the choice lives in PaymentChoiceService, so the
 * values here are derived from its signals and the store and follow them.
 */
import { Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { ModeService } from '@app/core/mode/mode.service';
import { cardErrors } from './card-errors';
import { PaymentChoiceService } from './payment-choice.service';
import { shortenExpiration } from './shorten-expiration';

/**
 * File names below assets/img without their ending, by the type of the brand.
 */
const logos = {
  visa: 'Visa',
  mastercard: 'Mastercard',
  'american-express': 'Amex',
  discover: 'Discover',
};

/** The app's own form for a new card, for vendors that take card numbers from the app. */
@Component({
  selector: 'app-card-form',
  imports: [FieldComponent, InputDirective, MaskDirective, ReactiveFormsModule],
  templateUrl: './card-form.component.html',
  styleUrl: './card-form.component.scss',
})
export class CardFormComponent {
  protected readonly shortenExpiration = shortenExpiration;
  protected readonly choice = inject(PaymentChoiceService);
  private readonly isAtTable = inject(ModeService).mode === 'tableside';
  protected readonly errors = computed(() => cardErrors(this.choice.zip().label, this.isAtTable));
  protected readonly needsAddress = inject(AppStore).selectSignal(
    ({ order }) => !!order.order?.requiresFullBillingAddress,
  );
  /**
   * For American Express this gives "assets/img/Amex.svg" with the code "CID". Without a
   * recognised brand it stays undefined.
   */
  protected readonly brand = computed(() => {
    const brand = this.choice.cardBrand();
    return brand && { logo: `assets/img/${logos[brand.type]}.svg`, name: brand.name, code: brand.code };
  });
}
