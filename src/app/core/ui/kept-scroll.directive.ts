import { AfterViewInit, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, fromEvent } from 'rxjs';

/**
 * Returns guests to the place where they left the page. The subject outlives the page and holds its scroll
 * position.
 */
@Directive({ selector: '[appKeptScroll]' })
export class KeptScrollDirective implements AfterViewInit {
  readonly appKeptScroll = input.required<Subject<number>>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  ngAfterViewInit(): void {
    const { element } = this;
    const top$ = this.appKeptScroll();
    let place = 0;
    top$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((top) => {
      place = top;
      // Setting even the same position would stop a smooth scroll.
      if (element.scrollTop !== top) element.scrollTop = top;
    });
    fromEvent(element, 'scroll')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        const { scrollTop, scrollHeight, clientHeight } = element;
        const end = scrollHeight - clientHeight;
        // While a page is loading, it can end above the place. The guest hasn't scrolled then.
        if (place <= end + 1 || scrollTop < end - 1) top$.next(scrollTop);
      });
  }
}
