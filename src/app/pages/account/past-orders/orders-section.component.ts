import { Component, input, output } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { LoyaltySection } from '@app/integrations/records/cms/main-settings';
import { Order } from '@app/integrations/records/order';

/** A member's past orders under their heading. */
@Component({
  selector: 'app-orders-section',
  imports: [SectionComponent],
  template: `<app-section [heading]="section()?.section_title || 'Previous Orders'" />`,
})
export class OrdersSectionComponent {
  readonly section = input<LoyaltySection>();
  /** One section of several: the cards stand side by side on phones. */
  readonly isDashboard = input(false);
  readonly maxOrders = input<number | null>(null);
  /** The id of the order that is being ordered again. */
  readonly orderLoading = input<string | null>(null);

  readonly reorder = output<Order>();
  readonly cancelOrder = output<Order>();
  readonly editOrder = output<Order>();
  readonly viewConfirmation = output<Order>();
}
