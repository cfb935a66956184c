import { SecurityContext } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

/**
 * HTML without scripts, handlers and unsafe links. Angular's cleaning removes all styles, too, so the elements that
 * it leaves get theirs back. Meanwhile a number in place of their classes tells which they are.
 */
export function cleanWithStyles(html: string | null, sanitizer: DomSanitizer): SafeHtml {
  const written = parse(html);
  const looks = Array.from(written.querySelectorAll('*'), (element, index) => {
    const look = { class: element.getAttribute('class'), style: element.getAttribute('style') };
    element.removeAttribute('style');
    element.setAttribute('class', `${index}`);
    return look;
  });
  const clean = parse(sanitizer.sanitize(SecurityContext.HTML, written.innerHTML));
  for (const element of clean.querySelectorAll('[class]')) {
    const look = looks[Number(element.className)];
    element.removeAttribute('class');
    for (const [name, value] of Object.entries(look ?? {})) if (value) element.setAttribute(name, value);
  }
  return sanitizer.bypassSecurityTrustHtml(clean.innerHTML);
}

/** Parses without loading pictures or running scripts. */
function parse(html: string | null): HTMLElement {
  return new DOMParser().parseFromString(html ?? '', 'text/html').body;
}
