import { Routes } from '@angular/router';
import { menuPageProviders } from '@app/pages/menu/menu.providers';
import { CartContainerComponent } from './cart-container.component';

export default [
  { path: '', component: CartContainerComponent, providers: menuPageProviders, data: { title: 'Your Cart' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
