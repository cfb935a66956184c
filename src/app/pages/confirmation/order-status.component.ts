/*
 * Renders the order number, the brand's logo, a heading and the ready time. The parent passes the
 * state in as flags, and canceled wins over completed: it hides the thanks and the time. Without
 * an order, the heading already appears, with a spinner in place of the time. A loaded order
 * without a ready timestamp shows no time at all. Times are formatted with the UTC offset of the
 * order's location, not that of the guest's device.
 */
import { Component, inject, input } from '@angular/core';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { readyTimeLeadIn } from './order-progress';

/** Shows the state of the order and the time when it is ready. */
@Component({
  selector: 'app-order-status',
  imports: [LocalTimePipe, SpinnerComponent],
  template: `
    @if (order(); as order) {
      <p class="number">Order #: {{ order.customerFacingID || order.orderID }}</p>
    }
    @if (logo(); as logo) {
      <img [src]="logo.data.full_url" alt="logo" />
    }
    @if (isCanceled()) {
      <h1 class="canceled">Order Canceled</h1>
    } @else {
      <h1 [class.completed]="isCompleted()">{{ isCompleted() ? 'Order Complete' : 'Order Confirmed' }}</h1>
      <p>Thank you for your order.</p>
      @if (order(); as order) {
        @let offset = order.location.utcOffset;
        @if (order.orderReadyTimestamp; as time) {
          @if (isCompleted()) {
            <h2>{{ time | localTime: offset : 'M/d/yy' }} at {{ time | localTime: offset }}.</h2>
          } @else {
            <p class="lead-in">{{ leadIn(order) }}</p>
            <p class="time" [class.compact]="isMobile()">
              <b>{{ time | localTime: offset }}</b> on {{ time | localTime: offset : 'EEEE, MMMM d, y'
              }}{{ isMobile() ? ' ' : '' }}.
            </p>
          }
        }
      } @else {
        <app-spinner />
      }
    }
  `,
  styleUrl: './order-status.component.scss',
})
export class OrderStatusComponent {
  readonly order = input.required<Order | null>();
  readonly isCompleted = input(false);
  readonly isCanceled = input(false);
  readonly isMobile = input(false);

  /**
   * Undefined while the store has no branding, in which case the template leaves the image out.
   */
  protected readonly logo = inject(AppStore).selectSignal(({ app }) => app.branding?.main_logo);
  /**
   * Exposed for the template, which calls it just for orders that are neither completed nor
   * canceled.
   */
  protected readonly leadIn = readyTimeLeadIn;
}
