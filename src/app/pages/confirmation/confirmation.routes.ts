import { Routes } from '@angular/router';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { ConfirmationComponent } from './confirmation.component';

const page = {
  component: ConfirmationComponent,
  providers: menuPageProviders,
  data: { title: 'Your Order' },
};

export default [
  { path: '', ...page },
  { path: ':guid', ...page },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
