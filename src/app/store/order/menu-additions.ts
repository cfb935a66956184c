import { Injectable, signal } from '@angular/core';
import { OrderItem } from '@app/records/order-item';

/**
 * Counts how often a product was added from the menu to a line that was there already. A quantity that the
 * guest chose for the line before that must not undo it.
 */
@Injectable({ providedIn: 'root' })
export class MenuAdditions {
  private readonly counts = signal(new Map<OrderItem['orderItemID'], number>());

  countOf({ orderItemID }: OrderItem): number {
    return this.counts().get(orderItemID) ?? 0;
  }

  note(line: OrderItem, quantity: number): void {
    const count = this.countOf(line) + quantity;
    this.counts.update((counts) => new Map(counts).set(line.orderItemID, count));
  }
}
