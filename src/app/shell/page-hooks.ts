import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ChromeService } from '@app/chrome/chrome.service';
import { fromEvent } from 'rxjs';

/** Answers the links in the brand's own HTML, which the index page's functions turn into these events. */
export function followPageHooks(): void {
  const router = inject(Router);
  const chrome = inject(ChromeService);
  const page = document.documentElement;

  fromEvent<CustomEvent<string>>(page, 'brochureLink')
    .pipe(takeUntilDestroyed())
    .subscribe(({ detail }) => router.navigateByUrl(detail));
  fromEvent(page, 'dynamicMenuLink')
    .pipe(takeUntilDestroyed())
    .subscribe(() => router.navigateByUrl(chrome.menuLink()));
}
