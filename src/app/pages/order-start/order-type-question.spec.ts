/*
 * Drives the real service in a started app to check when the question of how to order opens, what
 * answers it and what closes it. Tests typically open a page, call `setNewOrderType` and then look
 * at the dialog's text, the url, the basket or `isAnswerMissing`. Prepared or held-up backend
 * answers have to be in place before the step that sends the request. Many calls aren't awaited,
 * so the expectations poll.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { HandoffType } from '@app/records/handoff-type';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp, untilAsked } from '@testing/hold-up';
import { openApp, place } from '@testing/order-starts';
import { startOrder } from '@testing/orders';

const vendors = brinworth.collections.vendor_setup;
const { curbside, loading } = HandoffType;

describe('the choice of how to order', () => {
  // With the plain setup `chooseType` passes null and the guest picks a way. With
  // `pickup_provider: 'none'` it passes 1 and the dialog begins with the address.
  it.each([
    ['pickup and delivery', {}, 'Select Order Type'],
    ['delivery only', { pickup_provider: 'none' }, 'Delivery Info'],
  ])('with %s', async (_case, setup, title) => {
    await answerNext({ call: 'vendor_setup', status: 200, body: { data: { ...vendors, ...setup } } });
    const { service } = await openApp();
    service.setNewOrderType(false);
    // Stands for a double tap. Both calls get as far as `ask`, but the first has set `isAsking` by
    // then, so the second returns and one window remains.
    service.setNewOrderType(false);
    await vi.waitFor(() => expect(dialogText()).toContain(title));
    expect(document.querySelectorAll('ngb-modal-window')).toHaveLength(1);
  });

  it('is left to the list of restaurants with pickup only', async () => {
    const setup = { ...vendors, delivery_provider: 'none' };
    await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
    const { service, router } = await openApp();
    // No branch of `chooseType` applies: the restaurant isn't delivery only, the brand doesn't
    // deliver, and a restaurant is named. So the page stays.
    await service.setNewOrderType(true, 'riverside');
    expect(router.url).not.toBe('/locations');
    service.setNewOrderType(false);
    await vi.waitFor(() => expect(router.url).toBe('/locations'));
  });

  it('starts a pickup where the guest has opened the menu, at the second attempt too', async () => {
    const { app, service } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await answerNext({
      call: 'baskets/create',
      status: 400,
      body: { num: 200, message: 'The kitchen is on fire.' },
    });
    // `startPickup` fails with the refused basket. `answer` then takes back `isAnswered` and the
    // dialog stays open, which makes the second press possible.
    await press('Pickup');
    await vi.waitFor(() =>
      expect(app.inject(ToastService).toasts()).toMatchObject([{ textOrTpl: 'The kitchen is on fire.' }]),
    );

    await press('Pickup');

    // `closeSoon` waits 300 ms before it closes the dialog, so the empty text has to be polled.
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(place(app)).toMatchObject({ at: 'northgate', handoffType: curbside });
  });

  it('keeps the curbside basket that the menu has begun where there is no counter', async () => {
    const { app, service } = await openApp();
    await startOrder(app, { locationID: '103', handoffType: curbside });
    // `startPickup` finds a basket at this restaurant whose handoff isn't a delivery, so it skips
    // `startPickupOrder` and just closes the dialog.
    service.openOrderTypeModal(null, true, 'northgate');
    await press('Pickup');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(place(app)).toMatchObject({ at: 'northgate', handoffType: curbside });
  });

  it('begins with the address where the restaurant hands over nothing itself', async () => {
    const { service } = await openApp('/menu/tram-depot');
    service.setNewOrderType(true, 'tram-depot');
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
  });

  it('goes away with its page, and knows that the answer is missing', async () => {
    const { service, router } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    // The place changes from `/menu/northgate` to `/menu/riverside`. That closes the forced
    // question unanswered, and `isMissing` keeps the remembered mark.
    await router.navigateByUrl('/menu/riverside');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(service.isAnswerMissing).toBe(true);

    service.setNewOrderType(true, 'riverside');
    await press('Pickup');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(service.isAnswerMissing).toBe(false);
  });

  it('comes again if the app restarts before it is answered', async () => {
    const { service } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    // The service and its `isAsking` are gone after this, but the remembered mark survives, so the
    // new instance reports a missing answer.
    TestBed.resetTestingModule();
    expect((await openApp('/menu/northgate')).service.isAnswerMissing).toBe(true);
  });

  it('is answered by a start elsewhere', async () => {
    const { service, router, find } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    await router.navigateByUrl('/locations');
    await vi.waitFor(() => expect(service.isAnswerMissing).toBe(true));

    // This start doesn't come from the question. `routeToLink` sees that nothing is being asked
    // and clears the mark, also for the next restart.
    await service.startOrder(find('riverside'), true, loading);

    expect(service.isAnswerMissing).toBe(false);
    TestBed.resetTestingModule();
    expect((await openApp()).service.isAnswerMissing).toBe(false);
  });

  it('stays if an outdated category leads on to the menu', async () => {
    const { service, router } = await openApp('/menu/northgate/gone');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    // `placeOf` cuts both urls to `/menu/northgate`, so this navigation doesn't count as leaving.
    await router.navigateByUrl('/menu/northgate');
    expect(service.isAnswerMissing).toBe(false);
    expect(dialogText()).toContain('Select Order Type');
  });

  it('is answered even if an outdated dish leads on to its category meanwhile', async () => {
    const { service, router } = await openApp('/menu/riverside/sides/gone');
    service.setNewOrderType(true, 'riverside');
    const goOn = holdUp(/baskets.create/);
    await press('Pickup');
    // The redirect has to fall between the request for the basket and its answer, hence the wait
    // here and `goOn` after the navigation.
    await untilAsked(/baskets.create/);
    await router.navigateByUrl('/menu/riverside/sides');
    goOn();
    await vi.waitFor(() => expect(dialogText()).toBe(''));
  });

  it('leads to the restaurants for a pickup or when a forced one is closed', async () => {
    const { service, router } = await openApp('/menu/northgate');
    service.setNewOrderType(false);
    // An unforced question calls `findPickup`, which opens the list because the guest isn't on it
    // yet.
    await press('Pickup');
    await vi.waitFor(() => expect(router.url).toBe('/locations?switchTo=pickup#menu'));
    await vi.waitFor(() => expect(dialogText()).toBe(''));

    await router.navigateByUrl('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await press('Close');
    await vi.waitFor(() => expect(router.url).toBe('/locations'));
  });
});

it('asks nothing on the page that says that there is no such restaurant', async () => {
  const { app, service, router } = await openApp('/locations');
  const goOn = holdUp(/restaurants.999/);
  // Not awaited yet, because it hangs on the held request. Once released, `chooseType` compares
  // `/404` with the `/locations` it began on and gives up.
  const asking = service.setNewOrderType(true, '999');
  await untilAsked(/restaurants.999/);
  await router.navigateByUrl('/404');
  goOn();
  await asking;
  await app.settled();
  expect(dialogText()).toBe('');
});
