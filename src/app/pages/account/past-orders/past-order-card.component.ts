/*
 * Presents one order and reports clicks to its parent, without changing anything itself. The class
 * turns the raw order into what the template shows: a name for the handoff and a colour for the
 * state. Both helpers take the order as an argument, so they are called only where there is one.
 */
import { Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CapitalizePipe, TruncatePipe } from '@app/core/pipes/text.pipes';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { HandoffType } from '@app/records/handoff-type';
import { currencyOf, slugOf } from '@app/records/location';
import { Order } from '@app/records/order';

/** The colour of what the vendor calls the order's state. */
const badges: Record<string, string> = {
  Completed: 'success',
  completed: 'success',
  Canceled: 'secondary',
  'in-progress': 'info',
  'In Progress': 'info',
  Transmitting: 'info',
  'Pending Manual Fire': 'info',
  Scheduled: 'light',
};

/** One placed order; without one, an invitation to place it. */
@Component({
  selector: 'app-reorder-card, app-past-order-card',
  imports: [
    AmountPipe,
    BusyButtonComponent,
    CapitalizePipe,
    CustomIconComponent,
    EmptyStateComponent,
    LocalTimePipe,
    RouterLink,
    TruncatePipe,
  ],
  templateUrl: './past-order-card.component.html',
  styleUrl: './past-order-card.component.scss',
})
export class PastOrderCardComponent {
  readonly order = input<Order | null>(null);
  /** The order is being ordered again, changed or cancelled. */
  readonly isLoading = input(false);

  /**
   * None of the outputs carries the order. The parent must know which card it listens to, as the
   * list of cards does with its loop variable.
   */
  readonly clickedReorder = output<void>();
  readonly clickedViewConfirmation = output<void>();
  readonly cancelOrder = output<void>();
  readonly editOrder = output<void>();

  /**
   * A template reaches only members of its component, so the slug and the two imported functions
   * are kept as fields.
   */
  protected readonly menu = pageSlug('menu');
  protected readonly slugOf = slugOf;
  protected readonly currencyOf = currencyOf;

  /**
   * Reads the enum member's name back from its value, so a pickup gives 'pickup'. Dispatch is the
   * exception and reads 'delivery'.
   */
  protected handoffName({ handoffType }: Order): string {
    return handoffType === HandoffType.dispatch ? 'delivery' : HandoffType[handoffType];
  }

  /**
   * The lookup depends on the exact spelling: 'in-progress' gives 'info', while an unlisted state
   * or none at all gives an empty string, so no colour.
   */
  protected badge({ orderStatus }: Order): string {
    return badges[orderStatus ?? ''] ?? '';
  }
}
