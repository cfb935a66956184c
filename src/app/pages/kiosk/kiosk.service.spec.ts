import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { SignIn } from '@app/store/catalogue/user.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, cash, placeOrder, run, startOrder } from '@testing/orders';
import { choosePinPad, pressAtPad, readPad, samplePinPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';
import { KioskService } from './kiosk.service';
import { paidSales } from './paid-sales';

it('signs a member out before the next guest comes', async () => {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  await run(app, new SignIn('ana+kiosk@example.com', 'sample-password'));
  app.inject(KioskService).forgetGuest();
  await vi.waitFor(() => expect(app.store.snapshot.user.user?.isGuest).toBe(true));
});

it('gives back what was paid for nothing, however often the connection is lost', async () => {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1', providers: [samplePinPad] });
  await choosePinPad(app, 'stripe');
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  const pay = async (basketID: string, totalCents: number) => {
    await pressAtPad('card');
    paidSales.owe({ basketID, totalCents, ...(await firstValueFrom(pad.processSale(totalCents))) });
  };
  await startOrder(app);
  await addProduct(app);
  // The kitchen has this one, though its confirmation got lost.
  const { orderID } = await placeOrder(app, cash);
  await pay(orderID, 1000);
  await pay('never-placed', 2000);

  hurryTimers();
  await answerNext({ call: 'orders/never-placed', status: 503 });
  await answerNext({ call: 'paymentIntent/refund', status: 503 });
  app.inject(KioskService).forgetGuest();

  await vi.waitFor(async () => expect((await readPad()).till).toEqual([1000]));
  await vi.waitFor(() => expect(paidSales.owed()).toEqual([]));
});
