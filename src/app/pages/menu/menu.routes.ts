import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: '', component: PlaceholderPageComponent, data: { title: 'Menu' } },
  { path: 'edit/:inBasketId', component: PlaceholderPageComponent, data: { title: 'Edit Item' } },
  { path: ':id/:category', component: PlaceholderPageComponent, data: { title: 'Menu' } },
  { path: ':id/:category/:product', component: PlaceholderPageComponent, data: { title: 'Menu' } },
  { path: ':id/:category/:product/modify', component: PlaceholderPageComponent, data: { title: 'Menu' } },
  { path: ':id', component: PlaceholderPageComponent, data: { title: 'Menu' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
