/*
 * Checks that a scroll position outlives the element it belongs to: the first list puts it into
 * the shared subject, and a second list, created after the first is destroyed, takes it from
 * there.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { KeptScrollDirective } from './kept-scroll.directive';

const top$ = new BehaviorSubject(0);

@Component({ imports: [KeptScrollDirective], template: '<div [appKeptScroll]="top$"></div>' })
class ListComponent {
  protected readonly top$ = top$;
}

it('brings guests back to where they were, or where the page wants them', () => {
  const showList = () => {
    const list = TestBed.createComponent(ListComponent);
    list.detectChanges();
    return { list, element: (list.nativeElement as HTMLElement).querySelector('div')! };
  };

  const { list, element } = showList();
  element.scrollTop = 700;
  // The place is still 0, so the directive's check `place <= end + 1` passes and 700 goes into the
  // subject.
  element.dispatchEvent(new Event('scroll'));
  list.destroy();
  const { element: returned } = showList();
  expect(returned.scrollTop).toBe(700);

  top$.next(0);
  expect(returned.scrollTop).toBe(0);
});
