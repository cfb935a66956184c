import { Component, inject } from '@angular/core';
import { MetaService } from '@app/core/navigation/meta.service';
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
    const meta = inject(MetaService);
    inject(PageService).initialization('past orders', '');
    meta.manualUpdate({ title: 'Past Orders', description: null, keywords: null });
    meta.blockCrawling();
  }
}
