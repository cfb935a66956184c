/*
 * Lays out the checkout for wide windows and passes the state of the services to its sections. The
 * sections on the left get no inputs from here, while the cart on the right receives the order and
 * its loading state. A guest without a displayed user is also asked for contact details. Reward
 * problems that the service doesn't put in a toast appear as a message under the products.
 */
import { Component, computed, inject } from '@angular/core';
import { possessive } from '@app/core/utility/text';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { CartProductsComponent } from '@app/pages/cart/lines/cart-products.component';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { AppStore } from '@app/actions/app-store';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { ContactSectionComponent } from '../contact/contact-section.component';
import { ContactService } from '../contact/contact.service';
import { PhoneAlertComponent } from '../contact/phone-alert.component';
import { HandoffSectionComponent } from '../handoff/handoff-section.component';
import { OrderDetailsSectionComponent } from '../order-details-section.component';
import { PaymentSectionComponent } from '../payment/payment-section.component';
import { ReadyTimeSectionComponent } from '../ready-time/ready-time-section.component';
import { ReadyTimeService } from '../ready-time/ready-time.service';
import { RewardsSectionComponent } from '../rewards/rewards-section.component';
import { MobileCartTotalsComponent } from '../totals/mobile-cart-totals.component';
import { SendOrderComponent } from '../totals/send-order.component';

/** The questions are on the left. The order, its price and the button stay visible on the right. */
@Component({
  selector: 'app-desktop-checkout',
  imports: [
    CartProductsComponent,
    ContactSectionComponent,
    HandoffSectionComponent,
    LocalTimePipe,
    MobileCartTotalsComponent,
    OrderDetailsSectionComponent,
    PaymentSectionComponent,
    PhoneAlertComponent,
    ReadyTimeSectionComponent,
    RewardsSectionComponent,
    SendOrderComponent,
  ],
  template: `
    <div class="questions">
      <app-phone-alert />
      <app-ready-time-section />
      <app-handoff-section />
      @if (!contact.displayUser()) {
        <app-contact-section />
      }
      <app-checkout-rewards />
      <app-order-details-section />
      <app-payment-section />
    </div>
    <aside aria-labelledby="order-title">
      <header>
        <h1 id="order-title">{{ title() }}</h1>
        @if (readyTime.promisedTime(); as time) {
          <span class="ov-badge">
            {{ time | localTime: order()!.location.utcOffset : 'M/d/yy, h:mm a' }}
          </span>
        }
      </header>
      <div class="order">
        <app-cart-products
          [order]="order()"
          [cartProductLoading]="cartService.cartProductLoading()"
          [hideEditControls]="true"
        />
        @if (messages.checkoutMessage(); as message) {
          <p class="message" role="status">
            {{ message }}
            <button
              type="button"
              class="btn-close"
              aria-label="Close"
              (click)="messages.checkoutMessage.set('')"
            ></button>
          </p>
        }
        <app-mobile-cart-totals />
      </div>
      <app-send-order />
    </aside>
  `,
  styleUrl: './desktop-checkout.component.scss',
  host: { '[class.fixed]': 'navbarSettings()?.fixed_navbar_width' },
})
export class DesktopCheckoutComponent {
  /**
   * The displayed user decides two things: the contact section is left out when there is one, and
   * the first name goes into the title.
   */
  protected readonly contact = inject(ContactService);
  /**
   * The rewards service writes its “requirements” text here in desktop mode only. An empty string
   * hides the paragraph, which is how the close button works and how a new attempt to redeem
   * begins.
   */
  protected readonly messages = inject(CheckoutMessagesService);
  protected readonly cartService = inject(CartService);
  /**
   * The badge appears only with a promised time. Inside it the order is taken for granted, so
   * there must be no promised time without an order.
   */
  protected readonly readyTime = inject(ReadyTimeService);
  private readonly store = inject(AppStore);
  /**
   * Can be empty, which the cart has to cope with, as it receives the value unchecked.
   */
  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  /**
   * Until the settings are there, the optional access yields undefined and the host goes without
   * the class “fixed”.
   */
  protected readonly navbarSettings = this.store.selectSignal(({ app }) => app.navbarSettings);
  /**
   * Follows the displayed user, so the title changes when somebody signs in or out. A missing or
   * empty first name gives “Your Order”.
   */
  protected readonly title = computed(() => {
    const name = this.contact.displayUser()?.firstName;
    return name ? `${possessive(name)} Order` : 'Your Order';
  });
}
