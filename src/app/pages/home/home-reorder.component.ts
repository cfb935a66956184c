import { Component, computed, inject, input } from '@angular/core';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { SetPastOrders } from '@app/actions/user.actions';
import { PastOrderCardsComponent } from '@app/pages/account/past-orders/past-order-cards.component';
import { HomeBlockComponent } from './home-block.component';

/** The member's last orders, each with a button to order the same again. */
@Component({
  selector: 'app-home-reorder',
  imports: [HomeBlockComponent, PastOrderCardsComponent],
  template: `
    @if (displayPreviousOrders()?.length) {
      <app-home-block heading="Order Again" text="Reorder one of your recent orders">
        <app-past-order-cards layout="home" [orders]="orders()" />
      </app-home-block>
    }
  `,
  styles: ':host { display: block }',
})
export class HomeReorderComponent {
  readonly isMobile = input(false);
  readonly displayPreviousOrders = input<Order[] | null>(null);

  /** The places without an order invite the member to place one. */
  protected readonly orders = computed(() =>
    Array.from({ length: 5 }, (_, index) => this.displayPreviousOrders()?.[index] ?? null),
  );

  constructor() {
    inject(AppStore).tryRun(new SetPastOrders());
  }
}
