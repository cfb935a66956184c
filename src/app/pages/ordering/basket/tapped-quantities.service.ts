import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OrderItem } from '@app/integrations/records/order-item';
import { AppStore } from '@app/actions/app-store';
import { Observable, Subject, first, fromEvent, startWith } from 'rxjs';

/** Milliseconds without a tap after which the restaurant hears of a line's new quantity. */
const sendDelay = 1000;

interface TappedQuantity {
  quantity: number;
  send: () => void;
  /** Null once the quantity was sent. */
  timer: ReturnType<typeof setTimeout> | null;
}

/**
 * What the guest has tapped, until the restaurant has answered. It belongs to the basket, not to a page: the next page
 * goes on with the same numbers.
 */
@Injectable({ providedIn: 'root' })
export class TappedQuantitiesService {
  private readonly lines = new Map<string, TappedQuantity>();
  private readonly ended = new Subject<void>();

  constructor() {
    inject(AppStore)
      .select(({ order }) => order.order?.orderID)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.forget());
    // Phones stop the timers of what is out of sight.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.hidden && this.sendNow());
  }

  quantityOf(item: OrderItem): number {
    return this.lines.get(idOf(item))?.quantity ?? item.quantity;
  }

  /** A burst of taps is sent once. */
  change(item: OrderItem, quantity: number, send: () => void): void {
    this.hold(item);
    const line: TappedQuantity = { quantity, send, timer: setTimeout(() => sendLine(line), sendDelay) };
    this.lines.set(idOf(item), line);
  }

  sendNow(): void {
    this.lines.forEach(sendLine);
  }

  /** Sends what was tapped at once, and waits for the restaurant's answer. */
  settled(item: OrderItem): Observable<unknown> {
    this.sendNow();
    return this.ended.pipe(
      startWith(null),
      first(() => !this.lines.has(idOf(item))),
    );
  }

  /** Keeps what was tapped from being sent. */
  hold(item: OrderItem): void {
    const line = this.lines.get(idOf(item));
    if (line) stopTimer(line);
  }

  /** For a change of the line that begins: tells when it has ended. The number of a later tap stays. */
  follow(item: OrderItem): () => void {
    const id = idOf(item);
    const line = this.lines.get(id);
    return () => {
      if (!line || line.timer || this.lines.get(id) !== line) return;
      this.lines.delete(id);
      this.ended.next();
    };
  }

  private forget(): void {
    this.lines.forEach(stopTimer);
    this.lines.clear();
    this.ended.next();
  }
}

function idOf({ orderItemID }: OrderItem): string {
  return String(orderItemID);
}

function sendLine(line: TappedQuantity): void {
  if (!line.timer) return;
  stopTimer(line);
  line.send();
}

function stopTimer(line: TappedQuantity): void {
  if (line.timer) clearTimeout(line.timer);
  line.timer = null;
}
