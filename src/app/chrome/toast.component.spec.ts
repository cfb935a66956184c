/*
 * Drives the toasts with a fake clock and with events on the window, and checks when each one
 * leaves the DOM.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';
import { ToastComponent } from './toast.component';

it('takes toasts away after their time, or with a click', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(ToastComponent);
  const toasts = TestBed.inject(ToastService);
  // Also runs the component's effect, which starts a toast's timer or begins to listen for
  // touches. A new toast therefore has to be rendered before time or input can remove it.
  const shown = () => {
    fixture.detectChanges();
    return [...fixture.nativeElement.children].map((toast) => toast.textContent.trim());
  };

  // A delay of 0 means the usual 5000 ms, not at once.
  toasts.danger('Card declined', 0);
  toasts.success('Added', 1000);
  expect(shown()).toEqual(['Card declined', 'Added']);
  vi.advanceTimersByTime(1000);
  expect(shown()).toEqual(['Card declined']);
  // 1000 + 3999 = 4999 ms, one short of the usual delay; the next millisecond removes the toast.
  vi.advanceTimersByTime(3999);
  expect(shown()).toEqual(['Card declined']);
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual([]);

  toasts.info('Hello');
  // Puts the toast into the DOM, so that there is an element to click.
  shown();
  fixture.nativeElement.firstElementChild.click();
  expect(shown()).toEqual([]);

  toasts.danger('Card declined', untilTouched);
  expect(shown()).toEqual(['Card declined']);
  vi.advanceTimersByTime(60_000);
  expect(shown()).toEqual(['Card declined']);
  dispatchEvent(new Event('pointerdown'));
  expect(shown()).toEqual([]);
});

// The last column counts the toasts left after one key event. Repeated keys and those with Ctrl,
// Alt or Meta are filtered out, so the toast goes on waiting.
it.each([
  ['stays while the key that sent the order is held', { key: 'Enter', repeat: true }, 1],
  ['stays for a screen reader’s keys', { key: 'Control', ctrlKey: true }, 1],
  ['goes with any other key', { key: 'Tab' }, 0],
])('%s', (_what, key, count) => {
  const fixture = TestBed.createComponent(ToastComponent);
  TestBed.inject(ToastService).danger('Card declined', untilTouched);
  fixture.detectChanges();
  dispatchEvent(new KeyboardEvent('keydown', key));
  fixture.detectChanges();
  expect(fixture.nativeElement.children).toHaveLength(count);
});
