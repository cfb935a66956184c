/*
 * Turns the open order and the wizard's state into the signals that the checkout's template shows.
 * Steps, forms and payments are left to KioskWizardService, which has to be provided by a
 * surrounding injector, together with the other checkout services. The amounts are computed from
 * the store's order, so they follow when it changes.
 */
import { Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { AmountRowsComponent } from '@app/core/ui/amount-rows.component';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { homepageLogo } from '@app/records/cms/branding';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { KioskTimeoutModalComponent } from '@app/pages/kiosk/kiosk-timeout-modal.component';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { PlaceOrderService } from '../place-order/place-order.service';
import { TipComponent } from '../tip/tip.component';
import { CardTapComponent } from './card-tap.component';
import { KioskWizardService } from './kiosk-wizard.service';
import { PayAtRegisterComponent } from './pay-at-register.component';

/** The checkout of a kiosk. It asks one question on each screen, so that first-time guests find their way. */
@Component({
  selector: 'app-kiosk-checkout',
  imports: [
    AmountRowsComponent,
    BusyButtonComponent,
    CardTapComponent,
    FieldComponent,
    InputDirective,
    KioskTimeoutModalComponent,
    MaskDirective,
    PayAtRegisterComponent,
    ReactiveFormsModule,
    TipComponent,
  ],
  templateUrl: './kiosk-checkout.component.html',
  styleUrl: './kiosk-checkout.component.scss',
})
export class KioskCheckoutComponent {
  private readonly store = inject(AppStore);
  protected readonly wizard = inject(KioskWizardService);
  protected readonly placeOrder = inject(PlaceOrderService);
  protected readonly messages = inject(CheckoutMessagesService);
  protected readonly menuService = inject(MenuService);

  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  protected readonly logo = this.store.selectSignal(({ app }) => homepageLogo(app.branding));
  protected readonly hasCard = computed(() => this.takes(PaymentMethodType.prepaid));
  protected readonly hasCash = computed(() => this.takes(PaymentMethodType.cash));

  /**
   * Reading this, or the rows, without an order throws, so the template may do so only while there
   * is one.
   */
  protected readonly total = computed(() => [{ label: 'Total:', cents: this.order()!.totalCents }]);
  protected readonly rows = computed(() => {
    const { subTotalCents, taxCents, tipCents, fees, appliedCouponCents } = this.order()!;
    const ownRows = [
      { label: 'Estimated tax:', cents: taxCents },
      { label: 'Tip:', cents: tipCents },
    ];
    const feeRows = fees.map(({ description, feeCents, note }) => ({
      label: `${description}:`,
      cents: feeCents,
      note,
    }));
    // While the card is being charged, tax and tip come before the fees; otherwise the fees come
    // first. The sum is the same either way.
    const others =
      this.wizard.activeSection() === 'prepaid' ? [...ownRows, ...feeRows] : [...feeRows, ...ownRows];
    // The store keeps the discount as a positive amount, so it is negated: 150 becomes a row of
    // -150. Zero or a missing amount gives no row.
    const discountRows = appliedCouponCents ? [{ label: 'Discount:', cents: -appliedCouponCents }] : [];
    return [{ label: 'Subtotal:', cents: subTotalCents }, ...others, ...discountRows];
  });

  /**
   * The wizard's list is already narrowed to prepaid and cash, so another type would give false
   * even if the restaurant supports it.
   */
  private takes(type: PaymentMethodType): boolean {
    return this.wizard.filteredPaymentTypes().includes(type);
  }
}
