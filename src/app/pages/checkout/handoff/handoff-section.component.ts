/*
 * Prepares what the template of the handoff section shows. The order and the app state come from
 * the store as signals, and the ways of handing over are worked out from the order's location and
 * the vendor setup, then split into sent and fetched ones. The choice itself, the questions and
 * the ready time stay in their services, which the template reaches through the injected fields.
 */
import { Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { StreetAddressPipe } from '@app/core/pipes/text.pipes';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { HandoffType, isFetched, isSent } from '@app/records/handoff-type';
import { handoffsOf } from '@app/records/handoffs';
import { AnswerFieldComponent } from '@app/pages/order-start/questions/answer-field.component';
import { AppStore } from '@app/actions/app-store';
import { QuestionsService } from '../questions/questions.service';
import { ReadyTimeService } from '../ready-time/ready-time.service';
import { SectionFrameComponent } from '../section-frame.component';
import { HandoffService } from './handoff.service';

/** How the ways of picking up are called here. */
const names = {
  [HandoffType.pickup]: { tab: 'Pickup', heading: 'Pickup' },
  [HandoffType.curbside]: { tab: 'Curbside', heading: 'Curbside Pickup' },
  [HandoffType.driveThru]: { tab: 'Drive-thru', heading: 'Drive-thru Pickup' },
};

/** Asks how and where the guest wants to get the order. */
@Component({
  selector: 'app-handoff-section',
  imports: [
    AnswerFieldComponent,
    FieldComponent,
    InputDirective,
    LocalTimePipe,
    ReactiveFormsModule,
    SectionFrameComponent,
    StreetAddressPipe,
  ],
  templateUrl: './handoff-section.component.html',
  styleUrl: './handoff-section.component.scss',
})
export class HandoffSectionComponent {
  private readonly store = inject(AppStore);
  protected readonly handoff = inject(HandoffService);
  protected readonly questions = inject(QuestionsService);
  protected readonly readyTime = inject(ReadyTimeService);
  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly app = this.store.selectSignal(({ app }) => app);

  /**
   * The `!!` turns settings that are still missing into false, so nothing is asked until they are
   * there.
   */
  protected readonly asksToVerify = computed(
    () => !!this.app().mainSettings?.show_verify_delivery_address_message,
  );
  /**
   * Needs an order: without one, reading this signal or one of the two derived from it throws.
   * Being computed lazily, it does no harm before the first read.
   */
  private readonly handoffs = computed(() => handoffsOf(this.order()!.location, this.app().vendorSetup));
  /**
   * Tells whether the list contains a way that is sent, not whether the present order is being
   * delivered.
   */
  protected readonly isDelivered = computed(() => this.handoffs().some(isSent));
  protected readonly pickups = computed(() => this.handoffs().filter(isFetched));
  /**
   * A template sees only members of its class, so imported functions, the names and the enum are
   * repeated as fields from here on.
   */
  protected readonly isFetched = isFetched;
  protected readonly isSent = isSent;
  protected readonly names = names;
  protected readonly HandoffType = HandoffType;
  protected readonly stateOf = getStateCodeFromZip;
}
