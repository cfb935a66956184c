/*
 * Opens the delivery form of the order type modal in a started test app, so the form, the store
 * and the known delivery are tested together. The tests start a delivery to the sample home, then
 * pick places, change the order or reload, and compare what a form or the service knows
 * afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { SetAddressSearch } from '@app/actions/location.actions';
import { ClearOrder, SetHandoffType } from '@app/actions/order.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { HandoffType } from '@app/records/handoff-type';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { joinAnasOrder } from '@testing/joined-group';
import { loadMaps, sampleMaps } from '@testing/maps';
import { home, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { KnownDeliveryService } from '../known-delivery.service';
import { OrderTypeModalComponent } from '../order-type-modal.component';
import { OrderTypeService } from '../order-type.service';

const component = (name: string, ...types: string[]) => ({ long_name: name, short_name: name, types });
/**
 * Lacks a city and a state, yet is expected to match the sample home. The other street has to
 * differ from it.
 */
const ferryLane = [
  component('12', 'street_number'),
  component('Ferry Lane', 'route'),
  component('43215', 'postal_code'),
];
const mainStreet = [component('12', 'street_number'), component('Main Street', 'route')];
const delivered = { handoffType: HandoffType.delivery, address: home };
const providers = [NgbActiveModal, sampleMaps];

/**
 * Each call creates a new form, as if the modal had been opened again. The values are read through
 * functions because they change after opening.
 */
function openForm() {
  const form = TestBed.createComponent(OrderTypeModalComponent).componentInstance;
  const { deliveryAddress, secondDeliveryAddress, deliveryInstructions } = form.deliveryForm.controls;
  return {
    form,
    street: () => deliveryAddress.value,
    second: secondDeliveryAddress,
    details: () => [secondDeliveryAddress.value, deliveryInstructions.value],
    choose: (address_components: typeof mainStreet) => form.placeChanged({ address_components }),
  };
}

it('fills in the apartment and the instructions that belong to the street', async () => {
  const app = await startApp({ providers });
  await startOrder(app, delivered);
  await run(app, new SetAddressSearch({ formattedAddress: '12 Ferry Lane', addressComponents: home }));
  const { second, details, choose } = openForm();
  expect(details()).toEqual(['Apt 4', 'Blue door']);

  choose([...mainStreet, component('4B', 'subpremise')]);
  expect(details()).toEqual(['4B', '']);
  choose(ferryLane);
  expect(details()).toEqual(['Apt 4', 'Blue door']);
  // Only the second line differs from the known address. It isn't compared, so the instructions
  // are still found.
  choose([...ferryLane, component('5', 'subpremise')]);
  expect(details()).toEqual(['5', 'Blue door']);

  // setValue alone leaves the control clean, and the text would be replaced by the next place.
  second.markAsDirty();
  second.setValue('Floor 2');
  choose([...mainStreet, component('4B', 'subpremise')]);
  expect(details()).toEqual(['Floor 2', '']);
  // The chosen place outlives the form along with its apartment, while the typed "Floor 2" ends
  // with it.
  expect(openForm().details()).toEqual(['4B', '']);
});

const signIn = (app: TestApp, name = 'ana') => run(app, new SignIn(`${name}@example.com`, 'sample-password'));

// Each row has the end of the title, whether a member orders, what happens after the order, and
// the details expected then.
it.each<[string, boolean, (app: TestApp) => Promise<unknown>, string[]]>([
  [
    'stay known after a change to pickup',
    false,
    (app) => run(app, new SetHandoffType(HandoffType.pickup)),
    ['Apt 4', 'Blue door'],
  ],
  ['end with a guest’s order', false, (app) => run(app, new ClearOrder()), ['', '']],
  ['stay known for a member’s next order', true, (app) => run(app, new ClearOrder()), ['Apt 4', 'Blue door']],
  [
    'end when the member signs out',
    true,
    async (app) => {
      // The member's details survive this step, so it is the sign-out that must remove them before
      // somebody else signs in.
      await run(app, new ClearOrder());
      await run(app, new LogOut());
      await signIn(app, 'ana+next');
    },
    ['', ''],
  ],
])('the details of a delivery %s', async (_case, isMember, act, known) => {
  const app = await startApp({ providers });
  if (isMember) await signIn(app);
  await app.settled();
  // Services are created when first injected. Whatever remembers the delivery must exist before
  // the order is cleared, since the store no longer has the address then.
  app.inject(OrderTypeService);
  await startOrder(app, delivered);
  await act(app);
  await app.settled();
  const { details, choose } = openForm();
  choose(ferryLane);
  expect(details()).toEqual(known);
});

it('tells a friend nothing about the way to the host of a group order', async () => {
  const { app } = await joinAnasOrder(delivered);
  const address = { formattedAddress: null, addressComponents: home };
  // The address is that of the order itself, so a host would get the details here.
  expect(app.inject(KnownDeliveryService).detailsFor(address)).toEqual({});
});

it('opens with the address of the order after a reload, and where that has moved on', async () => {
  const before = await startApp();
  await startOrder(before, delivered);
  // Discards all services, so the second app can only know the order from what outlasts a reload.
  TestBed.resetTestingModule();
  const app = await startApp({ providers });
  await loadMaps(app);
  app.inject(OrderTypeService);

  const { form, street, details } = openForm();

  expect(street()).toBe('12 Ferry Lane, Columbus, OH 43215');
  expect(details()).toEqual(['Apt 4', 'Blue door']);
  // The coordinates arrive after the form has opened. Two digits allow a difference of less than
  // 0.005.
  await vi.waitFor(() =>
    expect(form.fullAddress()?.addressComponents).toMatchObject({ latitude: expect.closeTo(39.956, 2) }),
  );
  const elsewhere = { ...home, address1: '12 Main Street' };
  await startOrder(app, { ...delivered, address: elsewhere });
  expect(openForm().street()).toContain('12 Main Street');

  // Waits for an address in the store, so that the cleared order is tested with one left over.
  await vi.waitFor(() => expect(app.store.snapshot.location.addressSearch).toBeTruthy());
  await run(app, new ClearOrder());
  expect(openForm().details()).toEqual(['', '']);
});
