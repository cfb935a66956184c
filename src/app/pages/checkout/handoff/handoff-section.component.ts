import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { ReadyTimeService } from '../ready-time/ready-time.service';
import { SectionFrameComponent } from '../section-frame.component';
import { AnswerFieldComponent } from './answer-field.component';
import { HandoffService, answerControl } from './handoff.service';

const { pickup, curbside, driveThru } = HandoffType;

/** The ways in which guests pick up their orders. */
const pickups = [
  { type: pickup, tab: 'Pickup', heading: 'Pickup', isOffered: (at: Location) => at.supportsPickup },
  {
    type: curbside,
    tab: 'Curbside',
    heading: 'Curbside Pickup',
    isOffered: (at: Location) => at.supportsCurbside,
  },
  {
    type: driveThru,
    tab: 'Drive-thru',
    heading: 'Drive-thru Pickup',
    isOffered: (at: Location) => at.supportsDriveThru,
  },
];

/** Asks how and where the guest wants to get the order. */
@Component({
  selector: 'app-handoff-section',
  imports: [
    AnswerFieldComponent,
    FieldComponent,
    InputDirective,
    LocalTimePipe,
    NgTemplateOutlet,
    ReactiveFormsModule,
    SectionFrameComponent,
  ],
  templateUrl: './handoff-section.component.html',
  styleUrl: './handoff-section.component.scss',
})
export class HandoffSectionComponent {
  private readonly store = inject(AppStore);
  protected readonly handoff = inject(HandoffService);
  protected readonly readyTime = inject(ReadyTimeService);
  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly app = this.store.selectSignal(({ app }) => app);

  /** If the brand only offers pickup or only delivery, there is nothing to choose. */
  protected readonly isShown = computed(() => {
    const { vendorSetup } = this.app();
    return vendorSetup?.delivery_provider !== 'none' && vendorSetup?.pickup_provider !== 'none';
  });
  protected readonly asksToVerify = computed(
    () => !!this.app().mainSettings?.show_verify_delivery_address_message,
  );
  protected readonly pickups = computed(() =>
    pickups.filter(({ isOffered }) => isOffered(this.order()!.location)),
  );
  protected readonly fetched = computed(() => pickups.find(({ type }) => type === this.handoff.orderType()));
  protected readonly isSent = computed(() => isSent(this.handoff.orderType()));
  protected readonly HandoffType = HandoffType;
  protected readonly answerControl = answerControl;
  protected readonly stateOf = getStateCodeFromZip;
}
