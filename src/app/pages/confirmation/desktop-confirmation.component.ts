/*
 * Builds the confirmation for wide screens from parts that are exported as one list. The mobile
 * variant extends this class and uses the same list and the same template, so a part or member
 * that the template needs has to be added here to reach both. The template tells the two apart by
 * a flag.
 */
import { Component, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FooterComponent } from '@app/core/ui/footer.component';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { ArrivalComponent } from './arrival.component';
import { ConfirmationBaseComponent } from './confirmation-base.component';
import { HandoffComponent } from './handoff.component';
import { LoadFailureComponent } from './load-failure.component';
import { OrderFeedbackComponent } from './order-feedback.component';
import { OrderStatusComponent } from './order-status.component';
import { ReceiptComponent } from './receipt.component';

/** The parts that desktops and phones share. */
export const orderParts = [
  ArrivalComponent,
  BusyButtonComponent,
  FooterComponent,
  HandoffComponent,
  LoadFailureComponent,
  OrderFeedbackComponent,
  OrderStatusComponent,
  PromotionalContentComponent,
  ReceiptComponent,
];

@Component({
  selector: 'app-desktop-confirmation',
  imports: orderParts,
  templateUrl: './desktop-confirmation.component.html',
  styleUrl: './column.scss',
})
export class DesktopConfirmationComponent extends ConfirmationBaseComponent {
  protected readonly platform = inject(PlatformService);
  /**
   * The wide type is needed: without it, TypeScript would infer the literal type false, and the
   * subclass couldn't override it with true.
   */
  protected readonly isMobile: boolean = false;

  /** The kitchen doesn't have the order yet, so the guest has to check in first. */
  protected get isAwaited(): boolean {
    // A missing confirmation counts as not manually fired, so the result is then true unless the
    // order is completed or canceled.
    return !this.orderCompleted() && !this.isCanceled && !this.displayConfirmation()?.isManualFire;
  }
}
