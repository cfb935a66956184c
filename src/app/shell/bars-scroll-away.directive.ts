import { Directive, ElementRef, NgZone, inject } from '@angular/core';

/**
 * Phones held sideways have no room for the bars. They scroll with the page there, and leave also when the guest scrolls
 * a list within it; scrolling back brings them back.
 */
@Directive({ selector: '[appBarsScrollAway]' })
export class BarsScrollAwayDirective {
  private readonly frame: HTMLElement = inject(ElementRef).nativeElement;
  private readonly tops = new WeakMap<Element, number>();

  constructor() {
    // Nothing has to be drawn again.
    inject(NgZone).runOutsideAngular(() =>
      this.frame.addEventListener('scroll', ({ target }) => this.follow(target as Element), {
        capture: true,
        passive: true,
      }),
    );
  }

  private follow(list: Element): void {
    const { frame, tops } = this;
    if (list === frame) return;
    const distance = list.scrollTop - (tops.get(list) ?? 0);
    tops.set(list, list.scrollTop);
    // Elsewhere the frame doesn't scroll.
    if (!distance || frame.scrollHeight <= frame.clientHeight) return;
    const barsHeight = frame.querySelector('main')!.offsetTop;
    frame.scrollTop = Math.min(Math.max(frame.scrollTop + distance, 0), barsHeight);
  }
}
