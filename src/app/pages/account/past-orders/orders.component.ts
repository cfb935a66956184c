/*
 * Sets the orders section into the frame of an account page. It passes no inputs, so the section
 * shows as a page of its own, in a grid and without a limit.
 */
import { Component, inject } from '@angular/core';
import { PageService } from '@app/core/navigation/page.service';
import { AccountPageComponent } from '../profile/account-page.component';
import { OrdersSectionComponent } from './orders-section.component';

@Component({
  selector: 'app-orders',
  imports: [AccountPageComponent, OrdersSectionComponent],
  template: `<app-account-page><app-orders-section /></app-account-page>`,
})
export class OrdersComponent {
  constructor() {
    const page = inject(PageService);
    page.initialization('past orders', '');
    page.describe('Past Orders', { isHidden: true });
  }
}
