/*
 * Prepares the checkout for guests at a table, where fewer questions may be asked than elsewhere.
 * Computed flags, drawn from the provider's facts, the app settings and the restaurant's
 * questions, tell which parts apply. The name from the start page is put into the shared contact
 * form as soon as the component is created.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { OrderService } from '@app/core/providers/order.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { CartProductsComponent } from '@app/pages/cart/lines/cart-products.component';
import { AnswerFieldComponent } from '@app/pages/order-start/questions/answer-field.component';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { AppStore } from '@app/actions/app-store';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { ContactService } from '../contact/contact.service';
import { CouponComponent } from '../coupon/coupon.component';
import { PaymentSectionComponent } from '../payment/payment-section.component';
import { QuestionsService } from '../questions/questions.service';
import { RewardsSectionComponent } from '../rewards/rewards-section.component';
import { SectionFrameComponent } from '../section-frame.component';
import { TipComponent } from '../tip/tip.component';
import { TipService } from '../tip/tip.service';
import { MobileCartTotalsComponent } from '../totals/mobile-cart-totals.component';
import { SendOrderComponent } from '../totals/send-order.component';

/** The checkout of guests at a table: one column with the order at its end. */
@Component({
  selector: 'app-tableside-checkout',
  imports: [
    AnswerFieldComponent,
    CartProductsComponent,
    CouponComponent,
    FieldComponent,
    InputDirective,
    MaskDirective,
    MobileCartTotalsComponent,
    PaymentSectionComponent,
    ReactiveFormsModule,
    RewardsSectionComponent,
    SectionFrameComponent,
    SendOrderComponent,
    TipComponent,
  ],
  templateUrl: './tableside-checkout.component.html',
  styleUrls: ['./column.scss', './tableside-checkout.component.scss'],
})
export class TablesideCheckoutComponent {
  private readonly store = inject(AppStore);
  private readonly orders = inject(OrderService);
  protected readonly contact = inject(ContactService);
  protected readonly questions = inject(QuestionsService);
  protected readonly tip = inject(TipService);
  protected readonly messages = inject(CheckoutMessagesService);
  protected readonly cartService = inject(CartService);

  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * Turns the provider's fact around: where a name is enough at tables, no further contact details
   * are asked for.
   */
  protected readonly asksForContact = computed(() => !this.orders.facts().needsOnlyNameAtTables);
  /**
   * False until the main settings have arrived, so coupons are not offered too early.
   */
  protected readonly hasCoupons = computed(() => !!this.app().mainSettings?.allow_coupon_codes);
  /** If the restaurant asks nothing of its tables, they only see what everybody has to answer. */
  protected readonly hasQuestions = computed(
    () =>
      this.questions.dineInFields().length > 0 ||
      this.questions.customFields().some(({ required }) => required),
  );
  /** What the guest has typed on the start page. */
  protected readonly guestName = inject(TableGuestService).name;
  /**
   * The order is shown at first. This lives in the component alone, so it starts as true again
   * whenever the checkout is opened.
   */
  protected readonly isOrderShown = signal(true);

  /**
   * Runs after the field initializers, so guestName and the contact form are there already. The
   * name is taken over once; a later change on the service would not reach the form.
   */
  constructor() {
    const { firstName } = this.contact.userForm.controls;
    // With an empty name the field stays open for the guest. A disabled control is left out of the
    // form's value and its validation, so whoever needs the name must read the control itself or
    // getRawValue().
    if (this.guestName) {
      firstName.setValue(this.guestName);
      firstName.disable();
    }
  }
}
