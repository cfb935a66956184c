import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { radialGradient } from '@app/core/theme/style';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { SavedCard } from '@app/records/saved-card';
import { AppStore } from '@app/actions/app-store';

/** By what a vendor's word for the brand contains. */
const brands = { visa: 'visa', master: 'mastercard', discover: 'discover', ame: 'amex' };

/** A saved card that looks like one. Only the default card has its colours. */
@Component({
  selector: 'app-credit-card-card',
  imports: [AmountPipe, BusyButtonComponent, DatePipe],
  templateUrl: './credit-card-card.component.html',
  styleUrl: './credit-card-card.component.scss',
  host: { '[class]': 'look()', '[style.background]': 'giftCardColors()' },
})
export class CreditCardCardComponent {
  readonly card = input.required<SavedCard>();
  /** The card's place in its list, from 0. */
  readonly index = input.required<number>();
  readonly isDeleting = input(false);

  readonly clickedDeleteCard = output<void>();
  readonly clickedDefaultCard = output<void>();

  private readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected readonly brand = computed(() => {
    const type = this.card().type.toLowerCase();
    return Object.entries(brands).find(([part]) => type.includes(part))?.[1] ?? null;
  });
  protected readonly look = computed(() => (this.card().isDefault ? this.brand() : 'disabled'));
  protected readonly giftCardColors = computed(() => {
    const { isDefault, isGiftCard } = this.card();
    const colors = this.app().theme?.[0];
    return isDefault && isGiftCard && colors ? radialGradient(colors) : null;
  });
  protected readonly logo = computed(() => this.app().branding?.main_logo?.data.full_url);

  /** The switch shows what is stored, so a choice that fails goes back by itself. */
  protected defaultCardClicked(event: Event): void {
    (event.target as HTMLInputElement).checked = this.card().isDefault;
    this.clickedDefaultCard.emit();
  }
}
