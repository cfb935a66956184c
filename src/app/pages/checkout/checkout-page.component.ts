import { Component, computed, effect, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AgeCheckComponent } from '@app/core/ui/age-check.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { keepFocus } from '@app/core/ui/keep-focus';
import { slugOf } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { SetRouteBack } from '@app/actions/app.actions';
import { ValidateOrder } from '@app/actions/order.actions';
import { SetLoyaltyLocations } from '@app/actions/user.actions';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { StartRulesService } from '@app/pages/order-start/start-rules.service';
import { BasketExpired } from '@app/store/order/basket-errors';
import { Actions } from '@ngxs/store';
import { distinctUntilChanged, merge } from 'rxjs';
import { CheckoutMessagesService } from './checkout-messages.service';
import { checkoutProviders } from './checkout.providers';
import { ContactService } from './contact/contact.service';
import { CouponService } from './coupon/coupon.service';
import { GiftCardsService } from './gift-cards/gift-cards.service';
import { GuestChoicesService } from './guest-choices.service';
import { HandoffService } from './handoff/handoff.service';
import { KioskCheckoutComponent } from './kiosk/kiosk-checkout.component';
import { PaymentChoiceService } from './payment/payment-choice.service';
import { DesktopCheckoutComponent } from './screens/desktop-checkout.component';
import { MobileCheckoutComponent } from './screens/mobile-checkout.component';
import { TablesideCheckoutComponent } from './screens/tableside-checkout.component';
import { PlaceOrderService } from './place-order/place-order.service';
import { SignInPromptService } from './sign-in/sign-in-prompt.service';
import { TipService } from './tip/tip.service';

/** The page on which the guest pays and places the order. */
@Component({
  selector: 'app-checkout',
  imports: [
    KioskCheckoutComponent,
    DesktopCheckoutComponent,
    MobileCheckoutComponent,
    TablesideCheckoutComponent,
  ],
  template: `
    @if (order()) {
      @switch (mode.mode) {
        @case ('mobile') {
          <app-mobile-checkout />
        }
        @case ('tableside') {
          <app-tableside-checkout />
        }
        @case ('kiosk') {
          <app-kiosk-checkout />
        }
        @default {
          <app-desktop-checkout />
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }

    /* When a tablet is turned, the keyboard goes on there, which needn't be seen. */
    :host > :focus-visible {
      outline: 0;
      box-shadow: none;
    }
  `,
  providers: checkoutProviders,
})
export class CheckoutPageComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly placeOrder = inject(PlaceOrderService);
  protected readonly mode = inject(ModeService);
  protected readonly order = this.store.selectSignal(({ order }) => order.order);

  constructor() {
    keepFocus();
    const { order } = this.store.snapshot.order;
    // At a table the back button leads to the basket.
    const isAtTable = this.mode.mode === 'tableside';
    inject(PageService).initialization('checkout', '');
    if (!isAtTable) this.leadBackToMenu();
    // Some vendors only add the tax now.
    inject(GuestChoicesService).showFirst(this.store.run(new ValidateOrder()));
    this.store.tryRun(new SetLoyaltyLocations());
    inject(AnalyticsService).analyticsOnCheckoutStart(order?.items ?? null, order?.location ?? null);
    if (isAtTable && order?.items.some(({ isAlcohol }) => isAlcohol)) {
      inject(DialogService).open(AgeCheckComponent);
    }
    // A past order that was picked up has no address.
    if (order && inject(StartRulesService).lacksAddress(order.location)) {
      inject(OrderTypeService).setNewOrderType(true, order.location.locationID);
    } else if (order) inject(HandoffService).askForMissingAddress();
    inject(SignInPromptService).start();
    // Applies the coupon of a link, also where guests have no field to type one.
    inject(CouponService);
    // Takes an earlier tip back, also where guests see no tips.
    inject(TipService);
    this.leaveWithoutProducts();
    this.tellOfExpiry();
    this.forgetMendedErrors();
  }

  /** The order can move to another restaurant while the page is open. */
  private leadBackToMenu(): void {
    this.store
      .select(({ order }) => order.order && slugOf(order.order.location))
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((slug) => slug && this.store.dispatch(new SetRouteBack(pageSlug('menu', slug))));
  }

  /**
   * Leaves the page when the basket becomes empty or ends. This can also happen in another tab, or during a
   * payment if the member signs out.
   */
  private leaveWithoutProducts(): void {
    const isOver = computed(() => !this.order()?.items.length && !this.placeOrder.isLoading());
    effect(() => {
      // If the basket turns out to be placed, its confirmation opens instead.
      if (!isOver() || this.router.currentNavigation()) return;
      const { order } = this.store.snapshot.order;
      if (order) this.navigation.navigateToMenuPage(slugOf(order.location));
      else this.navigation.navigateToLocationsPage();
    });
  }

  /** The page itself may be the first to notice it, when it asks the vendor for something. */
  private tellOfExpiry(): void {
    const messages = inject(CheckoutMessagesService);
    inject(Actions)
      .pipe(takeUntilDestroyed())
      .subscribe(({ error }) => {
        if (error instanceof BasketExpired && error.wasFilled) messages.fail(error.message);
      });
  }

  private forgetMendedErrors(): void {
    const { creditCardForm, savedCreditCardForm } = inject(PaymentChoiceService);
    const payment = [inject(GiftCardsService).giftCardForm, creditCardForm, savedCreditCardForm];
    const messages = inject(CheckoutMessagesService);
    inject(ContactService)
      .userForm.valueChanges.pipe(takeUntilDestroyed())
      .subscribe(() => messages.clear());
    merge(...payment.map(({ valueChanges }) => valueChanges))
      .pipe(takeUntilDestroyed())
      .subscribe(() => messages.clearAll());
  }
}
