/*
 * Takes the past orders from the store through shownList(), which is also given the action that
 * reads them. While there are no entries, six placeholder cards fill the grid; afterwards the
 * sorted and limited orders go to the cards. The same list object goes to the surrounding list
 * section, so both follow one state.
 */
import { Component, computed, input } from '@angular/core';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { Order } from '@app/records/order';
import { SetPastOrders } from '@app/actions/user.actions';
import { ListSectionComponent } from '../sections/list-section.component';
import { shownList } from '../sections/shown-list';
import { PastOrderCardsComponent } from './past-order-cards.component';

/** A member's past orders. It reads them, and its cards do by themselves what they offer. */
@Component({
  selector: 'app-orders-section',
  imports: [ListSectionComponent, PastOrderCardsComponent, SkeletonCardComponent],
  template: `
    <app-list-section
      iconKey="orders_navigation_icon"
      icon="bi-receipt-cutoff"
      iconText="Orders"
      emptyHeading="You currently have no previous orders."
      emptyText="Place your first order today."
      [heading]="section()?.section_title || 'Previous Orders'"
      [isPage]="!isDashboard()"
      [list]="list"
    >
      @if (list.entries()) {
        <app-past-order-cards [layout]="isDashboard() ? 'dashboard' : 'grid'" [orders]="orders()" />
      } @else {
        <div class="placeholders">
          @for (_ of [1, 2, 3, 4, 5, 6]; track $index) {
            <app-skeleton-card [image]="false" />
          }
        </div>
      }
    </app-list-section>
  `,
  styles: `
    @use '../sections/cards';

    .placeholders {
      @include cards.grid(576px, 992px);
    }
  `,
})
export class OrdersSectionComponent {
  readonly section = input<LoyaltySection>();
  /** One section of several: on phones the cards stand side by side. */
  readonly isDashboard = input(false);
  /**
   * With null there is no limit. Zero is kept by `??` and shows no order.
   */
  readonly maxOrders = input<number | null>(null);

  /**
   * The first function picks the list from the state, the second makes a new action for each
   * reading.
   */
  protected readonly list = shownList(
    ({ user }) => user.pastOrders,
    () => new SetPastOrders(),
  );
  /**
   * Sorts a copy, because sort() works in place and would reorder the store's own array. A limit
   * of 1 gives slice(0, 1), the latest order; null gives slice(0, undefined), all of them.
   */
  protected readonly orders = computed(() =>
    [...(this.list.entries() ?? [])].sort(latestFirst).slice(0, this.maxOrders() ?? undefined),
  );
}

/**
 * Negative if `a` is the later one, which puts it in front.
 */
const latestFirst = (a: Order, b: Order) => readyAt(b) - readyAt(a);
/**
 * An order without a time counts as 0, so it goes behind the dated ones.
 */
const readyAt = ({ orderReadyTimestamp }: Order) => orderReadyTimestamp?.getTime() ?? 0;
