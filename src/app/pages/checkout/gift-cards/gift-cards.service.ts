/*
 * Holds the gift cards applied to the order and the form for the next one. Applying a card checks
 * the typed number or looks up a saved card, then puts the result into the signal and the storage
 * together. Stored cards carry the order's ID, and a new instance takes them back only if it
 * matches. Reading balances takes time, so results are dropped if the service has been destroyed
 * meanwhile, or if the member left while a card was being applied.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { AppliedGiftCard } from '@app/records/applied-gift-card';
import { ErrorService } from '@app/core/messages/error.service';
import { ProviderError } from '@app/records/provider-error';
import { SavedCard } from '@app/records/saved-card';
import { VendorID } from '@app/records/vendor-id';
import { AppStore } from '@app/actions/app-store';
import { SetSavedCards } from '@app/actions/user.actions';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { CheckoutPageService } from '../checkout-page.service';
import { memberLeft } from '../member-left';
import { totalOf } from './applied-gift-card';

/** The gift cards that pay for the order. */
@Injectable()
export class GiftCardsService {
  /**
   * Has to stay above giftCards, whose initializer already reads the order's ID from the store.
   */
  private readonly store = inject(AppStore);
  private readonly pageService = inject(CheckoutPageService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly errors = inject(ErrorService);
  private readonly orders = inject(OrderService);
  private readonly destroyRef = inject(DestroyRef);

  /** At most two cards. */
  readonly giftCards = signal<AppliedGiftCard[]>(this.readKept());
  /**
   * Each card is rounded by itself: two balances of 10.4 give 20, not 21.
   */
  readonly giftCardTotal = computed(() => totalOf(this.giftCards()));

  /**
   * The card that the guest is typing. If payments can't be split, it is charged without being applied first.
   */
  readonly giftCardForm = inject(NonNullableFormBuilder).group({
    number: '',
    pin: '',
    save: false,
    savedCardID: '' as VendorID,
  });
  /** The guest is typing a second card. */
  readonly hasSecondForm = signal(false);
  /**
   * Shared by applying a card and refreshing the balances.
   */
  readonly giftCardLoading = signal(false);
  /** The guest pressed "Send Order" before applying the typed card. */
  readonly mustApply = signal(false);

  /**
   * This and the mask are defaults that hold until the settings have arrived, and for good if they
   * can't be read.
   */
  readonly hideGiftCardPin = signal(false);
  readonly giftCardMask = signal('0000-0000-0000-0000');

  readonly savedGiftCards = computed(() => this.savedCards()?.filter(({ isGiftCard }) => isGiftCard) ?? []);
  private readonly savedCards = this.store.selectSignal(({ user }) => user.savedCards);
  readonly canType = computed(() => !this.orders.facts().takesOnlySavedGiftCards);
  /**
   * False only if the order takes nothing but saved gift cards and the member has none.
   */
  readonly canPay = computed(() => this.canType() || this.savedGiftCards().length > 0);
  /** Another one after a member has left, whose card may still be being checked. */
  private visitor = 0;

  constructor() {
    // Loading the page anew doesn't destroy the service, so the cards survive that and readKept
    // finds them.
    this.destroyRef.onDestroy(() => this.forget());
    this.giftCardForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.mustApply.set(false));
    // Only one of them pays.
    const { number, pin, savedCardID } = this.giftCardForm.controls;
    // A reset fires valueChanges too, but with an empty value, so the conditions keep the two
    // listeners from answering each other. Choosing card 501 empties the number; its listener then
    // gets '' and leaves 501 alone.
    number.valueChanges.pipe(takeUntilDestroyed()).subscribe((typed) => typed && savedCardID.reset());
    savedCardID.valueChanges.pipe(takeUntilDestroyed()).subscribe((chosen) => {
      if (chosen) [number, pin].forEach((field) => field.reset());
    });
    inject(DirectusService)
      .getOloConfiguration()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (settings) => {
          this.hideGiftCardPin.set(!!settings?.hide_gift_card_pin);
          if (settings?.gift_card_mask) this.giftCardMask.set(settings.gift_card_mask);
        },
        // Without a handler RxJS would report the failure as an unhandled error. The defaults
        // simply stay.
        error: () => {},
      });
    this.store
      .whenSet(({ order }) => order.order)
      .subscribe(({ location }) => {
        // Starts ticked where payments can't be split. checkTyped passes the value on as the
        // card's isKept.
        this.giftCardForm.controls.save.setValue(!location.supportsSplitPayments);
      });
    memberLeft().subscribe(() => {
      // A check that is still running compares this number and drops its card.
      this.visitor++;
      this.giftCardForm.reset();
      this.hasSecondForm.set(false);
      // Goes through setCards so that the storage loses the cards as well.
      this.setCards([]);
    });
  }

  /** Applies the typed card, or one of the member's saved ones. */
  async applyGiftCard(savedCardID?: VendorID): Promise<void> {
    this.messages.clearAll();
    this.giftCardLoading.set(true);
    // Remembered for the comparison after the wait: if it was 0 and a member leaves meanwhile, the
    // field is 1 and the card isn't applied.
    const { visitor } = this;
    try {
      const card = savedCardID ? this.findSaved(savedCardID) : await this.checkTyped();
      // After the page is left, nothing would remove the card from the storage.
      if (this.destroyRef.destroyed || this.visitor !== visitor) return;
      if (this.giftCards().some((applied) => isSame(applied, card))) {
        throw new ProviderError('This gift card is already applied to your basket.');
      }
      // Reads the signal again after the wait, so a card removed in the meantime doesn't come
      // back.
      this.setCards([...this.giftCards(), card]);
      this.giftCardForm.reset();
      this.hasSecondForm.set(false);
    } catch (failure) {
      // Takes back the picked card, so that picking the same one again counts as a change. A typed
      // number and PIN stay for a correction.
      this.giftCardForm.controls.savedCardID.reset();
      this.messages.fail(this.errors.giftCardError(failure));
    } finally {
      this.giftCardLoading.set(false);
    }
  }

  removeGiftCard(index: number): void {
    this.messages.clearAll();
    this.setCards(this.giftCards().filter((_, i) => i !== index));
  }

  /**
   * Makes a new object for the changed card; the others stay the same objects, which readBalances
   * relies on to recognize them.
   */
  keepGiftCard(index: number, isKept: boolean): void {
    this.setCards(this.giftCards().map((card, i) => (i === index ? { ...card, isKept } : card)));
  }

  /** Another person may have used the applied cards in the meantime. */
  async refreshBalances(): Promise<void> {
    if (!this.giftCards().length) return;
    this.giftCardLoading.set(true);
    try {
      await this.readBalances();
    } finally {
      this.giftCardLoading.set(false);
    }
  }

  /** The cards have been charged. The page still shows them until it is left. */
  forget(): void {
    remembered.giftCards.clear();
  }

  private async readBalances(): Promise<void> {
    const cards = this.giftCards();
    const { user } = this.store.snapshot.user;
    // The balance of a saved card is looked up in the member's list, so the list has to be loaded
    // anew before the balances are read.
    if (cards.some(({ savedCardID }) => savedCardID)) {
      await this.store.tryRun(new SetSavedCards(user?.userID ?? null, false));
    }
    // The results come in the order of the cards, so balances[i] belongs to cards[i].
    const balances = await Promise.all(cards.map((card) => this.readBalance(card)));
    // Otherwise setCards would write the cards back into the storage that was cleared when the
    // page was left.
    if (this.destroyRef.destroyed) return;
    // Goes through the present cards, so one removed during the wait stays away. One that was
    // added or changed since then isn't found: indexOf gives -1, balances[-1] is undefined, and
    // the card keeps its balance. So does a card without a result, while a balance of 0 is taken
    // over.
    this.setCards(
      this.giftCards().map((card) => ({
        ...card,
        balanceCents: balances[cards.indexOf(card)] ?? card.balanceCents,
      })),
    );
  }

  /**
   * Each change of the cards goes through here, so the signal and the storage can't drift apart.
   * Only the stored copies get the current order's ID here.
   */
  private setCards(cards: AppliedGiftCard[]): void {
    this.giftCards.set(cards);
    remembered.giftCards.set(cards.map((card) => ({ ...card, basketID: this.basketID })));
  }

  /** Cards that were kept with another basket belong to another guest. */
  private readKept(): AppliedGiftCard[] {
    const cards = remembered.giftCards.get() ?? [];
    // One card with another ID is enough to drop them all. An empty list passes and is returned as
    // it is.
    if (cards.every(({ basketID }) => basketID === this.basketID)) return cards;
    this.forget();
    return [];
  }

  private get basketID(): string {
    return this.store.snapshot.order.order?.orderID ?? '';
  }

  /**
   * Compares the IDs as text, so that 501 and '501' mean the same card. A balance of 0 is refused
   * just like a missing one.
   */
  private findSaved(id: VendorID): AppliedGiftCard {
    const card: SavedCard | undefined = this.savedGiftCards().find(
      ({ savedCardID }) => String(savedCardID) === String(id),
    );
    if (!card) throw new Error('The saved card is gone.');
    if (!card.balanceCents) throw new ProviderError('There is no money left on this gift card.');
    // Only the last four digits are known, so savedCardID identifies the card and the PIN stays
    // empty.
    return {
      balanceCents: card.balanceCents,
      cardNumber: card.lastFourDigits,
      pinNumber: '',
      savedCardID: card.savedCardID,
      isKept: false,
    };
  }

  private async readBalance(card: AppliedGiftCard): Promise<number | undefined> {
    if (!card.savedCardID) return this.pageService.tryReadBalance(card.cardNumber, card.pinNumber);
    // Needs no conversion to text, since findSaved copied the ID from this same list.
    const saved = this.savedGiftCards().find(({ savedCardID }) => savedCardID === card.savedCardID);
    return saved?.balanceCents ?? undefined;
  }

  private async checkTyped(): Promise<AppliedGiftCard> {
    const { number: cardNumber, pin, save: isKept } = this.giftCardForm.getRawValue();
    if (!cardNumber) throw new ProviderError('Please enter a gift card number');
    // If the PIN field is hidden, an empty PIN is sent, whatever the form still holds.
    const pinNumber = this.hideGiftCardPin() ? '' : pin;
    const balanceCents = await this.pageService.expectBalance(cardNumber, pinNumber);
    return { balanceCents, cardNumber, pinNumber, savedCardID: null, isKept };
  }
}

/** Of saved cards only the last digits are known. */
function isSame({ cardNumber: one }: AppliedGiftCard, { cardNumber: other }: AppliedGiftCard): boolean {
  // Either one may be the saved card, so both directions are tried: '6000000000000025' ends with
  // '0025', so they count as the same. Two full numbers of equal length match only if they are
  // identical.
  return one.endsWith(other) || other.endsWith(one);
}
