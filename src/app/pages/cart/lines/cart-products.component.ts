import { Component, computed, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { possessive } from '@app/core/utility/text';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { currencyOf, slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { MenuService } from '@app/pages/ordering/menu.service';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { AppStore } from '@app/actions/app-store';
import { CartProductCardComponent } from './cart-product-card.component';
import { givenName } from './given-name';

/** The lines of one guest, or all lines if the guest orders alone. */
interface LineGroup {
  heading: string;
  items: OrderItem[];
  canChange: boolean;
}

/** The lines of a basket or of a placed order. In a group order they are grouped by guest. */
@Component({
  selector: 'app-cart-products',
  imports: [CartProductCardComponent, EmptyStateComponent, PromotionalContentComponent, RouterLink],
  templateUrl: './cart-products.component.html',
  styleUrl: './cart-products.component.scss',
})
export class CartProductsComponent {
  readonly order = input<Order | null>();
  /** The ids of the lines that the page is changing. */
  readonly cartProductLoading = input<string[]>([]);
  readonly isConfirmation = input(false);
  readonly hideEditControls = input(false);
  readonly hidePrice = input(false);

  readonly editItemClicked = output<OrderItem>();

  private readonly store = inject(AppStore);
  private readonly cart = inject(CartService);
  private readonly menuService = inject(MenuService);
  protected readonly mode = inject(ModeService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly openGroup = this.store.selectSignal(({ order }) => order.groupOrder);
  /**
   * A placed order takes the names from its lines, since the group order in the store may already be another
   * one.
   */
  protected readonly groupOrder = computed(() => (this.isConfirmation() ? null : this.openGroup()));
  protected readonly slugOf = slugOf;
  protected readonly currencyOf = currencyOf;

  protected get groups(): LineGroup[] {
    const { items } = this.order()!;
    if (!this.groupOrder()) return [{ heading: '', items, canChange: true }];

    const { userName } = this.menuService;
    const linesOf = (name: string | null) => items.filter(({ guestName }) => (guestName || null) === name);
    const others = this.cart
      .cartGuests()
      .filter((name) => name !== userName && (name || linesOf(null).length))
      .map((name) => ({
        heading: name ? `${possessive(givenName(name))} Order` : 'Other Items',
        items: linesOf(name),
        canChange: false,
      }));
    if (!this.cart.cartGuests().includes(userName)) return others;
    return [{ heading: 'Your Order', items: linesOf(userName), canChange: true }, ...others];
  }
}
