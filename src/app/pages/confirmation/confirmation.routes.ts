import { Routes } from '@angular/router';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { ConfirmationComponent } from './confirmation.component';

export default [
  {
    path: ':guid',
    component: ConfirmationComponent,
    providers: menuPageProviders,
    data: { title: 'Your Order' },
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
