import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OrderItem } from '@app/records/order-item';
import { AppStore } from '@app/actions/app-store';
import { MenuAdditions } from '@app/store/order/menu-additions';
import { Observable, Subject, first, fromEvent, startWith } from 'rxjs';

/** A new quantity is sent after this many milliseconds without a tap. */
const sendDelay = 1000;

interface TappedQuantity {
  quantity: number;
  /** The line's count of `MenuAdditions` when the guest tapped. */
  additions: number;
  send: () => void;
  /** Null if the quantity has been sent. */
  timer: ReturnType<typeof setTimeout> | null;
}

/**
 * Keeps the tapped quantities until the restaurant has answered. They belong to the basket, so the next page
 * shows the same numbers.
 */
@Injectable({ providedIn: 'root' })
export class TappedQuantitiesService {
  private readonly additions = inject(MenuAdditions);
  private readonly lines = signal<ReadonlyMap<string, TappedQuantity>>(new Map());
  private readonly ended = new Subject<void>();

  constructor() {
    inject(AppStore)
      .select(({ order }) => order.order?.orderID)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.forget());
    // Phones stop the timers of hidden pages, so everything is sent before.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.hidden && this.sendNow());
  }

  quantityOf(item: OrderItem): number {
    const line = this.lines().get(idOf(item));
    return line ? line.quantity + this.additions.countOf(item) - line.additions : item.quantity;
  }

  /** Several quick taps are sent as one change. */
  change(item: OrderItem, quantity: number, send: (additions: number) => void): void {
    this.hold(item);
    const additions = this.additions.countOf(item);
    const line: TappedQuantity = {
      quantity,
      additions,
      send: () => send(additions),
      timer: setTimeout(() => sendLine(line), sendDelay),
    };
    this.lines.update((lines) => new Map(lines).set(idOf(item), line));
  }

  sendNow(): void {
    this.lines().forEach(sendLine);
  }

  /** Sends a tapped quantity at once, and waits for the answer. */
  settled(item: OrderItem): Observable<unknown> {
    this.sendNow();
    return this.ended.pipe(
      startWith(null),
      first(() => !this.lines().has(idOf(item))),
    );
  }

  /** Keeps a tapped quantity from being sent. */
  hold(item: OrderItem): void {
    const line = this.lines().get(idOf(item));
    if (line) stopTimer(line);
  }

  /**
   * Call this when a change of the line begins, and the returned function when it ends. If the guest taps
   * again meanwhile, the later quantity stays.
   */
  follow(item: OrderItem): () => void {
    const id = idOf(item);
    const line = this.lines().get(id);
    return () => {
      if (!line || line.timer || this.lines().get(id) !== line) return;
      this.lines.update((lines) => new Map([...lines].filter(([other]) => other !== id)));
      this.ended.next();
    };
  }

  private forget(): void {
    this.lines().forEach(stopTimer);
    this.lines.set(new Map());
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
