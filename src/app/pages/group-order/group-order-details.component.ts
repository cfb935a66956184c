/*
 * Shows a running group order with its share link and, at a table, opens one without being asked.
 * Opening is a single pipeline: wait for the vendor's token, restore the basket, create an order
 * if there is none, then open the group order. The template looks at the store's group order first
 * and at the opening and error signals after it, so a group order that arrives replaces spinner or
 * message by itself.
 */
import { DatePipe } from '@angular/common';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { OrderService } from '@app/core/providers/order.service';
import { failureText } from '@app/core/messages/failure-text';
import { DateTimeService } from '@app/core/time/date-time.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { HandoffType } from '@app/records/handoff-type';
import { AppStore } from '@app/actions/app-store';
import { CreateNewOrder } from '@app/actions/order.actions';
import { EMPTY, Observable, filter, finalize, of, switchMap, take } from 'rxjs';
import { namePage } from '@app/core/navigation/name-page';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { remembered } from '@app/core/storage/remembered';
import { NoGroupOrderComponent } from './no-group-order.component';
import { openGroupOrder } from './open-group-order';
import { ShareLinkComponent } from './share-link.component';

/** The page on which the host invites others. At a table it also starts the group order. */
@Component({
  selector: 'app-group-order-details',
  imports: [DatePipe, EmptyStateComponent, NoGroupOrderComponent, ShareLinkComponent, SpinnerComponent],
  template: `
    @if (groupOrder(); as group) {
      <div class="ov-card">
        @if (mode.mode !== 'tableside') {
          <h1>Group Order Instructions</h1>
          <section>
            <h2>Order Deadline</h2>
            <time>{{ group.groupOrderDeadline | date: 'h:mm a' }}</time>
            <button
              type="button"
              class="ov-secondary-link"
              (click)="navigation.navigateToUpdateGroupOrderPage(group.groupOrderID)"
            >
              Edit Details
            </button>
          </section>
        }
        <app-share-link [groupOrder]="group" />
        <button
          type="button"
          class="ov-primary-btn"
          (click)="navigation.navigateToMenuPage(group.order.location.locationID)"
        >
          Continue
        </button>
      </div>
    } @else if (isOpening()) {
      <app-spinner />
    } @else if (error()) {
      <app-empty-state icon="bi-wifi-off">
        <h1>We couldn't start your group order</h1>
        <p>{{ error() }}</p>
        <button type="button" class="ov-primary-btn" (click)="openForTable()">Try Again</button>
      </app-empty-state>
    } @else {
      <app-no-group-order />
    }
  `,
  styleUrl: './group-order-page.scss',
})
export class GroupOrderDetailsComponent {
  private readonly store = inject(AppStore);
  private readonly orderService = inject(OrderService);
  private readonly dateTime = inject(DateTimeService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly navigation = inject(NavigationService);
  protected readonly mode = inject(ModeService);

  /**
   * Besides feeding the template, this is asked again in the pipeline: if restoring the basket
   * brought a group order back, no second one is opened.
   */
  protected readonly groupOrder = this.store.selectSignal(({ order }) => order.groupOrder);
  /**
   * True for the length of one attempt. With no group order, no attempt and no error, the template
   * falls back to the part for a missing group order.
   */
  protected readonly isOpening = signal(false);
  protected readonly error = signal<string | null>(null);

  constructor() {
    console.log('group order details init');
    namePage('group order details');
    if (this.mode.mode === 'tableside') this.openForTable();
  }

  /**
   * Runs one attempt, called by the constructor and by the Try Again button.
   */
  protected openForTable(): void {
    this.isOpening.set(true);
    // A message left from the last attempt would otherwise come back if this one ended without a
    // result.
    this.error.set(null);
    // The place of takeUntilDestroyed matters: leaving the page during the wait or the restoring
    // starts nothing new, while an order whose creation has begun still gets its group order,
    // since the steps below it run on. The deadline is computed last, when the group order is
    // about to be opened. On success, failure or early end, finalize takes the spinner away.
    this.whenReady()
      .pipe(
        // If the page was reloaded, the table's group order is restored first.
        switchMap(() => restoreBasket(this.store)),
        takeUntilDestroyed(this.destroyRef),
        switchMap((order) => (order ? of(order) : this.startAtTable())),
        filter(() => !this.groupOrder()),
        switchMap(() => openGroupOrder(this.store, new Date(this.dateTime.getTablesideDeadline()), '')),
        finalize(() => this.isOpening.set(false)),
      )
      .subscribe({ error: (failure) => this.error.set(failureText(failure)) });
  }

  /** A group order needs an order to start from, so one is created first if the guest has none. */
  private startAtTable(): Observable<unknown> {
    // Without a remembered location nothing is created, but null is still emitted, because an
    // empty stream would end the pipeline before openGroupOrder.
    const location = remembered.tableLocation.get();
    return location ? this.store.dispatch(new CreateNewOrder(location, HandoffType.dineIn)) : of(null);
  }

  /** Waits for the member's account at the vendor. Without such accounts, tables start no group orders. */
  private whenReady(): Observable<unknown> {
    // Empty tokens are passed over until a real one comes. Taking just one keeps a later token
    // from running the whole pipeline again. Where the provider has no token stream, nothing is
    // emitted and no later step runs.
    return this.orderService.getService().pipe(
      switchMap((provider) => provider?.oloAuthToken$ ?? EMPTY),
      filter(Boolean),
      take(1),
    );
  }
}
