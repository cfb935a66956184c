import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { loadPart } from '@app/core/network/load-part';
import { switchMap } from 'rxjs';

/**
 * On phones held sideways the bars would take too much room. There they scroll away with the page, and also
 * when the guest scrolls a list within it. They return when the guest scrolls back.
 */
@Directive({ selector: '[appBarsScrollAway]' })
export class BarsScrollAwayDirective {
  private readonly frame: HTMLElement = inject(ElementRef).nativeElement;
  private readonly tops = new WeakMap<Element, number>();

  constructor() {
    this.frame.addEventListener('scroll', ({ target }) => this.follow(target as Element), {
      capture: true,
      passive: true,
    });
    loadPart(() => import('./keep-place'))
      .pipe(
        switchMap(({ keepPlace }) => keepPlace(this.frame)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  private follow(list: Element): void {
    const { frame, tops } = this;
    if (list === frame) return;
    const distance = list.scrollTop - (tops.get(list) ?? 0);
    tops.set(list, list.scrollTop);
    // In higher windows the frame doesn't scroll.
    if (!distance || frame.scrollHeight <= frame.clientHeight) return;
    const barsHeight = frame.querySelector('main')!.offsetTop;
    frame.scrollTop = Math.min(Math.max(frame.scrollTop + distance, 0), barsHeight);
  }
}
