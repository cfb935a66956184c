/*
 * Checks which requests `OloAPIService` sends, more than what it makes of the answers. `start`
 * puts a spy around `fetch` that notes the calls to the vendor and passes them on, so they are
 * still answered. A table then compares operations with the address and body they should produce
 * at a fixed time. The tests after it look at the headers and at when a cached answer is read
 * anew.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { answerNext } from '@testing/answer-next';
import { Observable, lastValueFrom } from 'rxjs';
import { OloAPIService } from './olo-api.service';

interface Call {
  /** The method and the path after the vendor's address, as the server gets them. */
  request: string;
  headers: Headers;
  /**
   * Undefined if nothing was sent. Rows of the table without a body therefore check that there is
   * none.
   */
  body: unknown;
}

function start() {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const calls: Call[] = [];
  // Taken before the spy is in place. Calling `globalThis.fetch` inside the spy would run into the
  // spy again.
  const send = globalThis.fetch;
  vi.spyOn(globalThis, 'fetch').mockImplementation((address, init) => {
    // `URL` resolves dots in the path as a real request does, so a step out of the path would
    // show. An address ending in '/vendor/olo/brand' gives '/brand'; one without the prefix gives
    // undefined and isn't noted.
    const [, path] = new URL(address as string).href.split('/vendor/olo');
    if (path) {
      const body = init?.body ? JSON.parse(init.body as string) : undefined;
      calls.push({ request: `${init?.method} ${path}`, headers: new Headers(init?.headers), body });
    }
    return send(address, init);
  });
  return { olo: TestBed.inject(OloAPIService), calls };
}

/** The vendor's answer, or null if it refuses. */
const answerOf = <T>(request: Observable<T>) => lastValueFrom(request).catch(() => null);

describe('OloAPIService', () => {
  // Takes the spy off `fetch`, so the next `start` wraps the real one and not an earlier spy.
  afterEach(() => vi.restoreAllMocks());

  // A row holds the name, the operation, the expected request and, if one is sent, the body. Two
  // dots appear as %252E%252E because `URL` would still take %2E%2E for a step up.
  it.each<[string, (olo: OloAPIService) => Observable<unknown>, string, unknown?]>([
    [
      'keeps what a link says within its segment',
      (olo) => olo.getProductModifiersAndOptions('7/../../users?a#b'),
      'GET /products/7%2F..%2F..%2Fusers%3Fa%23b/modifiers',
    ],
    [
      'takes no step out of the path',
      (olo) => olo.getGroupOrder('..', 'token', true, 'basket'),
      'GET /grouporders/%252E%252E?basket=basket',
    ],
    [
      'leaves out what is not given',
      (olo) => olo.getQualifyingUserBillingAccounts('token', null),
      'GET /users/token/billingaccounts',
    ],
    [
      'sends flags that are false',
      (olo) => olo.getLoyaltySchemes('basket', null),
      'GET /baskets/basket/loyaltyschemes?checkbalance=false&checkrewards=false',
    ],
    [
      'writes queries readably where that is safe',
      (olo) => olo.determineUserExistence('ana+1@example.com'),
      'GET /users/exists?email=ana%2B1@example.com',
    ],
    [
      'asks for today from five minutes ahead',
      (olo) => olo.getAvailableTimeWantedTimes(1, 'basket', new Date('2026-03-14T12:03Z'), 2),
      'GET /restaurants/1/availabletimes?basketid=basket&starttime=20260314%2014:08&endtime=20260314%2023:59',
    ],
    [
      'asks for all of another day',
      (olo) => olo.getAvailableTimeWantedTimes(1, 'basket', new Date('2026-03-14T23:30Z'), 2),
      'GET /restaurants/1/availabletimes?basketid=basket&starttime=20260315%2000:00&endtime=20260315%2023:59',
    ],
    [
      'asks for the last minute of a day that is almost over',
      (olo) => olo.getAvailableTimeWantedTimes(1, 'basket', new Date('2026-03-14T12:03Z'), 11.9),
      'GET /restaurants/1/availabletimes?basketid=basket&starttime=20260314%2023:59&endtime=20260314%2023:59',
    ],
    [
      'reads the hours from yesterday to six days ahead',
      (olo) => olo.getRestaurantOperatingHoursForThisWeek(1, 0),
      'GET /restaurants/1/calendars?from=20260313&to=20260320',
    ],
    [
      'says the wanted time on the restaurant’s clock',
      (olo) => olo.setBasketTimeWanted('basket', new Date('2026-04-01T02:30Z'), -5),
      'PUT /baskets/basket/timewanted',
      { ismanualfire: false, year: 2026, month: 3, day: 31, hour: 21, minute: 30 },
    ],
    [
      'says the deadline of a group order on the restaurant’s clock',
      (olo) => olo.updateGroupOrder('token', 'group', new Date('2026-04-01T02:30Z'), -5, 'Lunch!'),
      'POST /grouporders?authtoken=token',
      { grouporderid: 'group', deadline: '20260331 21:30', note: 'Lunch!' },
    ],
    [
      'starts a guest’s basket without a token',
      (olo) => olo.createBasket(1, null),
      'POST /baskets/create',
      { vendorid: 1 },
    ],
  ])('%s', async (_behaviour, operation, request, body) => {
    // At 12:03 UTC, an offset of 2 hours makes 14:03, and five minutes ahead is 14:08. With 11.9
    // hours it is 23:57, where five more minutes would pass midnight, so 23:59 is asked for. The
    // week with 0 days runs from the 13th to the 20th, as 0 stands for six days ahead. `Date`
    // alone is faked, so real timers keep running for the requests.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-14T12:03Z') });
    const { olo, calls } = start();
    // Many of the IDs are made up. A refusal becomes null here, since the request is what counts.
    await answerOf(operation(olo));
    // The lists must be equally long, so this also shows that a single request was sent.
    expect(calls).toMatchObject([{ request, body }]);
  });

  it('says where it runs, and proves to be human when it creates something', async () => {
    const { olo, calls } = start();
    // Comes before the session storage is filled, to see both headers left out.
    await answerOf(olo.getBrandLevelSettings());
    sessionStorage.setItem('olo-mode', 'kiosk');
    sessionStorage.setItem('recaptchaToken', 'human');
    // A PUT, which goes without the captcha token even though one is stored. The POST after it
    // carries the token.
    await answerOf(olo.setTip('basket', 2));
    await answerOf(olo.validateBasket('basket', true));

    const sent = calls.map(({ headers }) => [headers.get('X-Olo-Mode'), headers.get('X-Captcha-Token')]);
    expect(sent).toEqual([
      [null, null],
      ['kiosk', null],
      ['kiosk', 'human'],
    ]);
    expect(calls[0].headers.get('X-Device-Id')).toBeTruthy();
  });

  it('reads the ways to pay again once the handoff has changed', async () => {
    const { olo, calls } = start();
    const { restaurants } = await lastValueFrom(olo.getAllParticipatingRestaurants(false));
    // The basket has to exist, because an answer without billing schemes would not be cached.
    const basket = await lastValueFrom(olo.createBasket(restaurants![0].id, null));
    // Reads through the cache, then tells how many such requests have gone out in total.
    const countReads = async () => {
      await lastValueFrom(olo.getAllBillingSchemesAndAccounts(basket.id));
      return calls.filter(({ request }) => request.endsWith('/billingschemes')).length;
    };

    expect([await countReads(), await countReads()]).toEqual([1, 1]);
    // A refused change leaves the handoff as it was, so the cached schemes must stay.
    await answerNext({ call: 'PUT .*/deliverymode', status: 400 });
    await answerOf(olo.setHandoffMethod(basket.id, 'pickup'));
    expect(await countReads()).toBe(1);
    // This time the change succeeds and clears the cache, so the next read is the second request.
    await answerOf(olo.setHandoffMethod(basket.id, 'pickup'));
    expect(await countReads()).toBe(2);
  });
});
