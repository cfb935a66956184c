/*
 * Gathers the optional parts of the checkout under one heading: coupon, tip, custom questions and
 * donations. The outer condition of the template repeats the conditions of the parts inside, so
 * that the frame appears only when at least one of them has something to show. A further part
 * therefore has to be added in both places, or it stays out of sight when it is the only one. The
 * services supply what is offered, while the donation check depends on the settings and the order
 * in the store.
 */
import { Component, computed, inject } from '@angular/core';
import { AnswerFieldComponent } from '@app/pages/order-start/questions/answer-field.component';
import { AppStore } from '@app/actions/app-store';
import { CouponComponent } from './coupon/coupon.component';
import { CouponService } from './coupon/coupon.service';
import { DonationCheckComponent } from './donation/donation-check.component';
import { QuestionsService } from './questions/questions.service';
import { SectionFrameComponent } from './section-frame.component';
import { TipComponent } from './tip/tip.component';
import { TipService } from './tip/tip.service';

/** Instructions, coupon, donation and the like: everything optional about the order. */
@Component({
  selector: 'app-order-details-section',
  imports: [
    AnswerFieldComponent,
    CouponComponent,
    DonationCheckComponent,
    SectionFrameComponent,
    TipComponent,
  ],
  template: `
    @let fields = questions.customFields();
    @if (tip.isOffered() || fields.length || !coupon.disableCoupon() || hasDonations()) {
      <app-section-frame sectionTitle="Order Details">
        @if (!coupon.disableCoupon()) {
          <app-coupon />
        }
        @if (tip.isOffered()) {
          <div>
            <h3>Add a Tip</h3>
            <app-tip />
          </div>
        }
        @for (field of fields; track field.id) {
          <app-answer-field [question]="field" [control]="questions.answerTo(field)" />
        }
        @if (hasDonations()) {
          <app-donation-check />
        }
      </app-section-frame>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    h3 {
      margin-bottom: 8px;
      font-size: 1rem;
    }
  `,
})
export class OrderDetailsSectionComponent {
  private readonly store = inject(AppStore);
  protected readonly questions = inject(QuestionsService);
  protected readonly coupon = inject(CouponService);
  protected readonly tip = inject(TipService);
  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  /**
   * Both sides have to agree: with show_donations on, an empty donationType still gives false.
   * While the settings or the order are missing, the chain ends in undefined, which counts as
   * false too.
   */
  protected readonly hasDonations = computed(
    () => !!this.settings()?.show_donations && !!this.order()?.donationType.length,
  );
}
