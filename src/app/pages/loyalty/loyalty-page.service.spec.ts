/*
 * Drives the member's card through its real buttons, with a fake camera and location. Each test
 * signs a member in, opens the card, and then watches the toasts, the store and whether the sheet
 * is still in the document. Vendor answers are either held up, to fit an event into the middle of
 * a request, or queued in advance. A check-in answer has to be queued before the card opens.
 */
import { LogOut, SignIn } from '@app/actions/user.actions';
import { ToastService } from '@app/core/messages/toast.service';
import { CodeScannerService } from '@app/core/platform/code-scanner.service';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { ProviderError } from '@app/records/provider-error';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { run } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { LoyaltyPageService } from './loyalty-page.service';

/**
 * Hands out the opener as well, so that a test can open another card after the first has closed.
 * The scanner has no answer by default: each test queues its own.
 */
async function openCard({ isCheckin = false } = {}) {
  const geolocation = { getCurrentPosition: async () => ({ latitude: 29.4252, longitude: -98.4946 }) };
  const scan = vi.fn<() => Promise<string | null>>();
  const app = await startApp({
    brand: 'solmasa',
    providers: [
      { provide: GeolocationService, useValue: geolocation },
      { provide: CodeScannerService, useValue: { isMissing: false, scan } },
    ],
  });
  await run(app, new SignIn('ana+card@example.com', 'sample-password'));
  await app.settled();
  const open = () => {
    app.inject(LoyaltyPageService).open(app.store.snapshot.user.user!, null, isCheckin);
    // While there is no sheet the lookup throws, which makes waitFor try again. It takes the first
    // sheet in the document, so an earlier one must be gone by then.
    return vi.waitFor(() => document.querySelector('ion-modal app-sheet-page')!.closest('ion-modal')!);
  };
  const toasts = () => Array.from(document.querySelectorAll('ion-toast'), ({ message }) => message);
  return { app, open, sheet: await open(), scan, toasts };
}

const button = (sheet: Element, name: string) =>
  [...sheet.querySelectorAll('button')].find(({ textContent }) => textContent.includes(name))!;

it('takes the codes of receipts until one is redeemed', async () => {
  const { app, sheet, toasts } = await openCard();
  const show = vi.spyOn(app.inject(ToastService), 'showDismissableOverlayToast');
  const apply = async (code: string, answer: string) => {
    sheet.querySelector('input')!.value = code;
    button(sheet, 'Apply').click();
    // The second press comes while the first is still being handled and must not count.
    button(sheet, 'Apply').click();
    await vi.waitFor(() => expect(toasts()).toContain(answer));
  };
  await apply('1', 'Invalid Receipt Number');
  expect(sheet.isConnected).toBe(true);

  // Read after the refused code, so that the 25 points can come only from the second one.
  const points = app.store.snapshot.user.rewardPoints!.points!;
  await apply('12345678', app.store.snapshot.app.textField!.redeem_code_success_text!);
  await vi.waitFor(() => expect(sheet.isConnected).toBe(false));
  expect(app.store.snapshot.user.rewardPoints!.points).toBe(points + 25);
  // Four presses for two codes give two toasts.
  expect(show).toHaveBeenCalledTimes(2);
});

it('closes with a scanned code, whatever the vendor answers', async () => {
  const { app, open, sheet, scan, toasts } = await openCard();
  // The scanner fails, then returns null, then reads a code. Only the last of these closes the
  // card.
  scan.mockRejectedValueOnce(new ProviderError('Please type the code.'));
  pressAgain(button(sheet, 'Scan Code'));
  await vi.waitFor(() => expect(toasts()).toEqual(['Please type the code.']));
  scan.mockResolvedValueOnce(null);
  pressAgain(button(sheet, 'Scan Code'));
  // A null scan shows no toast to wait for, so the button's busy state tells when it is over.
  await vi.waitFor(() => expect(button(sheet, 'Scan Code').ariaBusy).toBeNull());
  expect(sheet.isConnected).toBe(true);

  // With the answer held up, the card can only have closed on the scan itself.
  const answer = holdUp(/applyVisitCode/);
  scan.mockResolvedValueOnce('12345678');
  pressAgain(button(sheet, 'Scan Code'), 2);
  await vi.waitFor(() => expect(sheet.isConnected).toBe(false));
  expect(scan).toHaveBeenCalledTimes(3);

  // The next card is for the next receipt, so the answer for the first one doesn't close it.
  const next = await open();
  answer();
  await vi.waitFor(() =>
    expect(toasts()).toContain(app.store.snapshot.app.textField!.redeem_code_success_text),
  );
  scan.mockResolvedValueOnce('1');
  // A disabled button ignores presses, so the test waits until it can be used.
  await vi.waitFor(() => expect(button(next, 'Scan Code').disabled).toBe(false));
  pressAgain(button(next, 'Scan Code'));
  await vi.waitFor(() => expect(toasts()).toContain('Invalid Receipt Number'));
  // A refused code closes the card too when it was scanned, whereas a typed one leaves it open.
  await vi.waitFor(() => expect(next.isConnected).toBe(false));
});

it('redeems nothing for a card that has closed or a member who has left while the camera was open', async () => {
  const { app, open, sheet, scan, toasts } = await openCard();
  const redeem = vi.spyOn(app.inject(LoyaltyPageService), 'redeem');
  // Keeps the camera open while the event happens and only then delivers a code. The promise sets
  // the resolver as soon as it is created, so it is in place before the press.
  const scanDuring = async (card: Element, event: () => Promise<unknown>) => {
    let read = (_code: string) => {};
    scan.mockReturnValueOnce(new Promise((resolve) => (read = resolve)));
    pressAgain(button(card, 'Scan Code'));
    await event();
    read('12345678');
    await app.settled();
  };
  await scanDuring(sheet, () => app.inject(SheetService).close());
  // Signing out comes last because opening a card needs a signed-in member.
  await scanDuring(await open(), () => run(app, new LogOut()));
  expect(redeem).not.toHaveBeenCalled();
  expect(toasts()).toEqual([]);
});

it('tells a member who signs out meanwhile nothing about the code', async () => {
  const { app, sheet, scan, toasts } = await openCard();
  holdUp(/applyVisitCode/);
  scan.mockResolvedValueOnce('12345678');
  pressAgain(button(sheet, 'Scan Code'));
  // The request must be under way before the member signs out. Otherwise this would repeat the
  // test above, where nothing is redeemed.
  await untilAsked(/applyVisitCode/);
  await run(app, new LogOut());
  await app.settled();
  expect(toasts()).toEqual([]);
});

const answerCheckIn = (shortCardNumber: string, expirationTime: string) =>
  answerNext({
    call: 'checkinAccount',
    status: 200,
    body: { result: 'success', shortCardNumber, expirationTime },
  });

it('shows the code of a check-in that seems to be over, since the clock may be wrong', async () => {
  await answerCheckIn('A1', '2001-01-01T00:00:00Z');
  const { app, sheet } = await openCard({ isCheckin: true });
  await vi.waitFor(() => expect(sheet.textContent).toContain('A1'));
  // Settling leaves time for the code to be replaced or the sheet to close, which the second check
  // rules out.
  await app.settled();
  expect(sheet.textContent).toContain('A1');
});

it('renews a code that runs out while the member looks at it', async () => {
  const minutesAhead = (minutes: number) => new Date(Date.now() + minutes * 60_000);
  // The first code is good for five minutes and the second for decades, so one renewal is enough.
  await answerCheckIn('A1', minutesAhead(5).toISOString());
  await answerCheckIn('B2', '2099-01-01T00:00:00Z');
  const { sheet } = await openCard({ isCheckin: true });
  await vi.waitFor(() => expect(sheet.textContent).toContain('A1'));
  // The sheet looks at the clock once a second.
  await new Promise((resolve) => setTimeout(resolve, 1100));
  // Only the date is faked, so the sheet's timer keeps running. The clock jumps to a minute past
  // the end of A1, and the real one comes back even if the wait fails.
  vi.useFakeTimers({ now: minutesAhead(6), toFake: ['Date'] });
  await vi.waitFor(() => expect(sheet.textContent).toContain('B2')).finally(vi.useRealTimers);
});

it('closes if the check-in fails', async () => {
  await answerNext({ call: 'checkinAccount', count: 9 });
  const { sheet } = await openCard({ isCheckin: true });
  // The card was in the document when openCard returned, so this proves that it closed and not
  // that it never opened.
  await vi.waitFor(() => expect(sheet.isConnected).toBe(false));
});
