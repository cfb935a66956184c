/*
 * Checks the idle timeout of a kiosk page on a fake clock, with an order in the store. A test
 * opens the page, lets seconds pass, and then looks at the dialog's text and at whether the order
 * is still there.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DialogService } from '@app/core/ui/dialog.service';
import { dialogText, press } from '@testing/dialogs';
import { startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { KioskTimeoutModalComponent } from './kiosk-timeout-modal.component';
import { KioskTimeoutService } from './kiosk-timeout.service';

/**
 * Shared by the tests and the page, so a test can pause a page that is already open. openPage sets
 * it back to false.
 */
const isPaused = signal(false);

@Component({
  selector: 'app-root',
  imports: [KioskTimeoutModalComponent],
  providers: [KioskTimeoutService],
  template: '<app-kiosk-timeout-modal [isPaused]="isPaused()" />',
})
class PageComponent {
  protected readonly isPaused = isPaused;
}

/** Opens a kiosk's page with an order. Only `wait` moves the clock. */
async function openPage() {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  await startOrder(app);
  // Faked after the app and its order are ready, so starting up runs on the real clock. Date is
  // included because the countdown is worked out from Date.now.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  isPaused.set(false);
  const page = TestBed.createComponent(PageComponent);
  document.body.append(page.nativeElement);
  // Runs the effect that starts the first timeout.
  TestBed.tick();
  return {
    page,
    order: () => app.store.snapshot.order.order,
    wait: (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000),
  };
}

const question = 'Do you need more time?';

it('asks a minute after the last touch, and starts over half a minute later', async () => {
  const { wait, order } = await openPage();
  await wait(59);
  document.body.click();
  // The touch at 59 seconds moved the question from second 60 to second 119, and this is second
  // 118.
  await wait(59);
  expect(dialogText()).toBe('');

  await wait(1);
  await vi.waitFor(() => expect(dialogText()).toContain(question));
  await press('Continue');
  await wait(59);
  expect(dialogText()).toBe('');
  await wait(1);
  await vi.waitFor(() => expect(dialogText()).toContain('30'));

  // After 31 ticks the rest is 30 + 1 - 31 = 0, but starting over takes more than 31.
  await wait(31);
  expect(dialogText()).toContain('after 0 seconds');
  expect(order()).not.toBeNull();
  await wait(1);
  await vi.waitFor(() => expect(order()).toBeNull());
});

it.each([
  ['the page is left', (page: { destroy(): void }) => page.destroy()],
  ['the order is on its way', () => isPaused.set(true)],
])('asks nobody any more when %s', async (_, end) => {
  const { page, wait, order } = await openPage();
  await wait(60);
  await vi.waitFor(() => expect(dialogText()).toContain(question));
  end(page);
  // Longer than a whole round of 60 seconds and a countdown of 32.
  await wait(200);
  expect(dialogText()).toBe('');
  expect(order()).not.toBeNull();
});

it('starts over in time though its question is lost, unless the guest touches the screen', async () => {
  const { wait, order } = await openPage();
  vi.spyOn(TestBed.inject(DialogService), 'open').mockRejectedValue(new Error('Lost'));
  await wait(80);
  // The lost question came at 60, so without this touch the order would be gone at 92. Now the
  // next countdown begins at 140 and ends at 172.
  document.body.click();
  await wait(59);
  expect(order()).not.toBeNull();
  await wait(33);
  await vi.waitFor(() => expect(order()).toBeNull());
});
