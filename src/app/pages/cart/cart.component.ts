import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, computed, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { mobileBreakpoint } from '@app/core/mode/mobile-breakpoint';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { DrawerWrapperComponent } from '@app/core/ui/drawer-wrapper.component';
import { keepFocus } from '@app/core/ui/keep-focus';
import { isFriend } from '@app/records/group-order';
import { Category } from '@app/records/menu';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { AppStore } from '@app/actions/app-store';
import { AddToOrder } from '@app/actions/order.actions';
import { Actions, ofActionSuccessful } from '@ngxs/store';
import { fromEvent } from 'rxjs';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { CartHeaderComponent } from './header/cart-header.component';
import { CartProductsComponent } from './lines/cart-products.component';
import { SingleUseCardComponent } from './single-use-card.component';
import { CartTotalsComponent } from './totals/cart-totals.component';

/** The basket: a panel beside the menu, a page on phones, a drawer at a table. */
@Component({
  selector: 'app-cart',
  imports: [
    CartHeaderComponent,
    CartProductsComponent,
    CartTotalsComponent,
    DrawerWrapperComponent,
    NgTemplateOutlet,
    PromotionalContentComponent,
    SingleUseCardComponent,
  ],
  templateUrl: './cart.component.html',
  styleUrl: './cart.component.scss',
  host: {
    role: 'region',
    'aria-label': 'Cart',
    tabindex: '-1',
    '[class.phone]': "mode.mode === 'mobile'",
  },
})
export class CartComponent {
  /** If the page gives the order, open dialogs close when the last product is removed. */
  readonly setOrder = input<Order | null>();
  /** Pages set this, but amounts are always shown in the order's currency. */
  readonly currencyCode = input('USD');
  readonly hidePrice = input(false);
  readonly hideLineItems = input(false);
  readonly hideCheckoutButton = input(false);

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly store = inject(AppStore);
  private readonly dialogs = inject(DialogService);
  protected readonly cart = inject(CartService);
  protected readonly mode = inject(ModeService);

  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly menu = this.store.selectSignal(({ menu }) => menu.menu);
  protected readonly isGroupMember = this.store.selectSignal(({ order }) => isFriend(order.groupOrder));
  protected readonly hasPromotion = this.store.selectSignal(({ app: { promotionalContent } }) =>
    Boolean(
      promotionalContent?.cart_promotion_background || promotionalContent?.cart_promotion_background_mobile,
    ),
  );

  private readonly windowWidth = inject(MobileService).width;
  protected readonly isWide = computed(() => this.windowWidth() > mobileBreakpoint);

  /** Each change opens or closes the drawer. */
  protected readonly cartToggle = signal(true);

  constructor() {
    keepFocus();
    inject(Actions)
      .pipe(ofActionSuccessful(AddToOrder), takeUntilDestroyed())
      .subscribe(() => this.toggleCart());
    // Another tab may have changed the basket while this one was hidden.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.hidden || this.cart.readAgain());

    // Dialogs only close when a filled basket becomes empty. A question to a guest without a basket stays
    // open while the new basket arrives.
    const isFilled = computed(() => !!this.setOrder()?.items.length);
    let wasFilled = false;
    effect(() => {
      if (wasFilled && !isFilled()) this.dialogs.closeOptional();
      wasFilled = isFilled();
    });
  }

  protected readonly title = computed(() => {
    const lines = this.order()?.items.length;
    return lines ? `Your Check (${lines})` : 'Your Check';
  });

  protected readonly singleUseCategory = computed<Category | null>(() =>
    this.order()?.items.length ? (this.menu()?.singleUseProducts ?? null) : null,
  );

  /** Lets the keyboard skip the dishes on the way to the basket. */
  focus(): void {
    this.element.focus();
  }

  protected toggleCart(): void {
    this.cartToggle.set(!this.cartToggle());
  }

  protected editItem(item: OrderItem): void {
    this.cart.editItemClick(item, () => this.toggleCart());
  }
}
