import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RemoveFromOrder, UpdateBasketItem } from '@app/actions/order.actions';
import { ProviderError } from '@app/records/provider-error';
import { TappedQuantitiesService } from '@app/pages/ordering/basket/tapped-quantities.service';
import { BasketClosed } from '@app/store/order/basket-errors';
import { BasketQueue } from '@app/store/order/basket-queue';
import { Actions, ofActionCompleted, ofActionDispatched } from '@ngxs/store';
import { filter, firstValueFrom, of } from 'rxjs';
import { GuestChange, guestChanges, productChanges } from './agreed-basket';
import { CheckoutMessagesService } from './checkout-messages.service';

const notMade =
  'Your last change could not be made, so your order has not been sent. Please check it, and then send it again.';

/** Changes of different products count as different topics. */
type Topic =
  | 'coupon'
  | 'donation'
  | 'handoff'
  | 'reward'
  | 'suggested time'
  | 'time'
  | 'tip'
  | 'usual tip'
  | RemoveFromOrder
  | UpdateBasketItem;

/** Follows the guest's changes of the basket until their outcome is known. Nobody pays before that. */
@Injectable()
export class GuestChoicesService {
  private readonly messages = inject(CheckoutMessagesService);
  private readonly queue = inject(BasketQueue);
  private readonly tapped = inject(TappedQuantitiesService);
  private readonly running = new Map<Topic, Promise<unknown>>();
  private readonly failures = new Map<Topic, unknown>();
  private readonly actions = inject(Actions);
  /** The guest's changes whose outcome the page doesn't show yet. */
  private readonly unanswered = new Set<GuestChange>();

  private readonly unseen = signal(0);
  /** The page is about to show another price, which the guest has to see before paying. */
  readonly hasUnseen = computed(() => this.unseen() > 0);

  constructor() {
    const { actions } = this;
    actions
      .pipe(ofActionDispatched(...guestChanges), takeUntilDestroyed())
      .subscribe((change) => this.unanswered.add(change));
    actions
      .pipe(ofActionCompleted(...guestChanges), takeUntilDestroyed())
      .subscribe(({ action }) => this.unanswered.delete(action));
    actions
      .pipe(ofActionDispatched(...productChanges), takeUntilDestroyed())
      .subscribe((action) => this.follow(action, outcomeOf(action, actions)).catch(() => null));
  }

  /**
   * Returns the change. If the guest chooses something else of the same topic meanwhile, only the later
   * choice counts.
   */
  async follow<T>(topic: Topic, change: Promise<T>): Promise<T> {
    const isLatest = () => this.running.get(topic) === change;
    this.running.set(topic, change);
    this.failures.delete(topic);
    try {
      return await change;
    } catch (failure) {
      if (isLatest()) this.failures.set(topic, failure);
      throw failure;
    } finally {
      if (isLatest()) this.running.delete(topic);
    }
  }

  /**
   * For changes that the app makes by itself: the guest has to see the new price before paying. What follows
   * from the guest's own change of a product belongs to that one. A failure doesn't matter.
   */
  async showFirst(change: Promise<unknown>): Promise<void> {
    const outcome = change.catch(() => null);
    if ([...this.running.keys()].some((topic) => typeof topic === 'object')) {
      await this.follow('usual tip', outcome);
      return;
    }
    this.unseen.update((count) => count + 1);
    await outcome;
    this.unseen.update((count) => count - 1);
  }

  /** Also waits for changes that the app makes by itself. Their failure doesn't matter. */
  allMade(): Promise<unknown> {
    return firstValueFrom(this.queue.join({}, of(null)));
  }

  /**
   * Waits for all changes, and fails if one of them does. Earlier failures don't count, since the guest has
   * seen them. Answers the guest's changes whose outcome the page didn't show before.
   */
  async settle(): Promise<GuestChange[]> {
    const own = [...this.unanswered];
    const later = this.actions
      .pipe(ofActionDispatched(...guestChanges))
      .subscribe((change) => own.push(change));
    try {
      await this.waitForAll();
    } finally {
      later.unsubscribe();
    }
    return own;
  }

  private async waitForAll(): Promise<void> {
    this.failures.clear();
    this.tapped.sendNow();
    while (this.running.size) await Promise.allSettled(this.running.values());
    await this.allMade();
    const failures = [...this.failures.values()];
    const closed = failures.find((failure) => failure instanceof BasketClosed);
    // The screen may already show the reason.
    if (failures.length) throw closed ?? new ProviderError(this.messages.errorMessage() || notMade);
  }
}

async function outcomeOf(change: object, actions: Actions): Promise<void> {
  const ends$ = actions.pipe(ofActionCompleted(...productChanges));
  const { result } = await firstValueFrom(ends$.pipe(filter(({ action }) => action === change)));
  if (result.error) throw result.error;
}
