/*
 * Checks what `MemberRewards` asks for and leaves in the store when a basket is being restored,
 * when an order has used up a coupon, and when the brand has no common menu. Sign-in, basket and
 * order run as actions on a started app. The checks then read either the store or the addresses
 * passed to `fetch`.
 */
import { TestBed } from '@angular/core/testing';
import { AppStore } from '@app/actions/app-store';
import { RedeemReward } from '@app/actions/order.actions';
import { SetRewards, SignIn } from '@app/actions/user.actions';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { mercado } from '@testing/rewards';
import { startApp } from '@testing/start-app';
import { MemberRewards } from './member-rewards.service';

/** The common menu is that of Mercado. */
const missionRoad = '302';

it.each(['solmasa', 'solmasa-personica'])(
  'at %s a reload shows the rewards of the basket’s restaurant, and which one is applied',
  async (brand) => {
    const app = await startApp({ brand });
    await run(app, new SignIn('ana@example.com', 'sample-password'));
    await app.settled();
    await startOrder(app, { locationID: missionRoad });
    await addProduct(app, 'Churros');
    // The rewards are read for the basket's restaurant first, so that `rewards[0]`, redeemed next,
    // is one of that restaurant's.
    const { user } = await run(app, new SetRewards(app.store.snapshot.user.user!.userID, missionRoad));
    await run(app, new RedeemReward(user.rewards![0]));

    // Discards the first app's services, store included. What the second app knows of the member
    // and the basket has to come from outside the injector.
    TestBed.resetTestingModule();
    // Basket requests wait until `release()`, so `load` begins before the basket is back and has
    // to go through `tryRestoreBasket`.
    const release = holdUp(/baskets/);
    // Not awaited yet, because the test needs the store while the app is still starting.
    const reload = startApp({ brand });
    const store = TestBed.inject(AppStore);
    // `toBe(false)` also refuses undefined, so this waits for a signed-in member and not just for
    // the end of a guest.
    await vi.waitFor(() => expect(store.snapshot.user.user?.isGuest).toBe(false));
    const loading = TestBed.inject(MemberRewards).load();
    release();
    await Promise.all([reload, loading]);

    const asked = vi.mocked(fetch).mock.calls.map(([address]) => String(address));
    // A request for `mercado` would mean that `load` fell back to the common menu instead of
    // waiting for the basket.
    expect(asked.filter((address) => address.includes(`vendorid=${mercado}`))).toEqual([]);
    expect(store.snapshot.user.rewards!.map(({ isApplied }) => isApplied)).toEqual([true, false, false]);
  },
);

it('reads the offers again, which are coupons that a basket can have used up', async () => {
  const app = await startApp({ brand: 'solmasa-personica' });
  await run(app, new SignIn('ana+offers@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app, { locationID: mercado });
  await addProduct(app, 'Churros');
  const { user } = await run(app, new SetRewards(null, mercado));
  await run(app, new RedeemReward(user.rewards![0]));
  await placeOrder(app);

  await app.inject(MemberRewards).load();
  // `load` doesn't wait for `SetOffers`, so the offers can still be on their way when it resolves.
  await app.settled();
  // `toMatchObject` compares the length of arrays too: a third offer would fail the test.
  expect(app.store.snapshot.user.offers).toMatchObject([{ name: 'Taco on Us' }, { name: '$5 Off' }]);
});

it.each([
  ['those of the first restaurant that guests see', { is_hidden: false }, ['vendorid=302']],
  ['none without a restaurant', { is_hidden: true }, []],
])('asks, if the brand has no common menu, for %s', async (_case, changes, expected) => {
  // No location is a common menu, and the first has an empty `menu_id`. If they are visible,
  // `findCommonMenu` skips the first and takes the next one with an id, 302; if all are hidden, it
  // finds none.
  const data = solmasa.collections.locations.map((each, index) => ({
    ...each,
    ...changes,
    is_static_menu: false,
    menu_id: index ? each.menu_id : '',
  }));
  await answerNext({ call: 'items/locations', status: 200, body: { data }, count: 9 });
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana+nowhere@example.com', 'sample-password'));
  await app.settled();
  // Spies only after the sign-in has settled, so that its own requests aren't counted.
  const request = vi.spyOn(window, 'fetch');
  const loader = app.inject(MemberRewards);
  await loader.load();
  const asked = request.mock.calls.flatMap(
    ([address]) => /qualifyingrewards.*(vendorid=\d*)/.exec(`${address}`)?.[1] ?? [],
  );
  expect(asked).toEqual(expected);
  // Finding no restaurant isn't a failure: `load` goes on with an empty location.
  expect(loader.hasFailed()).toBe(false);
});
