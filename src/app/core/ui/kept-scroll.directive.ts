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
    top$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((top) => {
      // Setting even the same position would stop a smooth scroll.
      if (element.scrollTop !== top) element.scrollTop = top;
    });
    fromEvent(element, 'scroll')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => top$.next(element.scrollTop));
  }
}
