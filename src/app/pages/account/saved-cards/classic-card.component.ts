import { DatePipe } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { currentTime } from '@app/core/time/current-time';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SavedCard } from '@app/records/saved-card';

/** By what a vendor's word for the brand contains. */
const brands = {
  Visa: { picture: 'visa', name: 'Visa' },
  'Master Card': { picture: 'mastercard', name: 'Master Card' },
  Discover: { picture: 'discover', name: 'Discover' },
  Amex: { picture: 'amex', name: 'American Express' },
};

/** A saved card as a plain tile. It also shows whether the card has expired. */
@Component({
  selector: 'app-classic-card',
  imports: [AmountPipe, DatePipe],
  templateUrl: './classic-card.component.html',
  styleUrl: './classic-card.component.scss',
  host: {
    'animate.leave': 'leaving',
    '[class.default]': 'card().isDefault',
    '[class.expired]': 'isExpired()',
  },
})
export class ClassicCardComponent {
  readonly card = input.required<SavedCard>();

  readonly clickedDeleteCard = output<void>();
  readonly clickedDefaultCard = output<void>();

  private readonly openedAt = currentTime();

  /** A card is valid until the last day of its month. */
  protected readonly isExpired = computed(() => {
    const { cardExpiration } = this.card();
    if (!cardExpiration) return false;
    return this.openedAt >= new Date(cardExpiration.getFullYear(), cardExpiration.getMonth() + 1);
  });
  protected readonly brand = computed(
    () => Object.entries(brands).find(([word]) => this.card().type.includes(word))?.[1],
  );
}
