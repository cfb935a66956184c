/*
 * Tests both location cards against the sample backend. Each test first starts the app through
 * getLocation, which also reads the restaurant, and then creates a card with showCard in the same
 * TestBed. The card looks the restaurant up again by itself, so the tests wait for buttons and
 * texts instead of expecting them at once. Outputs are recorded with spies or in an event list.
 */
import { TestBed } from '@angular/core/testing';
import { LocationService } from '@app/core/providers/location.service';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { oldMarket, riverside } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { DesktopLocationCardComponent } from './desktop-location-card.component';
import { MobileLocationCardComponent } from './mobile-location-card.component';

const tramDepot = '107';

/**
 * Has to run before showCard, because it starts the app whose services the card injects. Answers
 * that are to differ from the sample data while the app starts must be prepared even earlier.
 */
async function getLocation(locationID: string, brand?: string): Promise<Location> {
  const { inject } = await startApp({ brand });
  return firstValueFrom(inject(LocationService).ask((provider) => provider.getLocation(locationID)));
}

/**
 * Puts the card on the list page unless the caller says otherwise: the inputs are spread last and
 * so override the defaults.
 */
async function showCard<T>(card: new () => T, location: Location, inputs = {}) {
  const fixture = TestBed.createComponent(card);
  for (const [name, value] of Object.entries({ pageFrom: 'locations', location, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  const element: HTMLElement = fixture.nativeElement;
  // Takes the first button whose text contains the name, and retries until there is one. A short
  // name can thus match a longer label.
  const button = (name: string) =>
    vi.waitFor(() => {
      const found = [...element.querySelectorAll('button')].find(({ textContent }) =>
        textContent.includes(name),
      );
      // A failed expectation throws, which is what makes waitFor try again.
      expect(found).toBeDefined();
      return found!;
    });
  return { component: fixture.componentInstance, element, button };
}

it('takes orders for a restaurant of which the list knew only the name', async () => {
  const known = await getLocation(riverside);
  // The record passed in seems to take no orders. Only the card's own lookup, which replaces it
  // with the full one, can bring up the button.
  const { component, button } = await showCard(MobileLocationCardComponent, {
    ...known,
    isLive: false,
    isOpen: false,
    supportsPickup: false,
    supportsCurbside: false,
    pickupHours: [],
  });
  const ordered = vi.fn();
  component.orderNowButtonClick.subscribe(ordered);

  (await button('Order Now')).click();

  expect(ordered).toHaveBeenCalledOnce();
  expect(component.displayLocation()).toMatchObject({ locationID: riverside, isLive: true });
});

it('says how far away it is, and asks before an order more than 25 miles away', async () => {
  const location = await getLocation(oldMarket);
  const ordered = vi.fn();
  // The limit is 25 and the comparison is strict: 0.9 and 25 order at once, and only 26 opens the
  // dialog.
  for (const miles of ['0.9', '25', '26']) {
    // The card reads the remembered distance under the restaurant's id when it gets its record, so
    // this must come before showCard.
    sessionStorage.setItem(oldMarket, miles);
    const { component, element, button } = await showCard(DesktopLocationCardComponent, location);
    component.orderNowButtonClick.subscribe(ordered);
    (await button('Order Now')).click();
    expect(element.querySelector('.distance')?.textContent).toBe(`${miles} mi`);
  }
  // One spy serves all three cards. Two calls mean that the third order is held back until the
  // guest answers.
  expect(ordered).toHaveBeenCalledTimes(2);

  // The dialog's component is imported on demand, so its text appears a little later.
  await vi.waitFor(() => expect(dialogText()).toContain('26 miles'));
  await press('Continue');
  expect(ordered).toHaveBeenCalledTimes(3);
  expect(ordered).toHaveBeenLastCalledWith(expect.objectContaining({ locationID: oldMarket }));
});

it('takes orders for a restaurant that only delivers', async () => {
  const { component, button } = await showCard(DesktopLocationCardComponent, await getLocation(tramDepot));
  const ordered = vi.fn();
  component.orderNowButtonClick.subscribe(ordered);

  // Without a remembered distance the card has NaN, and NaN > 25 is false, so the order starts
  // without a question.
  (await button('Get Delivery')).click();

  expect(ordered).toHaveBeenCalledOnce();
});

it.each([
  ['302', 'Takes no online orders', []],
  ['303', 'Offers Dine-In', ['Dine In']],
  ['301', 'Offers Delivery', ['Get Delivery']],
  // Closed today, and takes no orders ahead.
  ['304', 'Offers Dine-In', ['View Menu']],
])('says how to order from %s where the brand has no pickup', async (id, line, buttons) => {
  const { element } = await showCard(MobileLocationCardComponent, await getLocation(id, 'solmasa-delivery'));
  // The hyphen in Dine-In comes from handoffLine, which replaces the space in the name; the button
  // keeps the plain name. For 302 no names are left although the restaurant is live, hence the
  // sentence about online orders.
  await vi.waitFor(() => expect(element.querySelector('.handoffs')?.textContent).toBe(line));
  const shown = [...element.querySelectorAll('.order-arrow')].map(({ textContent }) => textContent?.trim());
  expect(shown).toEqual(buttons);
});

it('offers every way to get an order on the restaurant’s own page', async () => {
  const { component, button } = await showCard(DesktopLocationCardComponent, await getLocation(riverside), {
    displayInfoButton: false,
  });
  // Both outputs write into one list, so a tap on a choice that also counted as a tap on the card
  // would show up as an extra 'order'.
  const events: unknown[] = [];
  component.orderNowButtonClick.subscribe(() => events.push('order'));
  component.handoffClick.subscribe((handoffType) => events.push(handoffType));

  for (const name of ['Curbside', 'Delivery', 'Drive-Thru', 'Dine In']) (await button(name)).click();

  const { curbside, delivery, driveThru, dineIn } = HandoffType;
  // No further waiting is needed: where no question is asked, the order callback runs before the
  // first await.
  expect(events).toEqual([curbside, delivery, driveThru, dineIn]);
});

it('offers no way to get an order where only the menu can be read', async () => {
  const closed = await getLocation('304', 'solmasa');
  const { element, button } = await showCard(DesktopLocationCardComponent, closed, {
    displayInfoButton: false,
  });
  // Waits for the settled card first, since the text would also be absent while it is still
  // loading.
  await button('View Menu');
  expect(element.textContent).not.toContain('choose how to get it');
});

it('offers no delivery where the brand switched it off', async () => {
  // A copy, so that the sample brand stays unchanged for other tests.
  const data = { ...brinworth.collections.vendor_setup, delivery_provider: 'none' };
  // Must be prepared before getLocation starts the app, so that the changed setup is the one it
  // reads.
  await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
  const { element, button } = await showCard(DesktopLocationCardComponent, await getLocation(riverside), {
    displayInfoButton: false,
  });

  // The choices appear only once the card is rendered, and the query below doesn't wait.
  await button('Curbside');

  const names = [...element.querySelectorAll('app-handoff-choice button')].map((it) => it.textContent.trim());
  expect(names).toEqual(['Pickup', 'Curbside', 'Drive-Thru', 'Dine In']);
});

it('starts no order when a guest opens the details', async () => {
  const { component, button } = await showCard(MobileLocationCardComponent, await getLocation(oldMarket));
  const events: string[] = [];
  component.orderNowButtonClick.subscribe(() => events.push('order'));
  component.locationInfoButtonClick.subscribe(() => events.push('info'));

  // The whole card reacts to clicks by ordering, so the tap on this button must not reach that
  // handler too.
  (await button('More Info')).click();

  expect(events).toEqual(['info']);
});

it('says that the restaurant has closed when the guest comes back to the page', async () => {
  const location = await getLocation(riverside);
  const { element, button } = await showCard(MobileLocationCardComponent, location);
  await button('Order Now');
  // Starts from the real answer and changes one flag, so any difference on the card comes from the
  // closing.
  const restaurant = await firstValueFrom(TestBed.inject(OloAPIService).getRestaurant(riverside));
  const body = { ...restaurant, iscurrentlyopen: false };
  await answerNext({ call: `GET .*restaurants/${riverside}$`, status: 200, body });

  // Moves the clock one hour ahead, 3,600,000 milliseconds, and fakes nothing but Date, so that
  // real timers keep waitFor going.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_600_000 });

  // The card ignores the event while a request is running, so every try sends it again.
  await vi.waitFor(() => {
    // The card may still be looking the restaurant up for the first time.
    document.dispatchEvent(new Event('visibilitychange'));
    // Preorder and not Closed, because the restaurant still takes orders ahead.
    expect(element.querySelector('app-location-badge')?.textContent.trim()).toBe('Preorder');
  });
  await button('Order Ahead');
});
