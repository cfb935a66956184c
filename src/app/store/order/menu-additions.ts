import { Injectable } from '@angular/core';
import { OrderItem } from '@app/records/order-item';

/**
 * Counts how often a product was added from the menu to a line that was there already. A quantity that the
 * guest chose for the line before that must not undo it.
 */
@Injectable({ providedIn: 'root' })
export class MenuAdditions {
  private readonly counts = new Map<OrderItem['orderItemID'], number>();

  countOf({ orderItemID }: OrderItem): number {
    return this.counts.get(orderItemID) ?? 0;
  }

  note(line: OrderItem, quantity: number): void {
    this.counts.set(line.orderItemID, this.countOf(line) + quantity);
  }
}
