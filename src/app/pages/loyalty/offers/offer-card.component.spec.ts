/*
 * Checks an offer in both of its forms, the row that opens a dialog and the coupon with its
 * buttons. `receiveOffer` starts the app with a fake clipboard and returns `show`, which renders
 * the card in the form that a test asks for. One test goes through combinations of the two
 * redemption flags, the other follows a copied code to the toast and the clipboard.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { ClipboardService } from '@app/core/platform/clipboard.service';
import { Offer } from '@app/records/offer';
import { dialogText } from '@testing/dialogs';
import { startApp } from '@testing/start-app';
import { OfferCardComponent } from './offer-card.component';

async function receiveOffer(redeemInStore: boolean, redeemOnline: boolean) {
  // Resolves to true, so the coupon takes the branch of the success toast.
  const copy = vi.fn(async () => true);
  const app = await startApp({ providers: [{ provide: ClipboardService, useValue: { copy } }] });
  // Months count from 0, so this is January 9, expected below as 1/9/2027. It is local time, as is
  // the date pipe's default, so the day is the same in every time zone.
  const terms = { expireDate: new Date(2027, 0, 9), redeemInStore, redeemOnline };
  const offer: Offer = { id: 1, name: 'Free Fries', couponCode: 'Fries1', ...terms };
  const show = async (insideModal: boolean) => {
    const bindings = [inputBinding('offer', () => offer), inputBinding('insideModal', () => insideModal)];
    const card: HTMLElement = TestBed.createComponent(OfferCardComponent, { bindings }).nativeElement;
    await app.settled();
    return card;
  };
  return { app, copy, show };
}

it.each([
  [true, false, 'Available In-Store Only', 'In Store', ['Barcode']],
  [false, true, 'Available Online Only', 'Online', ['Copy']],
  [true, true, 'Available In-Store and Online', 'In Store & Online', ['Barcode', 'Copy']],
])('can be used in the restaurant: %s, online: %s', async (inStore, online, availability, band, choices) => {
  const { show } = await receiveOffer(inStore, online);
  const row = await show(false);
  // Two clicks without a pause: `hasOpen()` has to answer true while the dialog's code is still
  // loading, or two windows would be counted below.
  row.querySelector('button')!.click();
  row.querySelector('button')!.click();
  await vi.waitFor(() => expect(dialogText()).toContain(availability));
  expect(document.querySelectorAll('ngb-modal-window')).toHaveLength(1);
  expect(dialogText()).toMatch(/FRIES1.*Expires: 1\/9\/2027/);

  const coupon = await show(true);
  expect(coupon.querySelector('small')!.textContent.replace(/\s+/g, ' ').trim()).toBe(band);
  const buttons = [...coupon.querySelectorAll('footer button')];
  expect(buttons.map(({ textContent }) => textContent.trim())).toEqual(choices);
});

it('copies the code', async () => {
  const { app, copy, show } = await receiveOffer(false, true);
  const coupon = await show(true);
  // An offer for online use only has a single footer button, Copy, so the first match is the right
  // one.
  coupon.querySelector<HTMLElement>('footer button')!.click();
  await vi.waitFor(() =>
    expect(app.inject(ToastService).toasts()).toMatchObject([{ textOrTpl: 'Code copied to clipboard' }]),
  );
  // The dialog shows the code in capitals, but the clipboard gets it as it was written.
  expect(copy).toHaveBeenCalledWith('Fries1');
});
