import { Injectable, TemplateRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ErrorService } from '@app/core/messages/error.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure } from '@app/core/messages/vendor-failure';
import { DialogService } from '@app/core/ui/dialog.service';
import { SpeechService } from '@app/core/ui/speech.service';
import { OrderItem } from '@app/integrations/records/order-item';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';
import { SetProduct } from '@app/actions/menu.actions';
import {
  CheckUpsells,
  RemoveFromOrder,
  UpdateBasketItem,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/actions/order.actions';
import { existing } from '@app/store/order/current-basket';
import { Subject, finalize, firstValueFrom, timeout } from 'rxjs';
import { ClosedGroupOrderService } from './closed-group-order.service';
import { TappedQuantitiesService } from './tapped-quantities.service';

/** What every view of the cart does with the basket, and shows of it. One for each page area. */
@Injectable()
export class CartService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly menuService = inject(MenuService);
  private readonly dialogs = inject(DialogService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly speech = inject(SpeechService);
  private readonly tapped = inject(TappedQuantitiesService);

  /** The guest is on the way to the checkout. */
  buttonLoading = false;
  /** The guest is on the way back to the menu. */
  continueButtonLoading = false;
  /** The ids of the lines that are being changed, once for each change. */
  cartProductLoading: string[] = [];
  /** The id of the line that is open in a dialog. */
  basketProdID = '';
  /** Everyone who had a line in the basket. */
  cartGuests: (string | null)[] = [];
  private orderID?: string;
  private isOpeningItem = false;
  errorMessage = '';
  /** The checkout page is there. */
  readonly checkoutClicked = new Subject<void>();

  constructor() {
    inject(ClosedGroupOrderService);
    this.store
      .select(({ order }) => order.order)
      .pipe(takeUntilDestroyed())
      .subscribe((order) => {
        const earlier = order?.orderID === this.orderID ? this.cartGuests : [];
        const names = order?.items.map(({ guestName }) => guestName || null) ?? [];
        this.cartGuests = [...new Set([...earlier, ...names])];
        this.orderID = order?.orderID;
      });
  }

  /** Whoever goes elsewhere meanwhile stays there. */
  async checkoutButtonClicked(): Promise<void> {
    const { url } = this.router;
    this.buttonLoading = true;
    this.tapped.sendNow();
    try {
      const { orderID } = existing(this.store.snapshot.order.order);
      if (this.mode.mode === 'kiosk') await this.store.run(new ValidateOrder());
      const hasUpsells = await this.hasUpsells(orderID);
      if (this.router.url !== url) return;
      if (hasUpsells) {
        await this.navigation.navigateToUpsellPage();
      } else {
        await this.navigation.navigateToCheckoutPage();
        this.checkoutClicked.next();
      }
    } catch (failure) {
      this.toast.danger(this.errors.checkoutError(failure as Failure));
    } finally {
      this.buttonLoading = false;
    }
  }

  /** The guest's number at once, before it is the basket's. */
  quantityOf(item: OrderItem): number {
    return this.tapped.quantityOf(item);
  }

  /** A burst of taps becomes one change. */
  changeQuantity(item: OrderItem, quantity: number): void {
    const quant = quantity - item.quantity;
    this.tapped.change(item, quantity, () => this.updateQuantClicked({ product: item, quant }));
  }

  updateQuantClicked({ product, quant }: { product: OrderItem; quant: number }): void {
    const quantity = product.quantity + quant;
    if (quantity < 1) {
      this.removeProduct(product);
      return;
    }
    this.change(product, new UpdateBasketItem(product, quantity))
      .pipe(finalize(() => this.readAgain()))
      .subscribe({ error: (failure) => this.toast.danger(failureText(failure)) });
  }

  /** A line that can't be removed is simply still there, unless another tab has removed it. */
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

  /** Opens the line's product: in the page's own dialog, or on its page. `onClose` isn't for dismissed dialogs. */
  async editItemClick(
    item: OrderItem,
    dialog: TemplateRef<unknown>,
    onClose: () => void = () => {},
  ): Promise<void> {
    // A double press opens one dialog.
    if (this.isOpeningItem) return;
    this.isOpeningItem = true;
    try {
      await this.openItem(item, dialog, onClose);
    } finally {
      this.isOpeningItem = false;
    }
  }

  continueOrderingClicked(): void {
    this.continueButtonLoading = true;
    this.navigation
      .navigateToMenuPage(this.menuService.restaurantID)
      .finally(() => (this.continueButtonLoading = false));
  }

  private async openItem(item: OrderItem, dialog: TemplateRef<unknown>, onClose: () => void): Promise<void> {
    // The product opens with the basket's number, unless the guest has gone on meanwhile.
    const { url } = this.router;
    await firstValueFrom(this.tapped.settled(item));
    if (this.router.url !== url) return;

    const { restaurantID, selectedHandoffType } = this.menuService;
    const category = this.findCategory(item);
    const product = item.nameSlug || item.productID!;
    this.menuService.settingProduct = true;
    if (!category || !item.showAsModal || this.mode.mode === 'kiosk') {
      const { productID, orderItemID } = item;
      await this.navigation.navigateToMenuPage(
        restaurantID,
        category,
        product,
        'modify',
        productID,
        orderItemID,
      );
      return;
    }
    this.store
      .dispatch(new SetProduct(restaurantID, category, product, selectedHandoffType))
      .pipe(finalize(() => (this.menuService.settingProduct = false)))
      .subscribe({ error: (failure) => this.toast.danger(this.errors.productError(failure)) });
    this.basketProdID = String(item.orderItemID);
    this.dialogs.closeAll();
    (await this.dialogs.open(dialog)).closed.subscribe(onClose);
  }

  /** Suggestions that fail or take too long don't keep anyone from paying. */
  private async hasUpsells(orderID: string): Promise<boolean> {
    const check = this.store.dispatch(new CheckUpsells(orderID)).pipe(timeout(8000));
    const state = await firstValueFrom(check).catch(() => null);
    return !!state?.order.upsells?.items.length;
  }

  /** The last one that has the product. */
  private findCategory({ productID }: OrderItem): string | undefined {
    const category = this.menuService.menu?.categories
      .filter(({ products }) => products.some((product) => product.productID === productID))
      .at(-1);
    return category && (category.nameSlug || category.categoryID);
  }

  private change(item: OrderItem, action: object) {
    const id = String(item.orderItemID);
    const endTaps = this.tapped.follow(item);
    this.cartProductLoading = [...this.cartProductLoading, id];
    return this.store.dispatch(action).pipe(
      finalize(() => {
        const ended = this.cartProductLoading.indexOf(id);
        this.cartProductLoading = this.cartProductLoading.filter((_, index) => index !== ended);
        endTaps();
      }),
    );
  }
}
