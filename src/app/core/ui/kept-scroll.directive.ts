import { AfterViewInit, DestroyRef, Directive, ElementRef, NgZone, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, fromEvent } from 'rxjs';

/** Guests who come back find the page where they left it. The subject outlives the page and holds its scroll position. */
@Directive({ selector: '[appKeptScroll]' })
export class KeptScrollDirective implements AfterViewInit {
  readonly appKeptScroll = input.required<Subject<number>>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  ngAfterViewInit(): void {
    const { element } = this;
    const top$ = this.appKeptScroll();
    top$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((top) => {
      // Also the same position would end a smooth scroll.
      if (element.scrollTop !== top) element.scrollTop = top;
    });
    // Outside the zone, since nothing has to be drawn again.
    this.zone.runOutsideAngular(() =>
      fromEvent(element, 'scroll')
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => top$.next(element.scrollTop)),
    );
  }
}
