/*
 * Checks where the End key puts the focus when nothing has it. A modal dialog must keep the focus
 * from the page behind it, while the cookie notice, which isn't modal, must not.
 */
import { TestBed } from '@angular/core/testing';
import { letKeysScroll } from './scroll-keys';

it('moves the focus to what scrolls, but not out of a dialog whose focused button has gone', () => {
  document.body.innerHTML = `
    <main id="main-content" tabindex="-1">
      <section style="overflow-y: auto"></section>
    </main>
    <div role="dialog">We use cookies</div>
    <div role="dialog" aria-modal="true"></div>`;
  const place = document.querySelector('section')!;
  // The tests' browser lays nothing out.
  Object.defineProperty(place, 'scrollHeight', { value: 500 });
  TestBed.runInInjectionContext(letKeysScroll);
  const press = () =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'End', bubbles: true }));

  press();
  expect(document.activeElement).toBe(document.body);
  document.querySelector('[aria-modal]')!.remove();
  press();
  expect(document.activeElement).toBe(place);
});
