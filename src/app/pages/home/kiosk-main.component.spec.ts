/*
 * Runs the kiosk start page through its rendered buttons. One test covers the choices that follow
 * the first press, the other covers toasts that have to outlast failed attempts to order. Both
 * start the app at a kiosk address with a restaurant in it, then create the component directly and
 * press its buttons.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { KioskMainComponent } from './kiosk-main.component';

it.each([
  ['eat there or take it along', 'brinworth', '101', ['Takeout', 'Dine In']],
  ['only take it along', 'solmasa', '302', ['Takeout']],
  ['do neither, as far as the kiosk knows', 'brinworth', '107', ['Takeout', 'Dine In']],
])('offers what the restaurant does, where guests can %s', async (_, brand, location, expected) => {
  const app = await startApp({ brand, path: `/?mode=kiosk&location=${location}` });
  const page = TestBed.createComponent(KioskMainComponent);
  const buttons = () => [...page.nativeElement.querySelectorAll('button')] as HTMLElement[];
  page.detectChanges();
  buttons()[0].click();
  await app.settled();
  page.detectChanges();
  expect(buttons().map(({ textContent }) => textContent!.trim())).toEqual(expected);
});

it('keeps a message to the crew on the screen, however often the next guest tries to begin', async () => {
  await startApp({ path: '/?mode=kiosk&location=101' });
  const page = TestBed.createComponent(KioskMainComponent);
  const press = (name: string) => {
    page.detectChanges();
    const buttons: HTMLElement[] = [...page.nativeElement.querySelectorAll('button')];
    buttons.find(({ textContent }) => textContent!.includes(name))!.click();
  };
  press('Start Order');
  TestBed.inject(ToastService).danger('Please ask our crew', 30_000);
  for (const message of ['One', 'Two', 'Three']) {
    // The refusal is set up before the press, because the press sends the call.
    await answerNext({ call: 'baskets/create', status: 400, body: { num: 200, message } });
    press('Takeout');
    // The list has to match exactly, so in the second round 'One' must be gone while the message
    // to the crew remains. A different text in each round keeps an old toast from passing for the
    // new one.
    await vi.waitFor(() => expect(toasts()).toEqual(['Please ask our crew', message]));
  }
});
