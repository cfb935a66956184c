import { ElementRef, afterEveryRender, inject } from '@angular/core';

/**
 * For the constructor of a component in which buttons vanish when they are pressed, such as "Remove" with its
 * line. The focus then goes to what took their place.
 */
export function keepFocus(): void {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  /** The way from the focused element up to the host, with the place of each element in its parent. */
  let way: { element: Element; parent: Element; place: number }[] = [];

  host.addEventListener('focusin', ({ target }) => {
    way = [];
    for (let element = target as Element; element !== host; element = element.parentElement!) {
      const parent = element.parentElement!;
      way.push({ element, parent, place: [...parent.children].indexOf(element) });
    }
  });

  afterEveryRender(() => {
    if (!way.length || way[0].element.isConnected) return;
    const left = way.find(({ parent }) => parent.isConnected);
    way = [];
    if (!left || document.activeElement !== document.body) return;
    const successor = left.parent.children[left.place] ?? left.parent.lastElementChild;
    [successor, left.parent, host].some(takesFocus);
  });
}

/** False for an element that doesn't show. */
function takesFocus(element: Element | null): boolean {
  if (!(element instanceof HTMLElement)) return false;
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}
