import { AfterViewInit, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { filter } from 'rxjs';

/** Guests who come back find the list of restaurants where they left it. A new search begins at the top. */
@Directive({ selector: '[appKeptScroll]' })
export class KeptScrollDirective implements AfterViewInit {
  private readonly top$ = inject(LocationFinderService).listTop$;
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.top$.next(this.element.scrollTop));
  }

  ngAfterViewInit(): void {
    this.top$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((top) => (this.element.scrollTop = top));
  }
}
