import { AfterViewInit, DestroyRef, Directive, ElementRef, NgZone, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { LocationFinderService } from './location-finder.service';

/** Guests who come back find the list of restaurants where they left it. A new search begins at the top. */
@Directive({ selector: '[appKeptScroll]' })
export class KeptScrollDirective implements AfterViewInit {
  private readonly top$ = inject(LocationFinderService).listTop$;
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  ngAfterViewInit(): void {
    const { element, top$ } = this;
    top$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((top) => (element.scrollTop = top));
    // Outside the zone, since nothing has to be drawn again.
    this.zone.runOutsideAngular(() =>
      fromEvent(element, 'scroll')
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => top$.next(element.scrollTop)),
    );
  }
}
