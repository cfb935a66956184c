/*
 * Walks through the kiosk's order dialog at three depths of the menu: open it, raise the quantity,
 * remove the dish. Each step waits for the dialog's text, since the order changes asynchronously.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Router, RouterOutlet } from '@angular/router';
import { dialogText, press } from '@testing/dialogs';
import { addProduct, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { KioskNavbarComponent } from './kiosk-navbar.component';

@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class ScreenComponent {}

// Loads the menu's routes once up front, so the import doesn't use up the time of the first case.
beforeAll(() => import('@app/pages/menu/menu.routes'));

it.each(['/menu/mercado', '/menu/mercado/tacos', '/menu/mercado/tacos/al-pastor'])(
  'at %s the order can be changed in a dialog, which closes with the last dish',
  async (path) => {
    const app = await startApp({ brand: 'solmasa', path: '/?mode=kiosk&location=301&kiosknumber=1' });
    await startOrder(app, { locationID: '301' });
    await addProduct(app, 'Al Pastor');
    const screen = TestBed.createComponent(ScreenComponent);
    screen.autoDetectChanges();
    await app.inject(Router).navigateByUrl(path);
    // The bar exists only after the routed page has rendered, so the search is repeated until it
    // finds one.
    const bar = await vi.waitUntil(() => screen.debugElement.query(By.directive(KioskNavbarComponent)));
    await bar.componentInstance.openCart();
    await vi.waitFor(() => expect(dialogText()).toMatch(/1x - Al Pastor.*Options: 1 - Corn.*\$4\.25/));
    await press('One more');
    await press('One more');
    // Two presses on top of the first dish make 3, and 3 × $4.25 = $12.75.
    await vi.waitFor(() => expect(dialogText()).toMatch(/3x - Al Pastor.*Subtotal:\s*\$12\.75/));
    await press('Remove Al Pastor');
    // Removal takes the count from 3 to 0, at which the bar closes its dialogs.
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(app.store.snapshot.order.order!.items).toEqual([]);
  },
);
