/*
 * Lists the member's saved cards and lets them be deleted or made the default. The stored list
 * stays the source of truth; `deleted` and `chosen` lie over it and show a change before the
 * vendor has confirmed it. Both actions follow one path: mark the card, run the store action, and
 * on failure load the list again to see whether the change happened after all. Only if it didn't
 * does the member get an error toast.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { focusPage } from '@app/core/navigation/focus-page';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { SpeechService } from '@app/core/ui/speech.service';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { SavedCard } from '@app/records/saved-card';
import { VendorID } from '@app/records/vendor-id';
import { AppStore } from '@app/actions/app-store';
import { DeleteSavedCard, SaveCardAsDefault, SetSavedCards } from '@app/actions/user.actions';
import { ListSectionComponent } from '../sections/list-section.component';
import { shownList } from '../sections/shown-list';
import { CreditCardCardComponent } from './credit-card-card.component';

/** The cards that the member has paid with, and the money in the loyalty account. */
@Component({
  selector: 'app-saved-cards-section',
  imports: [AmountPipe, CreditCardCardComponent, ListSectionComponent, SkeletonCardComponent],
  template: `
    <app-list-section
      iconKey="payments_navigation_icon"
      icon="bi-wallet2"
      iconText="Payments"
      emptyHeading="You currently have no saved payments."
      emptyText="Your saved payment methods appear here after placing orders."
      [heading]="section()?.section_title || 'Saved Payments'"
      [isPage]="!isResponsive()"
      [list]="list"
    >
      <div class="cards" [class.strip]="isResponsive()">
        @if (list.entries()) {
          @if (storedValueCents() !== null) {
            <div class="balance">
              <b>Loyalty Balance</b>
              <p>
                <small>Balance</small>
                <b>{{ storedValueCents()! | amount }}</b>
              </p>
            </div>
          }
          @for (card of cards(); track card.savedCardID) {
            <app-credit-card-card
              [card]="card"
              [index]="$index"
              [isDeleting]="deleted().includes(card.savedCardID)"
              (clickedDeleteCard)="deleteCard(card)"
              (clickedDefaultCard)="defaultCard(card)"
            />
          }
        } @else {
          @for (_ of [1, 2, 3, 4, 5, 6]; track $index) {
            <app-skeleton-card [payment]="true" />
          }
        }
      </div>
    </app-list-section>
  `,
  styleUrl: './saved-cards-section.component.scss',
})
export class SavedCardsSectionComponent {
  readonly section = input<LoyaltySection>();
  /** On phones the cards stand side by side. */
  readonly isResponsive = input(false);

  /**
   * Besides running the actions, the store gives a fresh `snapshot` after a reload, which the
   * failure paths read directly.
   */
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly speech = inject(SpeechService);

  /**
   * While `entries()` is falsy, the template shows six skeleton cards in place of the list.
   */
  protected readonly list = shownList(
    ({ user }) => user.savedCards,
    ({ userID }) => new SetSavedCards(userID, true),
  );
  /**
   * Null means that no balance is known and hides the tile. A balance of 0 is kept by `??` and
   * still shows, since the template compares with null.
   */
  protected readonly storedValueCents = this.store.selectSignal(
    ({ user }) => user.rewardPoints?.storedValueCents ?? null,
  );
  /** The ids of the cards that are being deleted, and of those that are gone. */
  protected readonly deleted = signal<VendorID[]>([]);
  /** The card that is becoming the default, and looks like it already. */
  private readonly chosen = signal<SavedCard | null>(null);
  /**
   * Copies the cards instead of changing the stored ones. If card 1 is the stored default and card
   * 2 is chosen, card 1 gets `isDefault: false` and card 2 gets `true`. Once `chosen` is null
   * again, the stored flags show through.
   */
  protected readonly cards = computed(() => {
    const cards = this.list.entries() ?? [];
    const chosen = this.chosen();
    if (!chosen) return cards;
    return cards.map((card) => ({ ...card, isDefault: card.savedCardID === chosen.savedCardID }));
  });

  /**
   * Marks the card at once, so its tile can show that it is being deleted. After success the id
   * stays in `deleted`, and the tile remains marked until the list no longer has it.
   */
  protected async deleteCard(card: SavedCard): Promise<void> {
    const { savedCardID, description } = card;
    this.deleted.update((ids) => [...ids, savedCardID]);
    try {
      await this.store.run(new DeleteSavedCard(card));
    } catch (failure) {
      // The card may be gone although an answer got lost. What the vendor lists now counts.
      await this.list.load();
      // Has to come after the reload, or it would test the old list. If the card is still there,
      // its mark is removed, so that the member can try again, and the method ends before the
      // success message is spoken.
      if (this.store.snapshot.user.savedCards?.some((other) => other.savedCardID === savedCardID)) {
        this.deleted.update((ids) => ids.filter((id) => id !== savedCardID));
        this.toast.danger(failureText(failure, 'We could not delete this card. Please try again.'));
        return;
      }
    }
    this.speech.say(`${description} is deleted`);
    // The timer moves `focusPage` to a later task, after this method has returned.
    setTimeout(focusPage);
  }

  /**
   * Handles one choice at a time: while `chosen` is set, further choices are dropped, not queued.
   * This keeps two requests for the default from overlapping.
   */
  protected async defaultCard(card: SavedCard): Promise<void> {
    if (this.chosen()) return;
    this.chosen.set(card);
    try {
      await this.store.run(new SaveCardAsDefault(card));
    } catch (failure) {
      // The reload comes before `chosen` is cleared, so the tiles go straight from the chosen look
      // to what the vendor lists.
      await this.list.load();
      const isDone = this.store.snapshot.user.savedCards?.some(
        ({ savedCardID, isDefault }) => isDefault && savedCardID === card.savedCardID,
      );
      // An action that failed but whose card is now the stored default counts as done and stays
      // silent.
      if (!isDone) {
        this.toast.danger(
          failureText(failure, 'We could not make this your default card. Please try again.'),
        );
      }
    }
    // Reached after success and after a handled failure alike. Without it the overlay would stay,
    // and the guard at the top would drop each later choice.
    this.chosen.set(null);
  }
}
