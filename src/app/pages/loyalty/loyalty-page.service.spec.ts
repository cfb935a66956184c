import { SignIn } from '@app/actions/user.actions';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { LoyaltyPageService } from './loyalty-page.service';

async function openCard({ isCheckin = false } = {}) {
  const geolocation = { getCurrentPosition: async () => ({ latitude: 29.4252, longitude: -98.4946 }) };
  const app = await startApp({
    brand: 'solmasa',
    providers: [{ provide: GeolocationService, useValue: geolocation }],
  });
  await run(app, new SignIn('ana+card@example.com', 'sample-password'));
  await app.settled();
  app.inject(LoyaltyPageService).open(app.store.snapshot.user.user!, null, isCheckin);
  const sheet = await vi.waitFor(() =>
    document.querySelector('ion-modal app-sheet-page')!.closest('ion-modal')!,
  );
  const toasts = () => Array.from(document.querySelectorAll('ion-toast'), ({ message }) => message);
  return { app, sheet, toasts };
}

it('takes the codes of receipts until one is redeemed', async () => {
  const { app, sheet, toasts } = await openCard();
  const apply = async (code: string, answer: string) => {
    sheet.querySelector('input')!.value = code;
    const button = [...sheet.querySelectorAll('button')].find(({ textContent }) =>
      /Apply/.test(textContent),
    )!;
    button.click();
    button.click();
    await vi.waitFor(() => expect(toasts()).toContain(answer));
  };
  await apply('1', 'Invalid Receipt Number');
  expect(sheet.isConnected).toBe(true);

  const points = app.store.snapshot.user.rewardPoints!.points!;
  await apply('12345678', app.store.snapshot.app.textField!.redeem_code_success_text!);
  await vi.waitFor(() => expect(sheet.isConnected).toBe(false));
  expect(app.store.snapshot.user.rewardPoints!.points).toBe(points + 25);
  expect(toasts()).toHaveLength(2);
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
  await app.settled();
  expect(sheet.textContent).toContain('A1');
});

it('renews a code that runs out while the member looks at it', async () => {
  const minutesAhead = (minutes: number) => new Date(Date.now() + minutes * 60_000);
  await answerCheckIn('A1', minutesAhead(5).toISOString());
  await answerCheckIn('B2', '2099-01-01T00:00:00Z');
  const { sheet } = await openCard({ isCheckin: true });
  await vi.waitFor(() => expect(sheet.textContent).toContain('A1'));
  // The sheet looks at the clock once a second.
  await new Promise((resolve) => setTimeout(resolve, 1100));
  vi.useFakeTimers({ now: minutesAhead(6), toFake: ['Date'] });
  await vi.waitFor(() => expect(sheet.textContent).toContain('B2')).finally(vi.useRealTimers);
});

it('closes if the check-in fails', async () => {
  await answerNext({ call: 'checkinAccount', count: 9 });
  const { sheet } = await openCard({ isCheckin: true });
  await vi.waitFor(() => expect(sheet.isConnected).toBe(false));
});
