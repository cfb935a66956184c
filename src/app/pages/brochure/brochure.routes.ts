import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { AuthGuard } from '@app/core/guards/auth.guard';
import { CustomPageGuard } from '@app/core/guards/custom-page.guard';
import { HomePageGuard } from '@app/core/guards/home-page.guard';
import { ModeService } from '@app/core/mode/mode.service';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';
import { MainPageComponent } from '@app/pages/home/main-page.component';
import { CustomPageComponent } from './custom-page.component';

export default [
  {
    path: '',
    canMatch: [() => inject(ModeService).mode === 'tableside'],
    canActivate: [HomePageGuard],
    loadComponent: () =>
      import('@app/pages/home/tableside-main.component').then((file) => file.TablesideMainComponent),
  },
  {
    path: '',
    canMatch: [() => inject(ModeService).mode === 'kiosk'],
    canActivate: [HomePageGuard],
    loadComponent: () =>
      import('@app/pages/home/kiosk-main.component').then((file) => file.KioskMainComponent),
  },
  { path: '', canActivate: [HomePageGuard], component: MainPageComponent },
  { path: 'contact-form', component: PlaceholderPageComponent, data: { title: 'Contact Us' } },
  { path: 'static-menu', component: PlaceholderPageComponent, data: { title: 'Menu' } },
  { path: 'more', component: PlaceholderPageComponent, data: { title: 'More' } },
  { path: ':custom', canActivate: [CustomPageGuard, AuthGuard], component: CustomPageComponent },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
