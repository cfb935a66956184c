/*
 * Runs the itwercs provider inside a started app, mostly through store actions, and checks what
 * ends up in the store, in the remembered values and among the requests. The tests follow an order
 * from the table to its state, the tax, the access token, accounts, and how often a failing read
 * is repeated. Requests are counted with a spy on `fetch`, which has to be in place before the
 * calls that count.
 */
import { SetStaticLocations } from '@app/actions/location.actions';
import {
  RemoveFromOrder,
  SetPreviousOrder,
  SubmitPayment,
  UpdateOrderItem,
  ValidateOrder,
} from '@app/actions/order.actions';
import { CreateAccount, InitializeUser, LogOut, UpdateProfileInfo } from '@app/actions/user.actions';
import { patience } from '@app/core/network/timely-fetch';
import { remembered } from '@app/core/storage/remembered';
import { HandoffType } from '@app/records/handoff-type';
import { NewAccount } from '@app/records/new-account';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { addProduct, riverside, run, startOrder, typedCard } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsProviderService } from './itwercs-provider.service';

const brand = 'brinworth-itwercs';

it('serves a table, from its label to the order’s state', async () => {
  const app = await startApp({ brand, path: '/?mode=tableside&location=101&tablenumber=5' });
  const itwercs = app.inject(ItwercsProviderService);
  // Table 5 has a label of its own. For 6 the number itself comes back, and it may be given as
  // text.
  expect(await firstValueFrom(itwercs.getLocationtableNumber(5, riverside))).toBe('Window 5');
  expect(await firstValueFrom(itwercs.getLocationtableNumber('6', riverside))).toBe('6');

  await startOrder(app, { handoffType: HandoffType.dineIn });
  await addProduct(app, 'The Brinworth', 'Ana');
  const [meal] = app.store.snapshot.menu.selectedProduct!.optionGroups!;
  const below = [{ name: 'Choose your side' }, { name: 'Choose your drink' }];
  // The second option of the meal opens further groups, so options have to be mapped at more than
  // one level.
  expect(meal.options[1]).toMatchObject({ hasChildren: true, optionGroups: below });
  // Kept to compare with the placed order below: the total must be the same after the trip through
  // the vendor's record.
  const { totalCents } = (await run(app, new ValidateOrder())).order.order!;
  const payment = new SubmitPayment(typedCard, 'Two plates', null, false, 'sample-1111-table');
  const { orderID } = (await run(app, payment)).order.previousOrder!;

  // Reads the order back by its number. The vendor's record doesn't hold the handoff, so `dineIn`
  // can only come from what the app remembered.
  await run(app, new SetPreviousOrder(orderID));
  expect(app.store.snapshot.order.previousOrder).toMatchObject({
    handoffType: HandoffType.dineIn,
    orderStatus: 'Sent',
    totalCents,
    items: [{ name: 'The Brinworth', guestName: 'Ana', totalCents: 1495 }],
  });
});

it('calculates the tax anew when the order changes at the checkout', async () => {
  const app = await startApp({ brand });
  const basket = () => app.store.snapshot.order.order!;
  await startOrder(app);
  await addProduct(app);
  await run(app, new ValidateOrder());
  // 1495 + 112 = 1607.
  expect(basket()).toMatchObject({ subTotalCents: 1495, taxCents: 112, totalCents: 1607 });

  // No second `ValidateOrder` follows, so the change itself must bring the new tax: 2 × 1495 + 224
  // = 3214.
  await run(app, new UpdateOrderItem(basket().items[0], 2));
  expect(basket()).toMatchObject({ taxCents: 224, totalCents: 3214 });
  await run(app, new RemoveFromOrder(basket().items[0]));
  expect(basket()).toMatchObject({ taxCents: 0, totalCents: 0 });
});

it('shares one token until it expires, and asks again if that failed', async () => {
  const app = await startApp({ brand });
  // Set up after the start of the app, so a token that was fetched while starting isn't counted.
  const requests = vi.spyOn(globalThis, 'fetch');
  const api = app.inject(ItwercsAPIService);
  // Two different reads at the same moment: without sharing, each would ask for a token of its
  // own.
  const readTwice = () =>
    Promise.all([firstValueFrom(api.getAllSites()), firstValueFrom(api.getTableNumbers(101))]);
  // Counts from the beginning of the spy, so the expected numbers add up: 0, then 1, then 2.
  const tokens = () => requests.mock.calls.filter(([address]) => String(address).endsWith('/token')).length;

  await readTwice();
  expect(tokens()).toBe(0);

  // Expired a second ago, written with its zone.
  const past = new Date(Date.now() - 1000);
  remembered.itwercsTokenExpiry.set(past.toUTCString());
  await readTwice();
  expect(tokens()).toBe(1);

  // A time without a zone is in UTC, also in America, where it is still earlier.
  vi.stubEnv('TZ', 'America/New_York');
  onTestFinished(() => void vi.unstubAllEnvs());
  // Cuts off the milliseconds and the Z. Taken for New York time, the text would mean a moment
  // four or five hours ahead, the token would seem valid, and the count would stay at 1.
  remembered.itwercsTokenExpiry.set(past.toISOString().slice(0, 19));
  await readTwice();
  expect(tokens()).toBe(2);

  // With no token left, the next request fails once. The second round must start a new request for
  // a token instead of sharing the failed one.
  remembered.itwercsToken.clear();
  requests.mockRejectedValueOnce(new Error('Offline'));
  await readTwice().catch(() => {});
  await readTwice();
  expect(remembered.itwercsToken.get()).toBeTruthy();
});

it('signs guests up, and remembers only those whom itwercs accepts', async () => {
  const app = await startApp({ brand });
  // Taken off the provider, so both must work without `this`.
  const { createAccount, getUserInfo } = app.inject(ItwercsProviderService);
  const account = { email: 'refused@example.com', firstName: 'Ana', password: 'secret' } as NewAccount;

  // The default covers a stream that completes without a value, for which `firstValueFrom` would
  // otherwise reject.
  expect(await firstValueFrom(createAccount(account), { defaultValue: null })).toBeNull();
  expect(await firstValueFrom(getUserInfo())).toBeNull();

  const user = await firstValueFrom(createAccount({ ...account, email: 'new@example.com' }));
  expect(user).toMatchObject({ isGuest: false, email: 'new@example.com' });
  expect(await firstValueFrom(getUserInfo())).toEqual(user);
  // The password must not travel on with the user, who is remembered.
  expect(JSON.stringify(user)).not.toContain('secret');
});

it('has a member who joins with her order until she signs out', async () => {
  const app = await startApp({ brand });
  const user = () => app.store.snapshot.user.user;
  await startOrder(app);
  await addProduct(app);
  await run(app, new ValidateOrder());
  const account = { email: 'joins@example.com', firstName: 'Ana', password: 'secret' } as NewAccount;

  await run(app, new CreateAccount(account, []));
  await app.settled();
  // Initializing the user again must find the member, not turn her back into a guest.
  await run(app, new InitializeUser());
  expect(user()).toMatchObject({ isGuest: false, email: 'joins@example.com' });
  const changes = new UpdateProfileInfo({ ...user()!, firstName: 'Bea' }, []);
  await expect(run(app, changes)).rejects.toThrow('Your details can’t be changed here.');
  // The basket was filled before she had an account and must still be payable afterwards.
  const { order } = await run(app, new SubmitPayment(typedCard, null, null, false, 'sample-1111-joins'));
  expect(order.previousOrder).toMatchObject({ orderID: expect.any(String) });

  await run(app, new LogOut());
  await app.settled();
  expect(user()).toMatchObject({ isGuest: true });
});

it('doesn’t repeat a read of the restaurant that is never answered', async () => {
  const app = await startApp({ brand });
  holdUp(/itwercs.site.101/);
  // Faked before the subscription, so that the time limit of the read runs on the fake clock.
  vi.useFakeTimers();
  const fail = vi.fn();
  app.inject(ItwercsProviderService).getLocation(riverside).subscribe({ error: fail });
  // Just over one time limit. If the read were repeated after it, the second attempt would still
  // be waiting and no error would have arrived.
  await vi.advanceTimersByTimeAsync(patience + 1000);
  expect(fail).toHaveBeenCalled();
});

it.each([
  ['its restaurants', new SetStaticLocations(), 'sites'],
  ['the restaurant of an order', new SetPreviousOrder('7'), 'site/101'],
])('is asked for %s six times if it refuses, however many levels repeat', async (_what, action, address) => {
  const app = await startApp({ brand });
  // The order itself is answered, so in the second case only its restaurant refuses.
  await answerNext({ call: 'GET .*/order/7', status: 200, body: { Id: 7, SiteId: 101 }, count: 3 });
  // Far more refusals than the six expected requests, so a seventh would be refused and counted,
  // too.
  await answerNext({ call: `GET .*/${address}`, status: 503, count: 100 });
  const requests = vi.spyOn(globalThis, 'fetch');

  await expect(run(app, action)).rejects.toMatchObject({ status: 503 });
  expect(requests.mock.calls.filter(([asked]) => String(asked).endsWith(address))).toHaveLength(6);
});
