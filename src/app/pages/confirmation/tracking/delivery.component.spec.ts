import { Component, inject, input, inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { PlaceMapComponent } from '@app/core/geo/place-map.component';
import { MapView, MapsService } from '@app/core/platform/maps.service';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { answerNext } from '@testing/answer-next';
import { loadMaps, sampleMaps } from '@testing/maps';
import { addProduct, home, oldMarket, placeOrder, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { DeliveryComponent } from './delivery.component';

/** Passes the store's order on, as the confirmation page does. */
@Component({
  imports: [DeliveryComponent],
  template: `<app-delivery
    [order]="order()"
    [trackedDelivery]="status()?.deliveries?.[0]"
    [vendorSetup]="vendors()"
  />`,
})
class PageComponent {
  readonly order = input.required<Order>();
  readonly vendors = input.required<VendorSetup | null>();
  readonly status = inject(AppStore).selectSignal(({ order }) => order.deliveryStatus);
}

const door = { lat: 39.9, lng: -83.1 };

/** Finds every address at the same place, and draws nothing. */
class Maps {
  readonly geocode = vi.fn().mockResolvedValue([{ geometry: { location: { toJSON: () => door } } }]);
  readonly createMap = (): MapView => ({
    show: () => {},
    panBy: () => {},
    positionOf: () => null,
    shield: () => {},
    remove: () => {},
  });
}

async function start() {
  const maps = new Maps();
  const app = await startApp({ providers: [sampleMaps, { provide: MapsService, useValue: maps }] });
  await loadMaps(app);
  await startOrder(app, { locationID: oldMarket, handoffType: HandoffType.dispatch, address: home });
  await addProduct(app);
  const order = await placeOrder(app);

  return {
    app,
    maps,
    order,
    async show(changes: Partial<Order> = {}, vendors: Partial<VendorSetup> = {}) {
      const shown = { ...order, ...changes };
      const setup = { ...app.store.snapshot.app.vendorSetup, ...vendors };
      const bindings = [inputBinding('order', () => shown), inputBinding('vendors', () => setup)];
      const fixture = TestBed.createComponent(PageComponent, { bindings });
      const page: HTMLElement = fixture.nativeElement;
      const settle = async () => {
        fixture.detectChanges();
        await app.settled();
        await fixture.whenStable();
        fixture.detectChanges();
      };
      await settle();
      return {
        texts: (selector: string) =>
          [...page.querySelectorAll(selector)].map((each) => each.textContent.trim()),
        place: () => fixture.debugElement.query(By.directive(PlaceMapComponent))?.componentInstance.place(),
        async refresh(presses = 1) {
          while (presses--) page.querySelector<HTMLElement>('app-delivery-tracker button')!.click();
          await settle();
        },
        async comeBack() {
          document.dispatchEvent(new Event('visibilitychange'));
          await settle();
        },
      };
    },
  };
}

afterEach(() => vi.useRealTimers());

it('follows the courier to the door', async () => {
  const { app, show } = await start();
  const { texts, refresh, comeBack } = await show();
  const shown = () => [...texts('h2 small'), texts('.completed b').length, ...texts('.in-progress b')];

  expect(shown()).toEqual(['Delivering To', 1]);
  expect(texts('ul li')).toEqual([
    'Delivery by Brinworth Couriers',
    'Driver: Marisol',
    'Phone Number: (614) 555-0102',
  ]);
  // The second press comes while the first is still running.
  await refresh(2);
  expect(shown()).toEqual(['Delivering To', 1, 'Order Pickup']);
  await comeBack();
  expect(shown()).toEqual(['Delivering To', 2, 'Out for Delivery']);

  const [before] = texts('.time');
  vi.setSystemTime(Date.now() + 3_600_000);
  await answerNext({ call: 'GET .*/deliverystatus' });
  await refresh();
  expect([shown(), texts('.time')]).toEqual([['Delivering To', 2, 'Out for Delivery'], [before]]);
  await refresh();
  expect(shown()).toEqual(['Delivered To', 3]);
  expect(texts('.time')).not.toEqual([before]);
  expect(app.store.snapshot.order.previousOrder!.orderStatus).toBe('Completed');
});

it('shows the door on the map where nobody tells how far the courier is', async () => {
  const { maps, order, show } = await start();
  const isTracked = async (...changes: Parameters<typeof show>) => !(await show(...changes)).place();
  expect(await isTracked()).toBe(true);
  expect(await isTracked({}, { order_provider: 'punchh-olo' })).toBe(true);
  expect(await isTracked({}, { order_provider: 'novadine' })).toBe(false);

  const delivery = {
    handoffType: HandoffType.delivery,
    deliveryAddress: { ...order.deliveryAddress!, state: null },
  };
  const { place, texts } = await show(delivery);
  expect([place(), texts('small')]).toEqual([{ latitude: door.lat, longitude: door.lng }, ['Delivering To']]);
  expect((await show({ ...delivery, orderStatus: 'Completed' })).texts('small')).toEqual(['Delivered To']);
  expect(maps.geocode).toHaveBeenLastCalledWith({ address: '12 Ferry Lane, Columbus, OH 43215' });

  expect((await show(delivery)).texts('a')).toEqual(['Call Store']);
  const location = { ...order.location, phoneNumber: '' };
  expect((await show({ ...delivery, location })).texts('a')).toEqual([]);

  maps.geocode.mockRejectedValue(new Error('ZERO_RESULTS'));
  expect((await show(delivery)).place()).toEqual(order.location.address);
});
