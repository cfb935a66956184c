/*
 * Shows one button whose content and destination both depend on the current order. Without an
 * order, and if the settings ask for it, it carries the order text; otherwise it shows the cart
 * icon with the item count or the subtotal. A click doesn't act on the order input directly: it
 * gives cartButtonClicked to RestoredBasketService, and that callback picks the destination from
 * the order it receives.
 */
import { Component, inject, input, output } from '@angular/core';
import { CartIconComponent } from '@app/chrome/cart-icon.component';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';

/** The navbar's main button. It leads to the checkout, or starts an order if there is none. */
@Component({
  selector: 'app-desktop-nav-cart',
  imports: [AmountPipe, CartIconComponent],
  template: `
    <button type="button" (click)="basket.goOnWith(cartButtonClicked)">
      @if (!order() && settings()?.show_order_button) {
        {{ settings()?.order_button_text || 'Order Now' }}
      } @else {
        @let count = order()?.items?.length ?? 0;
        <app-cart-icon id="desktopCartIcon" [isFilled]="count > 0" />
        <span class="visually-hidden">Cart</span>
        @if (!settings()?.show_price) {
          {{ count }}
        } @else if (order(); as order) {
          {{ order.subTotalCents | amount }}
        } @else {
          $0.00
        }
      }
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--ov-space-1);
      height: 44px;
      padding: 0 var(--ov-space-2);
      border: 0;
      border-radius: var(--ov-btn-radius);
      background: var(--nav-button-color);
      color: var(--nav-button-text-color);
      font-weight: 700;
      white-space: nowrap;

      &:hover {
        opacity: 0.85;
      }
    }

    app-cart-icon {
      font-size: 1.25rem;
    }
  `,
})
export class DesktopNavCartComponent {
  readonly order = input.required<Order | null>();
  readonly addNewOrderType = output<void>();

  protected readonly basket = inject(RestoredBasketService);
  private readonly navigation = inject(NavigationService);
  private readonly store = inject(AppStore);
  protected readonly settings = this.store.selectSignal(({ app }) => app.navbarSettings);

  /**
   * An arrow function in a field, because the template hands it over as a bare value and a method
   * would lose its this.
   */
  protected readonly cartButtonClicked = (order: Order | null): void => {
    // The empty object lets a null order take the same path as one without a location. So null
    // asks the parent for a new order, a location with no items leads to that location's menu, and
    // a location with one item leads to the upsell page.
    const { location, items } = order ?? {};
    if (!location) this.addNewOrderType.emit();
    else if (items?.length) this.navigation.navigateToUpsellPage();
    else this.navigation.navigateToMenuPage(slugOf(location));
  };
}
