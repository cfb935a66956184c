import { Component } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';

/** Moves a gift card's balance into the loyalty account. */
@Component({
  selector: 'app-gift-balance-transfer-section',
  imports: [SectionComponent],
  template: `<app-section heading="Already Have a Gift Card?" />`,
})
export class GiftBalanceTransferSectionComponent {}
