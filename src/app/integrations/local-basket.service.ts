import { inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { Failure, mayBeGone, vendorMessage } from '@app/core/messages/vendor-failure';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { Kept } from '@app/core/storage/kept';
import { remembered } from '@app/core/storage/remembered';
import { toOrderItemModifier } from '@app/core/utility/order-item';
import { findDish, presentLine } from '@app/core/utility/present-line';
import { defaultModifiers } from '@app/core/utility/product-options';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { VendorID } from '@app/records/vendor-id';
import {
  Observable,
  catchError,
  defaultIfEmpty,
  defer,
  forkJoin,
  map,
  of,
  switchMap,
  throwError,
  timer,
} from 'rxjs';
import { plainOrder } from './plain-order';
import { readySoon } from './ready-soon';

/** How many ordered baskets the device remembers. */
const mostOrdered = 20;

/**
 * The basket for vendors that have none of their own. The browser's tab keeps it until the order is placed. A
 * duplicated tab has a copy, which can't be changed or ordered any more once either of them is placed.
 * The kept total is without the tip, which every answer includes.
 */
export class LocalBasketService {
  private readonly content = inject(ContentService);
  private readonly menus = inject(MenuProviderService);

  constructor(
    private readonly kept: Kept<Order>,
    private readonly canTip = true,
  ) {}

  getCurrentOrder(): Observable<Order | null> {
    return defer(() => of(this.kept.get() && this.read()));
  }

  startOrder(location: Location, handoffType: HandoffType, tableNumber?: string): Observable<Order> {
    return defer(() =>
      of(this.keep({ ...this.newOrder(location, handoffType), tableNumber: tableNumber ?? null })),
    );
  }

  /** Begins a new basket. What was in the old one may not be sold at the other restaurant. */
  transferBasket(location: Location): Observable<Order> {
    return defer(() => of(this.keep(this.newOrder(location, this.kept.get()?.handoffType))));
  }

  setOrderLocation(location: Location): Observable<Order> {
    return defer(() => of(this.keep({ ...(this.kept.get() ?? this.newOrder(location)), location })));
  }

  clearOrder(): Observable<null> {
    return defer(() => {
      this.kept.clear();
      return of(null);
    });
  }

  addToOrder(item: OrderItem): Observable<Order> {
    return this.withOptions(item).pipe(
      switchMap((complete) =>
        this.changeItems((items) => [...items, { ...priced(complete), orderItemID: crypto.randomUUID() }]),
      ),
    );
  }

  updateBasketItem(item: OrderItem, quantity: number): Observable<Order> {
    return this.changeItems((items) =>
      items.map((old) => (old.orderItemID === item.orderItemID ? priced({ ...item, quantity }) : old)),
    );
  }

  removeFromOrder({ orderItemID }: OrderItem): Observable<Order> {
    return this.change(({ items, ...order }) =>
      withTotals({ ...order, items: items.filter((item) => item.orderItemID !== orderItemID) }),
    );
  }

  /** Guests at a table always dine in. */
  setHandoffType(handoffType: HandoffType): Observable<Order> {
    const type = remembered.mode.get() === 'tableside' ? HandoffType.dineIn : handoffType;
    return this.change((order) => (isType(type) ? { ...order, handoffType: type } : order));
  }

  setDispatchOrDeliveryAddress(
    deliveryAddress: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> {
    return this.change((order) => ({ ...order, deliveryAddress, handoffType }));
  }

  setSpecialInstructions(specialInstructions: string | null): Observable<Order> {
    return this.change((order) => ({ ...order, specialInstructions }));
  }

  setTimePreference(time: Date | 'asap'): Observable<Order> {
    return this.change((order) =>
      time === 'asap'
        ? { ...order, ...readySoon(order.location) }
        : { ...order, isASAP: false, orderReadyTimestamp: time },
    );
  }

  /**
   * Makes the order one for as soon as possible. `read` looks the restaurant up, which may have opened or closed since
   * the order was begun.
   */
  makeSoon(read: (locationID: string) => Observable<Location>): Observable<Order> {
    return defer(() => read(this.getOpen().location.locationID)).pipe(
      catchError(() => of(this.getOpen().location)),
      switchMap((location) => this.change((order) => ({ ...order, location, ...readySoon(location) }))),
    );
  }

  /** The tip is in dollars. */
  setTip(tip: number): Observable<Order> {
    return this.change((order) => ({ ...order, tipCents: Math.round(tip * 100) }));
  }

  setBasketCustomfield(id: VendorID, value: string): Observable<Order> {
    return this.change((order) => ({
      ...order,
      customFields: [
        ...(order.customFields ?? []).filter((field) => field.id !== id),
        { id, value, label: '', required: false, applicableHandoffs: [], type: 'input' },
      ],
    }));
  }

  /** `edit` gets the kept basket, whose total is without the tip. Fails if there is none, or if it is placed. */
  change(edit: (order: Order) => Order): Observable<Order> {
    return defer(() => of(this.keep(edit(this.getOpen()))));
  }

  /**
   * The last change before the basket is paid. Another tab may have placed it just now, which this one can read
   * some milliseconds later.
   */
  prepare(edit: (order: Order) => Order = (order) => order): Observable<Order> {
    return timer(100).pipe(switchMap(() => this.change(edit)));
  }

  /**
   * A restaurant refuses dishes that have other ids by now, although the guest sees nothing wrong with them. Puts them
   * into the basket as the present menu has them. Fails with the refusal if it must have another reason, or if the menu
   * lacks a dish, which the refusal then names.
   */
  renew(refusal: Failure): Observable<Order> {
    if (!mayBeGone(refusal)) return throwError(() => refusal);
    const order = this.getKept();
    return this.readLines(order).pipe(
      catchError(() => throwError(() => refusal)),
      switchMap((lines) => {
        const missing = order.items.find((_, index) => !lines[index]);
        if (missing) throw naming(missing, refusal);
        if (JSON.stringify(lines) === JSON.stringify(order.items)) throw refusal;
        return this.changeItems(() => lines.map((line) => priced(line!)));
      }),
    );
  }

  /** Called when the basket is placed. */
  close(orderID: string): void {
    const basketKey = this.kept.get()?.basketKey;
    if (!basketKey || this.placedID()) return;
    const earlier = remembered.orderedBaskets.get() ?? [];
    remembered.orderedBaskets.set([{ basketKey, orderID }, ...earlier].slice(0, mostOrdered));
  }

  /** The id of the order that this tab or another one has made of the basket. */
  placedID(): string | undefined {
    const basketKey = this.kept.get()?.basketKey;
    return remembered.orderedBaskets.get()?.find((ordered) => ordered.basketKey === basketKey)?.orderID;
  }

  /** A product that comes without any options is sold with the default ones. */
  private withOptions(item: OrderItem): Observable<OrderItem> {
    if (item.options.length) return of(item);
    return defer(() => {
      const { location, handoffType } = this.getKept();
      const { menuID, categoryID, productID } = item;
      return this.menus.ask((vendor) =>
        vendor.getProduct(location.locationID, handoffType, menuID, categoryID, productID),
      );
    }).pipe(map((product) => ({ ...item, options: defaultModifiers(product).map(toOrderItemModifier) })));
  }

  /** The lines as the present menu has them, and null for those that it lacks. */
  private readLines({ items, location, handoffType }: Order): Observable<(OrderItem | null)[]> {
    const { locationID } = location;
    return this.menus.ask((vendor) =>
      vendor.getMenuByHandoffType(locationID, handoffType).pipe(
        switchMap((menu) =>
          forkJoin(
            items.map((item) => {
              const dish = findDish(item, menu);
              if (!dish) return of(null);
              const { menuID, categoryID, productID } = dish;
              return vendor
                .getProduct(locationID, handoffType, menuID, categoryID, productID)
                .pipe(map((product) => presentLine(item, product)));
            }),
          ),
        ),
        defaultIfEmpty([]),
      ),
    );
  }

  /** The names and pictures of the items come from the CMS. Until they are there, the basket stays as it was. */
  private changeItems(edit: (items: OrderItem[]) => OrderItem[]): Observable<Order> {
    return defer(() => {
      const order = this.getOpen();
      return of(withTotals({ ...order, items: edit(order.items) }));
    }).pipe(
      switchMap((order) => this.content.getOrderItemsWithSlugsandImages(order)),
      map((order) => this.keep(order)),
    );
  }

  /** Guests in the restaurant can order there even if it takes no orders online. */
  private newOrder(location: Location, handoffType?: HandoffType): Order {
    const isInside = ['tableside', 'kiosk'].includes(remembered.mode.get() ?? '');
    if (!location.isLive && !isInside) {
      throw new ProviderError(`${location.name} doesn't take orders online at the moment.`);
    }
    return { ...newOrder(location, handoffType), canTip: this.canTip };
  }

  private keep(order: Order): Order {
    this.kept.set({ basketKey: crypto.randomUUID(), ...order });
    return this.read();
  }

  private read(): Order {
    const order = this.getKept();
    return { ...order, totalCents: order.totalCents + order.tipCents };
  }

  private getOpen(): Order {
    if (this.placedID()) throw alreadyPlaced();
    return this.getKept();
  }

  private getKept(): Order {
    const order = this.kept.get();
    if (!order) throw new ProviderError('Please start an order first.');
    return order;
  }
}

/** Looks like a vendor's refusal, after which the store looks for the order. */
function alreadyPlaced(): Error {
  const text = 'Your order has already been placed.';
  return markRefusal(Object.assign(new Error(text), { status: 409 }), { kind: 'other', text });
}

function naming({ name }: OrderItem, refusal: Failure): Failure {
  if (vendorMessage(refusal)?.includes(name)) return refusal;
  const text = `“${name}” is no longer on the menu as you have chosen it. Please remove it, and choose again.`;
  return markRefusal(refusal, { kind: 'other', text });
}

function newOrder(location: Location, handoffType?: HandoffType): Order {
  return {
    ...plainOrder,
    orderID: '',
    orderReference: '',
    handoffType: isType(handoffType) ? handoffType : HandoffType.pickup,
    location,
    items: [],
    tableNumber: remembered.tableNumber.get(),
    ...readySoon(location),
    orderStatus: null,
    isEditable: false,
    subTotalCents: 0,
    taxCents: 0,
    tipCents: 0,
    totalCents: 0,
    balanceCents: 0,
    paidCents: 0,
    canTip: true,
    supportedPaymentTypes: location.supportedPaymentTypes ?? [],
  };
}

/** Addresses can have a name in the place of the type. */
function isType(handoffType: HandoffType | undefined): handoffType is HandoffType {
  return typeof handoffType === 'number' && !isNaN(handoffType);
}

/** These vendors charge an option once, whatever its own quantity is. */
function priced(item: OrderItem): OrderItem {
  const baseCents = Math.round(item.baseCents ?? item.totalCents);
  const unitCents = item.options.reduce((cents, option) => cents + Math.round(option.addedCents), baseCents);
  return { ...item, baseCents, totalCents: unitCents * item.quantity };
}

function withTotals(order: Order): Order {
  const subTotalCents = order.items.reduce((cents, item) => cents + item.totalCents, 0);
  const { taxCents, appliedCouponCents } = order.items.length
    ? order
    : { taxCents: 0, appliedCouponCents: 0 };
  return {
    ...order,
    // An emptied basket begins a new order, which mustn't be taken for the one before.
    ...(!order.items.length && { basketKey: crypto.randomUUID(), orderReference: '' }),
    subTotalCents,
    taxCents,
    appliedCouponCents,
    totalCents: subTotalCents + taxCents - appliedCouponCents,
  };
}
