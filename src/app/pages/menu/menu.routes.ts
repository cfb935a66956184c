/*
 * Maps the addresses under the menu to pages; the router takes the first match. `edit/:inBasketId`
 * has to stay above `:id/:category`, which would otherwise read `edit` as a restaurant, and `**`
 * has to stay last.
 */
import { Route, Routes } from '@angular/router';
import { MenuComponent } from './menu.component';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';

const menuPage: Route = { component: MenuComponent, providers: menuPageProviders, data: { title: 'Menu' } };

/**
 * Has no path of its own: the edit, product and modify routes each spread it and add theirs.
 */
const productPage: Route = {
  loadComponent: () => import('@app/pages/product/product.component').then((file) => file.ProductComponent),
  providers: menuPageProviders,
  data: { title: 'Menu' },
};

/** `:id` is the restaurant's slug or id. The same goes for the category and the product. */
export default [
  { path: '', ...menuPage },
  { path: 'edit/:inBasketId', ...productPage },
  {
    path: ':id/:category',
    loadComponent: () => import('./category/category.component').then((file) => file.CategoryComponent),
    providers: menuPageProviders,
    data: { title: 'Menu' },
  },
  { path: ':id/:category/:product', ...productPage },
  { path: ':id/:category/:product/modify', ...productPage },
  { path: ':id', ...menuPage },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
