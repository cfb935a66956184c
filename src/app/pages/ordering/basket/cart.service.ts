import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { ErrorService } from '@app/core/messages/error.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { SpeechService } from '@app/core/ui/speech.service';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { leastQuantity, productSlug } from '@app/core/utility/menu';
import { findLineAgain } from '@app/core/utility/order-item';
import { findDish } from '@app/core/utility/present-line';
import { categorySlug } from '@app/records/menu';
import { OrderItem } from '@app/records/order-item';
import { ModifyDialogService } from '@app/pages/ordering/customize/dialog/modify-dialog.service';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';
import { AppStore } from '@app/actions/app-store';
import { SetMenu } from '@app/actions/menu.actions';
import {
  RemoveFromOrder,
  UpdateBasketItem,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/actions/order.actions';
import { existing } from '@app/store/order/current-basket';
import { Subject, finalize, firstValueFrom } from 'rxjs';
import { EarliestTimeService } from './earliest-time.service';
import { TappedQuantitiesService } from './tapped-quantities.service';

export interface QuantityChange {
  product: OrderItem;
  /** How many more of it; negative for fewer. */
  quant: number;
}

/**
 * The state and actions of the basket that all views of the cart share. Each page with a cart has its own
 * instance.
 */
@Injectable()
export class CartService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly place = inject(OrderPlaceService);
  private readonly modifyModalRef = inject(ModifyDialogService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly speech = inject(SpeechService);
  private readonly tapped = inject(TappedQuantitiesService);
  private readonly earliestTime = inject(EarliestTimeService);
  private readonly outdatedMenu = inject(OutdatedMenu);

  private readonly isCheckingOut = signal(false);
  private readonly isContinuing = signal(false);
  private readonly changingLines = signal<string[]>([]);
  private readonly guests = signal<(string | null)[]>([]);

  /** The checkout is being opened. */
  readonly buttonLoading = this.isCheckingOut.asReadonly();
  /** The menu is being opened. */
  readonly continueButtonLoading = this.isContinuing.asReadonly();
  /**
   * The ids of the lines that are being changed. If several changes of a line run, its id is there several
   * times.
   */
  readonly cartProductLoading = this.changingLines.asReadonly();
  /** Everyone who has had a line in the basket. */
  readonly cartGuests = this.guests.asReadonly();
  private orderID?: string;
  private isOpeningItem = false;
  /** Emits when the checkout has opened. */
  readonly checkoutClicked = new Subject<void>();

  constructor() {
    this.store
      .select(({ order }) => order.order)
      .pipe(takeUntilDestroyed())
      .subscribe((order) => {
        const earlier = order?.orderID === this.orderID ? this.cartGuests() : [];
        const names = order?.items.map(({ guestName }) => guestName || null) ?? [];
        this.guests.set([...new Set([...earlier, ...names])]);
        this.orderID = order?.orderID;
      });
  }

  async checkoutButtonClicked(): Promise<void> {
    const { url } = this.router;
    this.isCheckingOut.set(true);
    this.tapped.sendNow();
    try {
      existing(this.store.snapshot.order.order);
      if (this.mode.mode === 'kiosk') {
        await this.earliestTime.keepUp();
        await this.store.run(new ValidateOrder());
      }
      // If the guest has left the page, don't navigate.
      if (this.router.url !== url) return;
      // If there is nothing to offer, it leads on to the checkout.
      await this.navigation.navigateToUpsellPage();
      if (this.router.url === pageSlug('checkout')) this.checkoutClicked.next();
    } catch (failure) {
      this.toast.danger(this.errors.checkoutError(failure));
    } finally {
      this.isCheckingOut.set(false);
    }
  }

  /** Shows the tapped number at once, before the basket has changed. */
  quantityOf(item: OrderItem): number {
    return this.tapped.quantityOf(item);
  }

  /** With less than this, the line goes. */
  leastQuantityOf(item: OrderItem): number {
    return leastQuantity(item, this.place.menu());
  }

  /** With less than one, the line goes. */
  updateQuantClicked({ product, quant }: QuantityChange): void {
    const quantity = product.quantity + quant;
    if (quantity > 0) this.changeQuantity(product, quantity);
    else this.removeProduct(product);
  }

  /** Several quick taps are sent as one change. */
  changeQuantity(item: OrderItem, quantity: number): void {
    this.tapped.change(item, quantity, (additions) =>
      this.change(item, new UpdateBasketItem(item, quantity, additions))
        .pipe(finalize(() => this.readAgain()))
        .subscribe({ error: (failure) => this.toast.danger(failureText(failure)) }),
    );
  }

  /** If removing fails, the line simply stays, unless another tab has removed it. */
  removeProduct(item: OrderItem): void {
    this.tapped.hold(item);
    this.change(item, new RemoveFromOrder(item)).subscribe({
      complete: () => this.speech.say(`${item.name} removed`),
      error: () => this.readAgain(),
    });
  }

  readAgain(): void {
    this.store.tryRun(new UpdateToMostCurrentBasket(null));
  }

  /** Shows these lines as being changed until the returned function is called. */
  markChanging(lineIDs: string[]): () => void {
    this.changingLines.update((ids) => [...ids, ...lineIDs]);
    return () =>
      this.changingLines.update((ids) => {
        const left = [...ids];
        lineIDs.forEach((id) => left.splice(left.indexOf(id), 1));
        return left;
      });
  }

  /**
   * Opens the line's product in a dialog or on its page. `onClose` isn't called if the guest dismisses the
   * dialog.
   */
  async editItemClick(item: OrderItem, onClose: () => void = () => {}): Promise<void> {
    // A double press must open only one dialog.
    if (this.isOpeningItem) return;
    this.isOpeningItem = true;
    try {
      await this.openItem(item, onClose);
    } finally {
      this.isOpeningItem = false;
    }
  }

  continueOrderingClicked(): void {
    this.isContinuing.set(true);
    this.navigation.navigateToMenuPage(this.place.restaurantID()).finally(() => this.isContinuing.set(false));
  }

  private async openItem(pressed: OrderItem, onClose: () => void): Promise<void> {
    // The product opens with the basket's quantity, so a tapped one has to arrive there first. If the guest
    // has gone on meanwhile, nothing opens.
    const { url } = this.router;
    const before = this.lines;
    const wanted = { ...pressed, quantity: this.quantityOf(pressed) };
    await firstValueFrom(this.tapped.settled(pressed));
    const item = findLineAgain(wanted, before, this.lines) ?? pressed;
    if (!this.findCategory(item)) await this.readMenuAnew(item);
    if (this.router.url !== url) return;

    const restaurant = this.place.restaurantID();
    const menu = this.place.menu();
    // A basket that the app keeps still has the ids of the menu from which it was filled.
    const listed = (!this.findCategory(item) && menu && findDish(item, menu)) || item;
    const category = this.findCategory(listed);
    if (menu && !category) this.toast.danger(`“${item.name}” is not on the menu.`);
    const product = productSlug({ ...listed, productID: listed.productID! }, menu);
    if (!category || !item.showAsModal || this.mode.mode === 'kiosk') {
      const { productID, orderItemID } = item;
      await this.navigation.navigateToMenuPage(
        restaurant,
        category,
        product,
        'modify',
        productID,
        orderItemID,
      );
      return;
    }
    this.modifyModalRef.read(restaurant, category, product);
    const dialog = await this.modifyModalRef.open(String(item.orderItemID));
    dialog?.closed.subscribe(onClose);
  }

  private get lines(): OrderItem[] {
    return this.store.snapshot.order.order?.items ?? [];
  }

  /** The basket can already name the ids of a menu that the restaurant has published since. */
  private async readMenuAnew({ orderItemID }: OrderItem): Promise<void> {
    const endMark = this.markChanging([String(orderItemID)]);
    this.outdatedMenu.next();
    await this.store.tryRun(new SetMenu(this.place.restaurantID(), this.place.selectedHandoffType()));
    endMark();
  }

  /** If several categories have the product, the last one is used. */
  private findCategory({ productID }: Pick<OrderItem, 'productID'>): string | undefined {
    const category = this.place
      .menu()
      ?.categories.filter(({ products }) => products.some((product) => product.productID === productID))
      .at(-1);
    return category && categorySlug(category);
  }

  private change(item: OrderItem, action: object) {
    const endTaps = this.tapped.follow(item);
    const endMark = this.markChanging([String(item.orderItemID)]);
    return this.store.dispatch(action).pipe(
      finalize(() => {
        endMark();
        endTaps();
      }),
    );
  }
}
