import { TestBed } from '@angular/core/testing';
import { SetAddressSearch } from '@app/actions/location.actions';
import { HandoffType } from '@app/records/handoff-type';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { home, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { OrderTypeModalComponent } from '../order-type-modal.component';

const component = (name: string, ...types: string[]) => ({ long_name: name, short_name: name, types });
const ferryLane = [
  component('12', 'street_number'),
  component('Ferry Lane', 'route'),
  component('43215', 'postal_code'),
];
const mainStreet = [component('12', 'street_number'), component('Main Street', 'route')];

it('fills in the apartment and the instructions that belong to the street', async () => {
  const app = await startApp({ providers: [NgbActiveModal] });
  await startOrder(app, { handoffType: HandoffType.delivery, address: home });
  await run(app, new SetAddressSearch({ formattedAddress: '12 Ferry Lane', addressComponents: home }));
  const form = TestBed.createComponent(OrderTypeModalComponent).componentInstance;
  const { secondDeliveryAddress, deliveryInstructions } = form.deliveryForm.controls;
  const details = () => [secondDeliveryAddress.value, deliveryInstructions.value];
  const choose = (address_components: typeof mainStreet) => form.placeChanged({ address_components });
  expect(details()).toEqual(['Apt 4', 'Blue door']);

  choose([...mainStreet, component('4B', 'subpremise')]);
  expect(details()).toEqual(['4B', '']);
  choose(ferryLane);
  expect(details()).toEqual(['', 'Blue door']);

  secondDeliveryAddress.markAsDirty();
  secondDeliveryAddress.setValue('Floor 2');
  choose([...mainStreet, component('4B', 'subpremise')]);
  expect(details()).toEqual(['Floor 2', '']);
});
