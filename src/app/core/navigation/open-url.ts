import { Signal, computed, inject } from '@angular/core';
import { Router } from '@angular/router';

/** The address of the open page, for views that show something else on some pages. */
export function openUrl(): Signal<string> {
  const { lastSuccessfulNavigation } = inject(Router);
  return computed(() => `${lastSuccessfulNavigation()?.finalUrl ?? '/'}`);
}
