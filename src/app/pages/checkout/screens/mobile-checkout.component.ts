/*
 * Stacks the same sections as the desktop checkout in a single column, with the totals in a last
 * frame and the send button after it. Members are greeted by name and see the phone alert in that
 * card; guests get the contact section instead and no phone alert. There is no list of products
 * and no place for checkoutMessage, so texts for this screen have to come as toasts or in another
 * section.
 */
import { Component, inject } from '@angular/core';
import { CapitalizePipe } from '@app/core/pipes/text.pipes';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { AppStore } from '@app/actions/app-store';
import { ContactSectionComponent } from '../contact/contact-section.component';
import { ContactService } from '../contact/contact.service';
import { PhoneAlertComponent } from '../contact/phone-alert.component';
import { HandoffSectionComponent } from '../handoff/handoff-section.component';
import { OrderDetailsSectionComponent } from '../order-details-section.component';
import { PaymentSectionComponent } from '../payment/payment-section.component';
import { ReadyTimeSectionComponent } from '../ready-time/ready-time-section.component';
import { ReadyTimeService } from '../ready-time/ready-time.service';
import { RewardsSectionComponent } from '../rewards/rewards-section.component';
import { SectionFrameComponent } from '../section-frame.component';
import { MobileCartTotalsComponent } from '../totals/mobile-cart-totals.component';
import { SendOrderComponent } from '../totals/send-order.component';

/** The checkout on phones, in one column. */
@Component({
  selector: 'app-mobile-checkout',
  imports: [
    CapitalizePipe,
    ContactSectionComponent,
    HandoffSectionComponent,
    LocalTimePipe,
    MobileCartTotalsComponent,
    OrderDetailsSectionComponent,
    PaymentSectionComponent,
    PhoneAlertComponent,
    ReadyTimeSectionComponent,
    RewardsSectionComponent,
    SectionFrameComponent,
    SendOrderComponent,
  ],
  template: `
    @let member = contact.displayUser();
    <div class="column">
      @if (member) {
        <div class="ov-card greeting">
          <h1>Hello, {{ member.firstName | capitalize }}</h1>
          @if (member.email) {
            <p>{{ member.email }}</p>
          }
          <app-phone-alert />
        </div>
      }
      <app-ready-time-section />
      <app-handoff-section />
      @if (!member) {
        <app-contact-section />
      }
      <app-checkout-rewards />
      <app-order-details-section />
      <app-payment-section />
      @let time = readyTime.promisedTime();
      <app-section-frame
        sectionTitle="Finalize Order"
        [sectionBadge]="time ? (time | localTime: order()!.location.utcOffset : 'M/d/yy, h:mm a') : ''"
      >
        <app-mobile-cart-totals />
      </app-section-frame>
    </div>
    <app-send-order class="bar" />
  `,
  styleUrl: './column.scss',
  styles: `
    .greeting {
      padding: var(--ov-space-2);

      h1 {
        margin: 0;
        font-size: 1.5rem;
      }

      p {
        margin: 0;
        color: var(--ov-text-soft);
      }
    }
  `,
})
export class MobileCheckoutComponent {
  /**
   * The template reads the displayed user once into “member”, so the greeting and the contact
   * section can't both be shown.
   */
  protected readonly contact = inject(ContactService);
  /**
   * Without a promised time the frame gets an empty badge text. With one, the time is written on
   * the restaurant's clock, not the phone's.
   */
  protected readonly readyTime = inject(ReadyTimeService);
  /**
   * Needed for the offset of the restaurant. It is read with a non-null assertion, but only after
   * a promised time was found, so the two have to appear and vanish together.
   */
  protected readonly order = inject(AppStore).selectSignal(({ order }) => order.order);
}
