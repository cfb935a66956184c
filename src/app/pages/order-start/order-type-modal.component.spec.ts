/*
 * Runs the app against a sample backend and works the order type dialog through the page, as a
 * guest would. The tests cover the address field and its hints, the choice of a restaurant, the
 * detour to an incomplete profile and the pickup offer after a refusal. Special answers are set up
 * with `answerNext` before the step that needs them. Since the dialog loads and reacts
 * asynchronously, most checks are retried until they hold.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HandoffType } from '@app/records/handoff-type';
import { SetAddressSearch } from '@app/actions/location.actions';
import { SignIn } from '@app/actions/user.actions';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp } from '@testing/hold-up';
import { loadMaps, sampleMaps } from '@testing/maps';
import { home, oldMarket, riverside, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

it('starts only with the address that it shows', async () => {
  const app = await startApp();
  const formattedAddress = '12 Ferry Lane, Columbus, OH';
  // The dialog fills its field from this search, so the form starts out complete.
  await run(app, new SetAddressSearch({ formattedAddress, addressComponents: home }));
  app.inject(OrderTypeService).startDeliveryOrder();

  const start = await vi.waitFor(() => {
    const button = document.querySelector<HTMLButtonElement>('ngb-modal-window form .ov-primary-btn');
    expect(button?.disabled).toBe(false);
    return button!;
  });
  const field = document.querySelector<HTMLInputElement>('#delivery-address')!;
  expect(field.value).toBe(formattedAddress);

  field.value = '12 Ferry Lane, Cleveland, OH';
  // Setting `value` from a script fires no event, so without this the form wouldn't notice the new
  // text.
  field.dispatchEvent(new Event('input'));
  await vi.waitFor(() => expect(start.disabled).toBe(true));
});

// The columns are the case, whether maps are loaded, the status of the look-up and the expected
// hint. An empty hint means that the order can start.
it.each([
  ['there are no maps yet', false, 200, "We can't suggest addresses yet. Please wait a moment."],
  ['the look-up fails', true, 500, 'Please select an address from the dropdown.'],
  ['nothing', true, 200, ''],
])('says what the order’s address lacks after a reload: %s', async (_case, hasMaps, status, hint) => {
  await startOrder(await startApp(), { handoffType: HandoffType.delivery, address: home });
  // A second app in place of the first plays the reload: the order is there again, but no address
  // search, so the dialog has to look up the order's address.
  TestBed.resetTestingModule();
  const app = await startApp({ providers: [sampleMaps] });
  if (hasMaps) await loadMaps(app);
  if (status !== 200) await answerNext({ call: 'GET .*/geocoder/', status });
  // Holds the look-up until `goOn`, so that the dialog can be checked while it is still searching.
  const goOn = holdUp(/geocoder/);
  app.inject(OrderTypeService).startDeliveryOrder();
  const field = await vi.waitUntil(() => document.querySelector<HTMLInputElement>('#delivery-address'));
  expect(field.value).toContain(home.address1);
  // The guest looks around in the meantime.
  field.dispatchEvent(new Event('blur'));
  // Leaving the field marks it as touched, which could bring up a hint too early. The pattern
  // covers both hints of the table.
  const hints = () => document.querySelector('ngb-modal-window app-field')!.textContent;
  await app.settled();
  expect(hints()).not.toMatch(/suggest|select/);

  goOn();

  const start = document.querySelector<HTMLButtonElement>('ngb-modal-window form .ov-primary-btn')!;
  // Without maps the dialog waits 3000 ms before it gives up, longer than the usual 1000 ms of
  // `waitFor`; hence 5000.
  await vi.waitFor(() => expect(start.disabled).toBe(!!hint), 5000);
  // Any text contains an empty hint, so in the last case it is the enabled button that counts.
  await vi.waitFor(() => expect(hints()).toContain(hint), 5000);
});

it.each([
  ['brinworth', true],
  ['brinworth-novadine', false],
])('asks for instructions only if the driver gets them (%s)', async (brand, asks) => {
  const app = await startApp({ brand });
  app.inject(OrderTypeService).startDeliveryOrder();
  // Waits for the form first; otherwise missing instructions could just mean that nothing is drawn
  // yet.
  await vi.waitFor(() => expect(document.querySelector('#delivery-address')).toBeTruthy());
  expect(!!document.querySelector('#delivery-instructions')).toBe(asks);
});

describe('where guests choose the restaurant', () => {
  it.each([
    ['all that deliver are listed, also to a guest with an order', undefined, 'Choose Delivery From'],
    ['the one that the guest has just chosen delivers', oldMarket, ''],
  ])('%s', async (_case, chosen, next) => {
    const settings = { ...brinworth.collections.main_settings, allow_users_to_pick_delivery_location: true };
    await answerNext({ call: 'main_settings', status: 200, body: { data: settings } });
    const app = await startApp();
    await startOrder(app);
    await run(app, new SetAddressSearch({ formattedAddress: '12 Main Street', addressComponents: home }));
    const { staticLocations } = app.store.snapshot.location;
    // With `chosen` undefined this finds nothing, so the dialog has to offer the list.
    const preferred = staticLocations!.find(({ locationID }) => locationID === chosen);
    await app.inject(OrderTypeService).startDeliveryOrder(preferred);

    await press('Select Location');

    // An empty string would match any text, so a closed dialog is checked with a pattern for no
    // text at all.
    await vi.waitFor(() => expect(dialogText()).toMatch(next || /^$/), 5000);
    // While the list is open, the order is still at `riverside`; in the other case it has moved to
    // `oldMarket`.
    expect(app.store.snapshot.order.order!.location.locationID).toBe(chosen ?? riverside);
  });
});

it('sends members whom the driver can’t call to their profile, and asks again when they are back', async () => {
  await answerNext({ call: 'contactdetails', status: 200, body: { contactdetails: '' }, count: 9 });
  const app = await startApp();
  await run(app, new SignIn('ana+nophone@example.com', 'sample-password'));
  await app.settled();
  const orderTypes = app.inject(OrderTypeService);
  // Read before the detour, as the profile page has to lead back here.
  const { url } = app.inject(Router);
  orderTypes.setNewOrderType(true);

  await press('Delivery');

  const profile = `/incomplete-profile?returnUrl=${encodeURIComponent(url)}`;
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(profile));
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  expect(orderTypes.isAnswerMissing).toBe(true);

  // Who asks for a delivery there stays, and goes on to the same page.
  orderTypes.setNewOrderType(false);
  await press('Delivery');
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  // The same URL shows that the dialog only closed. Another navigation would have put the profile
  // page into its own `returnUrl`.
  expect(app.inject(Router).url).toBe(profile);
});

it.each([
  ['solmasa', true],
  ['solmasa-delivery', false],
])('offers to pick up after a refused address at %s: %s', async (brand, isOffered) => {
  const app = await startApp({ brand });
  await run(app, new SetAddressSearch({ formattedAddress: '12 Main Street', addressComponents: home }));
  app.inject(OrderTypeService).startDeliveryOrder();
  // The pattern matches either of two calls, so the same test serves both brands.
  await answerNext({ call: 'deliverycoverage|restaurants/near' });
  await press('Select Location');
  // The offer is read only once the refusal shows; before that, its absence would prove nothing.
  await vi.waitFor(() => expect(document.querySelector('ngb-modal-window [role=alert]')).not.toBeNull());
  expect(dialogText().includes('Pickup Instead')).toBe(isOffered);
});
