import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AddTip } from '@app/actions/order.actions';
import { CardPage } from '@app/core/payment/card-page';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { DigitalWallets } from '@sample-backend/payments/script/digital-wallets';
import { SingleLineCard } from '@sample-backend/payments/script/single-line-card';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { OloPayFieldsComponent } from './olo-pay-fields.component';

it('notices what a wallet from a frame shows when it is opened again', async () => {
  const load = async () => void Object.assign(window, { OloPay: { SingleLineCard, DigitalWallets } });
  const openWallet = vi.fn();
  const page = { hasNewCard: signal(true), restCents: signal(1617), isBusy: signal(false), openWallet };
  const app = await startApp({
    providers: [
      { provide: ScriptLoaderService, useValue: { load } },
      { provide: CardPage, useValue: page },
    ],
  });
  await startOrder(app);
  await addProduct(app);
  // Draws a frame in place of the sample's own button, because the component recognizes an open
  // wallet by a focused frame.
  const mount = vi.spyOn(DigitalWallets.prototype, 'mountButton').mockImplementation(() => {
    document.querySelector('[data-olo-pay-payment-button]')!.innerHTML = '<iframe></iframe>';
  });
  const update = vi.spyOn(DigitalWallets.prototype, 'updatePaymentDetails');
  const fixture = TestBed.createComponent(OloPayFieldsComponent);
  // Both the library and the focus need the elements to be in the document.
  document.body.append(fixture.nativeElement);
  await vi.waitFor(() => expect(mount).toHaveBeenCalled());
  await vi.waitFor(() => expect(update).toHaveBeenCalled());
  document.querySelector<HTMLElement>('[data-olo-pay-payment-button] iframe')!.focus();
  // The frame keeps the focus while the page reports none, which the component takes for an open
  // wallet.
  const hasFocus = vi.spyOn(document, 'hasFocus').mockReturnValue(false);
  update.mockClear();
  openWallet.mockClear();
  await run(app, new AddTip(5));
  // Once the focus has been asked for, the new amounts have reached the check, so the zeros below
  // aren't merely early.
  await vi.waitFor(() => expect(hasFocus).toHaveBeenCalled());
  expect([update, openWallet].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);

  hasFocus.mockReturnValue(true);
  // The component asks every 200 ms and updates the wallet before it calls `openWallet`, so the
  // update can be read after this wait.
  await vi.waitFor(() => expect(openWallet).toHaveBeenCalled());
  expect(update.mock.lastCall![0].displayItems).toContainEqual({ label: 'Tip', amount: 500 });
  expect(update.mock.lastCall![0].total.amount).toBe(page.restCents());
});
