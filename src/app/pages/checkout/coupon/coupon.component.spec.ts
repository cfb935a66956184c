/*
 * Tests the coupon form and its service in a started app that has an order with one product. The
 * first test presses the rendered button and compares the field, the button's text and the store
 * after each press. The second calls the service directly and watches what becomes of a code
 * remembered from a link.
 */
import { TestBed } from '@angular/core/testing';
import { remembered } from '@app/core/storage/remembered';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { addProduct, startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { CouponComponent } from './coupon.component';
import { CouponService } from './coupon.service';

it('applies and removes a coupon without leaving the page or losing the focus', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  await addProduct(app);
  const fixture = TestBed.createComponent(CouponComponent);
  const element: HTMLElement = fixture.nativeElement;
  // Only elements in the document can take the focus.
  document.body.append(element);
  const [input, button] = [element.querySelector('input')!, element.querySelector('button')!];
  // Notes for each submit whether the browser would have carried on with it. The listener sits on
  // the host, so the component's handler on the form inside has already run when the event bubbles
  // up.
  const leaves: boolean[] = [];
  element.addEventListener('submit', (event) => leaves.push(!event.defaultPrevented));
  const press = async () => {
    pressAgain(button);
    await app.settled();
    fixture.detectChanges();
    const { appliedCouponCode } = app.store.snapshot.order.order!;
    return [input.value, input.disabled, button.textContent!.trim(), appliedCouponCode];
  };
  const type = (code: string) => {
    input.value = code;
    input.dispatchEvent(new Event('input'));
  };
  fixture.detectChanges();

  type('EXPIRED');
  expect(await press()).toEqual(['EXPIRED', false, 'Apply', null]);
  expect(app.inject(CheckoutMessagesService).errorMessage()).toBe('This coupon has expired.');
  type(' TENOFF ');
  // Starts with the focus in the field, which is about to be disabled.
  input.focus();
  expect(await press()).toEqual(['TENOFF', true, 'Remove', 'TENOFF']);
  expect(document.activeElement).toBe(button);
  expect(await press()).toEqual(['', false, 'Apply', null]);
  expect(leaves).toEqual([false, false, false]);
});

it('keeps a link’s coupon that can’t be used yet, until the guest types one that can', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  await addProduct(app, 'Garden Burger');
  // Has to be set before the service is created, since its constructor leads to the reading of
  // this code.
  remembered.linkedCoupon.set('HELLO5');
  const coupon = app.inject(CouponService);
  await app.settled();
  const type = async (code: string) => {
    coupon.promoCode.setValue(code);
    await coupon.addPromoCode();
    return [app.store.snapshot.order.order!.appliedCouponCode, remembered.linkedCoupon.get()];
  };
  // The refused code leaves the link's code in place; the accepted one clears it.
  expect(await type('EXPIRED')).toEqual([null, 'HELLO5']);
  expect(await type('TENOFF')).toEqual(['TENOFF', null]);
});
