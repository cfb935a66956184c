import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';

export default [
  {
    path: '',
    providers: [provideStates([GiftCardOrderState])],
    children: [
      { path: '', component: PlaceholderPageComponent, data: { title: 'Gift Cards' } },
      { path: 'check-balance', component: PlaceholderPageComponent, data: { title: 'Check Your Balance' } },
    ],
  },
] satisfies Routes;
