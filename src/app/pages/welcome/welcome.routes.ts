/*
 * Serves the landing page at the empty path, behind a `shownIn` guard for mobile and desktop.
 */
import { Routes } from '@angular/router';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { GuestLandingPageComponent } from './guest-landing.component';

export default [
  { path: '', canActivate: [shownIn('mobile', 'desktop')], component: GuestLandingPageComponent },
] satisfies Routes;
