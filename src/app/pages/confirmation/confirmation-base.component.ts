import { DestroyRef, Directive, OnDestroy, OnInit, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { openDirections } from '@app/core/geo/directions';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { OutsideCodeService } from '@app/core/platform/outside-code.service';
import { remembered } from '@app/core/storage/remembered';
import { Delivery } from '@app/records/delivery-status';
import { isSent } from '@app/records/handoff-type';
import { slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { LeavingGroupService } from '@app/pages/order-start/leaving-group.service';
import { AppStore } from '@app/actions/app-store';
import { CreateNewOrder, FireOrder, SetPreviousOrder, StageReward } from '@app/actions/order.actions';
import { filter, finalize, fromEvent, interval, switchMap, takeWhile } from 'rxjs';
import { isCanceled, isCompleted } from './order-progress';
import { orderReport } from './order-report';

/** The data and actions that all views of a placed order share. */
@Directive()
export abstract class ConfirmationBaseComponent implements OnInit, OnDestroy {
  protected readonly store = inject(AppStore);
  protected readonly navigation = inject(NavigationService);
  private readonly page = inject(PageService);
  private readonly leavingGroup = inject(LeavingGroupService);
  private readonly outside = inject(OutsideCodeService);
  protected readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly app = this.store.selectSignal(({ app }) => app);

  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly isOfGroup = 'group' in this.route.queryParams;
  private readonly paramOrderID: string = this.route.params['guid'];
  protected readonly displayConfirmation = signal<Order | null>(null);
  /** Once true it stays true, even if the vendor's status changes back. */
  protected readonly orderCompleted = signal(false);
  protected readonly trackedDelivery = signal<Delivery | undefined>(undefined);
  /** A group order must not look placed before the restaurant has confirmed it. */
  protected readonly cannotLoadOrder = signal(this.isOfGroup);
  protected readonly awaitsHost = signal(this.isOfGroup);
  protected readonly reloading = signal(false);
  /** A new order is being started. */
  protected readonly isStarting = signal(false);
  /** The order is being released to the kitchen. */
  protected readonly isFiring = signal(false);

  ngOnInit(): void {
    this.store.dispatch(new StageReward(null));
    this.page.initialization('order confirmation', '');
    this.store
      .select(({ order }) => order.previousOrder)
      .pipe(
        filter((order) => order !== null),
        // The store may still hold another order that was opened before.
        filter(({ orderID }) => [this.paramOrderID, this.displayConfirmation()?.orderID].includes(orderID)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((order) => this.take(order));
    this.store
      .select(({ order }) => order.deliveryStatus)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((status) => {
        const isShown = status?.orderID === this.displayConfirmation()?.orderID;
        if (isShown && status?.deliveries) this.trackedDelivery.set(status.deliveries[0]);
      });
    this.reloadOrder();
    if (this.isOfGroup) this.lookForPayment();
    // The order may be ready, or canceled, since the guest has put the page aside.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => document.hidden || this.reloadOrder());
  }

  ngOnDestroy(): void {
    remembered.kioskPayment.clear();
  }

  protected get isCanceled(): boolean {
    const order = this.displayConfirmation();
    return !!order && !this.orderCompleted() && isCanceled(order);
  }

  protected reloadOrder(): void {
    this.reloading.set(true);
    this.store
      .dispatch(new SetPreviousOrder(this.paramOrderID))
      .pipe(
        finalize(() => this.reloading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ({ order }) => {
          // Some vendors give the order another id than its basket had.
          if (order.previousOrder) this.take(order.previousOrder);
        },
        error: (failure) => {
          this.cannotLoadOrder.set(!this.displayConfirmation());
          this.awaitsHost.set(this.isOfGroup && isVendorsRefusal(failure));
        },
      });
  }

  protected openNavigation(): void {
    openDirections(this.displayConfirmation()!.location.address);
  }

  /** Starts another order at the same restaurant. */
  protected newOrderClicked(): void {
    const order = this.displayConfirmation();
    if (!order) return;
    const { location, handoffType, deliveryAddress } = order;
    const openMenu = () => this.navigation.navigateToMenuPage(slugOf(location));
    // A friend's own order doesn't go to the host. The menu asks where it goes.
    if (this.isOfGroup && isSent(handoffType)) {
      openMenu();
      return;
    }
    const address = (isSent(handoffType) && deliveryAddress) || undefined;
    this.isStarting.set(true);
    this.leavingGroup
      .mayReplaceOrder('New Order?')
      .pipe(
        filter(Boolean),
        switchMap(() => this.store.dispatch(new CreateNewOrder(location.locationID, handoffType, address))),
        finalize(() => this.isStarting.set(false)),
        // If the guest has left the page, don't navigate.
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => {
          remembered.isAskedHowToOrder.clear();
          openMenu();
        },
        error: (failure) => this.toast.danger(failureText(failure)),
      });
  }

  /** Tells the kitchen to start an order that has waited for the guest. */
  protected fireOrder(): void {
    const order = this.displayConfirmation();
    if (!order?.isManualFire) return;
    console.log('Firing order');
    this.isFiring.set(true);
    this.store
      .dispatch(new FireOrder(order.orderID))
      .pipe(finalize(() => this.isFiring.set(false)))
      .subscribe({ error: (failure) => this.toast.danger(failureText(failure)) });
  }

  /** There is nothing to show until the host has paid. */
  private lookForPayment(): void {
    interval(30_000)
      .pipe(
        takeWhile(() => !this.displayConfirmation()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.reloadOrder());
  }

  private take(order: Order): void {
    this.cannotLoadOrder.set(false);
    const shown = this.displayConfirmation();
    const isOther = order.orderID !== shown?.orderID;
    const isNews = isOther || order.orderStatus !== shown.orderStatus;
    const hasSameTime = order.orderReadyTimestamp?.getTime() === shown?.orderReadyTimestamp?.getTime();
    if (!isNews && hasSameTime && order.arrivalstatus === shown.arrivalstatus) return;

    this.displayConfirmation.set(order);
    this.orderCompleted.set(isCompleted(order) || (this.orderCompleted() && !isOther));
    if (!isNews) return;
    this.outside.run(() => (window as { dataLayer?: object[] }).dataLayer?.push(orderReport(order)));
  }
}
