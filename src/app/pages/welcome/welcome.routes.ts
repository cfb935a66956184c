import { Routes } from '@angular/router';
import { GuestLandingPageComponent } from './guest-landing.component';

export default [{ path: '', component: GuestLandingPageComponent }] satisfies Routes;
